/*
 * Turns a word into SVG path data, so that a picture can carry lettering without the font being
 * there when it is shown. The WOFF file from the npm package is unpacked into a plain font and
 * written to a temporary folder, since the renderer is given fonts by file path. The renderer then
 * lays out a `<text>` element, and the outlines are read back from the SVG it prints.
 */
import {mkdtempSync, readFileSync, rmSync, writeFileSync} from 'node:fs'
import {createRequire} from 'node:module'
import {tmpdir} from 'node:os'
import {join} from 'node:path'
import {inflateSync} from 'node:zlib'
import {Resvg} from '@resvg/resvg-js'

/** The plain font file inside a WOFF file: the same tables, unpacked one after the other. */
function unpack(woff: Buffer): Buffer {
  const count = woff.readUInt16BE(12)
  // The largest power of two that is not above the table count; three header fields derive from
  // it. With 18 tables it is 16, so 256, 4 and 32 are written.
  const power = 2 ** Math.floor(Math.log2(count))
  const header = Buffer.alloc(12 + count * 16)
  header.writeUInt32BE(woff.readUInt32BE(4), 0)
  header.writeUInt16BE(count, 4)
  header.writeUInt16BE(power * 16, 6)
  header.writeUInt16BE(Math.log2(power), 8)
  header.writeUInt16BE((count - power) * 16, 10)
  const tables: Buffer[] = []
  let offset = header.length
  for (let index = 0; index < count; index++) {
    const entry = 44 + index * 20
    const [start, packed, length] = [4, 8, 12].map(at => woff.readUInt32BE(entry + at)) as [number, number, number]
    const data = woff.subarray(start, start + packed)
    // Tables start on four-byte boundaries: one of 10 bytes takes up 12, the rest zeros, while the
    // directory still records 10.
    const table = Buffer.alloc(Math.ceil(length / 4) * 4)
    ;(packed < length ? inflateSync(data) : data).copy(table)
    woff.copy(header, 12 + index * 16, entry, entry + 4)
    woff.copy(header, 16 + index * 16, entry + 16, entry + 20)
    header.writeUInt32BE(offset, 20 + index * 16)
    header.writeUInt32BE(length, 24 + index * 16)
    tables.push(table)
    offset += table.length
  }
  return Buffer.concat([header, ...tables])
}

/** A word as the path of its outlines, in the app's heaviest letters, with its left foot at (0, 0). */
export function lettering(text: string, size: number): {path: string; width: number} {
  const woff = createRequire(import.meta.url).resolve('@fontsource/nunito/files/nunito-latin-900-normal.woff')
  const folder = mkdtempSync(join(tmpdir(), 'lettering-'))
  try {
    const file = join(folder, 'nunito.ttf')
    writeFileSync(file, unpack(readFileSync(woff)))
    const drawing = new Resvg(
      `<svg xmlns="http://www.w3.org/2000/svg" width="2000" height="400"><text x="0" y="0" font-family="Nunito" font-weight="900" font-size="${size}">${text}</text></svg>`,
      {font: {loadSystemFonts: false, fontFiles: [file], defaultFontFamily: 'Nunito'}},
    )
    // Rounding to one decimal keeps the path short: 12.345 becomes 12.3, and whole numbers stay as
    // they are.
    const path = [...drawing.toString().matchAll(/ d="([^"]+)"/g)]
      .map(match => match[1])
      .join(' ')
      .replace(/-?\d+\.\d+/g, number => String(Math.round(Number(number) * 10) / 10))
    return {path, width: drawing.getBBox()?.width ?? 0}
  } finally {
    rmSync(folder, {recursive: true})
  }
}
