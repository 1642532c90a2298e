/**
 * Draws pictures side by side, to look at them: `tsx assets/sheet.ts out.png name-pattern [size]`.
 */
import {writeFileSync} from 'node:fs'
import {renderPng} from './render'
import type {Picture} from './frames'

/**
 * Lays the pictures out in rows of `columns`. A cell is 30 wider and 34 higher than `size`, which
 * leaves room for the label under the picture.
 */
function sheet(pictures: [string, Picture][], size = 100, columns = 12): string {
  const step = size + 30
  const rows = Math.ceil(pictures.length / columns)
  const cells = pictures.map(([name, picture], index) => {
    const x = (index % columns) * step + 15
    const y = Math.floor(index / columns) * (size + 34) + 10
    // Keeps the proportions of wide pictures: 200 by 100 at size 100 becomes 50 high. Tall ones
    // are capped at `size`, so that they can't run into their label.
    const height = Math.min(size, (size * picture.height) / picture.width)
    const data = Buffer.from(picture.svg).toString('base64')
    return (
      `<image x="${x}" y="${y}" width="${size}" height="${height}" href="data:image/svg+xml;base64,${data}"/>` +
      `<text x="${x + size / 2}" y="${y + size + 13}" font-size="9" text-anchor="middle" font-family="sans-serif" fill="#888">${name.slice(0, 26)}</text>`
    )
  })
  const width = columns * step
  const height = rows * (size + 34) + 10
  // The left half is dark and the right half light; with 12 columns, the first six of a row stand
  // on the dark one.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><rect width="${width / 2}" height="${height}" fill="#232750"/><rect x="${width / 2}" width="${width / 2}" height="${height}" fill="#f6ecd6"/>${cells.join('')}</svg>`
}

if (process.argv[1]?.endsWith('sheet.ts')) {
  const {pictures} = await import('./pictures')
  const [file = 'sheet.png', pattern = '.', size = '90'] = process.argv.slice(2)
  const chosen = Object.entries(pictures).filter(([name]) => new RegExp(pattern).test(name))
  const drawn = chosen.map(([name, draw]): [string, Picture] => [name, draw()])
  const drawing = sheet(drawn, Number(size))
  // The first `width` in the drawing is that of the outer tag, so the picture is rendered at the
  // sheet's own width: 12 * 120 = 1440 at size 90.
  writeFileSync(file, renderPng(drawing, Number(/width="(\d+)"/.exec(drawing)![1]), true))
}
