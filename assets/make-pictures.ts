import {mkdirSync, readdirSync, rmSync, writeFileSync} from 'node:fs'
import {join} from 'node:path'
import type {Maker} from './maker'

const inputs = [
  'make-pictures.ts',
  'pictures.ts',
  'manifest',
  '../src/base/offerItems.ts',
  'roles.ts',
  'frames.ts',
  'composites.ts',
  'scenes.ts',
  'sources.ts',
  'flags.ts',
  'scenery',
  'scenery.ts',
  'avatars',
  'avatars.ts',
  'cosmetics/designs.ts',
  'lettering.ts',
  '../node_modules/@iconify-json/game-icons/package.json',
  '../node_modules/@iconify-json/fluent-emoji-flat/package.json',
  '../node_modules/flag-icons/package.json',
]

/** Writes the files and removes those that are no longer made. */
function writeAll(folder: string, files: Map<string, string | Buffer>): void {
  mkdirSync(folder, {recursive: true})
  for (const old of readdirSync(folder)) if (!files.has(old)) rmSync(join(folder, old), {recursive: true})
  for (const [name, content] of files) writeFileSync(join(folder, name), content)
}

const lines = (names: Iterable<string>, line: (name: string) => string) => [...names].sort().map(line).join('\n')

/** Coats of arms take up to 180 kB as paths; a flag is never drawn wider than some 80 points. */
const heavy = 8000
const flattened = (png: Buffer) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 640 480"><image width="640" height="480" href="data:image/png;base64,${png.toString('base64')}"/></svg>`

/** `/pictures/<name>.svg` for browsers, PNG files for phones, and the type of all names. */
export const pictureMaker: Maker = {
  name: 'pictures',
  inputs,
  async make(out, {phones}) {
    const [{pictures}, {flags, languageFlagCodes}] = await Promise.all([import('./pictures'), import('./flags')])
    const drawn = new Map<string, string>()
    for (const [name, draw] of Object.entries(pictures)) drawn.set(name, draw().svg)
    const {renderPng} = await import('./render')
    for (const [name, svg] of flags()) drawn.set(name, svg.length > heavy ? flattened(renderPng(svg, 240)) : svg)
    writeAll(join(out, 'app/pictures'), new Map([...drawn].map(([name, svg]) => [`${name}.svg`, svg])))
    writeFileSync(
      join(out, 'pictures.ts'),
      `// Made by "npm run assets".\n/** Every picture that ships with the app. */\nexport type PictureName =\n${lines(drawn.keys(), name => `  | '${name}'`)}\n\n` +
        `/** Codes with a flag picture; the last three are not offered to clans. */\nexport const languageFlagCodes: readonly string[] = ${JSON.stringify(languageFlagCodes)}\n`,
    )
    await writeSiteFiles(join(out, 'app'), drawn)
    if (phones) await makePhonePictures(out, drawn)
  },
}

/** The stores want an opaque square, and the launchers cut off its rim. */
const appIcon = (svg: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100"><rect width="100" height="100" fill="#171a3c"/><image x="19" y="19" width="62" height="62" href="data:image/svg+xml;base64,${btoa(svg)}"/></svg>`

const ICO_HEADER_SIZE = 22
/** An `.ico` file with a single square picture, of less than 256 pixels. */
function icoFile(png: Buffer, size: number) {
  const header = Buffer.alloc(ICO_HEADER_SIZE)
  header.writeUInt16LE(1, 2) // an icon
  header.writeUInt16LE(1, 4) // one picture
  header.writeUInt8(size, 6)
  header.writeUInt8(size, 7)
  header.writeUInt16LE(1, 10) // colour planes
  header.writeUInt16LE(32, 12) // bits per pixel
  header.writeUInt32LE(png.length, 14)
  header.writeUInt32LE(ICO_HEADER_SIZE, 18)
  return Buffer.concat([header, png])
}

/** What a shared link shows: the village at night, and the name below it. Other sites expect this size. */
function linkPicture(scene: string, {path, width}: {readonly path: string; readonly width: number}) {
  const background = `<image y="-75" width="1200" height="750" href="data:image/svg+xml;base64,${Buffer.from(scene).toString('base64')}"/>`
  const name = `<path d="${path}" transform="translate(${600 - width / 2} 580)" fill="#ffe9b8" stroke="#2a2140" stroke-width="22" stroke-linejoin="round" paint-order="stroke"/>`
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1200 630">${background}${name}</svg>`
}

/** For those who look at the site without opening it: link previews, home screens, search engines. */
async function writeSiteFiles(folder: string, drawn: Map<string, string>) {
  const [{renderPng}, {lettering}] = await Promise.all([import('./render'), import('./lettering')])
  const icon = appIcon(drawn.get('icon_werewolf_filled')!)
  const manifest = {
    name: 'Brindlemoor',
    start_url: '.',
    display: 'standalone',
    theme_color: '#171a3c',
    background_color: '#171a3c',
    icons: [{src: 'icon-512.png', sizes: '512x512', type: 'image/png', purpose: 'any maskable'}],
  }
  const files = {
    'link-preview.png': renderPng(
      linkPicture(drawn.get('brindlemoor_large_night_wide')!, lettering('Brindlemoor', 130)),
      1200,
    ),
    // Asked for by those who don't read the page, and by browsers that show no SVG there.
    'favicon.ico': icoFile(renderPng(icon, 48), 48),
    'icon-180.png': renderPng(icon, 180),
    'icon-512.png': renderPng(icon, 512),
    'manifest.json': JSON.stringify(manifest),
    'robots.txt': 'User-agent: *\nDisallow:\n',
  }
  for (const [name, content] of Object.entries(files)) writeFileSync(join(folder, name), content)
}

/** Metro bundles what is required by a literal path, so the table is written out. */
async function makePhonePictures(out: string, drawn: Map<string, string>): Promise<void> {
  const {renderPng} = await import('./render')
  const width = (name: string, svg: string) => {
    const [, drawnWidth = 640] = /^<svg[^>]* width="(\d+)"/.exec(svg) ?? []
    if (name.startsWith('flag_')) return 120
    if (name.startsWith('share_background_')) return 120
    // They cover the whole screen.
    if (name.startsWith('brindlemoor_large')) return 1080
    return Number(drawnWidth) > 100 ? Math.min(Number(drawnWidth), 560) : 180
  }
  const files = new Map<string, Buffer>()
  /** Many names share one drawing: it is bundled once. */
  const fileOf = new Map<string, string>()
  for (const [name, svg] of drawn) {
    if (fileOf.has(svg)) continue
    fileOf.set(svg, `${name}.png`)
    files.set(`${name}.png`, renderPng(svg, width(name, svg)))
  }
  writeAll(join(out, 'phones/pictures'), files)
  const nativeIcons = new Map([
    ['app.png', renderPng(appIcon(drawn.get('icon_werewolf_filled')!), 1024)],
    ['ic_notification.png', renderPng(drawn.get('ic_notification')!, 96)],
  ])
  writeAll(join(out, 'phones/icons'), nativeIcons)
  const row = (name: string) => `  '${name}': require('./pictures/${fileOf.get(drawn.get(name)!)}'),`
  writeFileSync(
    join(out, 'phones/pictures.ts'),
    `// Made by "npm run assets -- --phones".\n\nexport const shipped: Readonly<Record<string, number>> = {\n${lines(drawn.keys(), row)}\n}\n`,
  )
}

/** One outline per role, in a square of 512: a chunk of its own, for the strokes that draw a role. */
export const drawingMaker: Maker = {
  name: 'role drawings',
  inputs: ['make-pictures.ts', 'roles.ts', 'sources.ts', 'glyphs.ts'],
  async make(out) {
    const [{roleRows}, {glyph}, {pathOf}] = await Promise.all([
      import('./roles'),
      import('./sources'),
      import('./glyphs'),
    ])
    const drawings = Object.fromEntries(roleRows.map(({constant, glyph: name}) => [constant, pathOf(glyph(name).body)]))
    writeFileSync(join(out, 'role-drawings.json'), JSON.stringify(drawings))
    writeFileSync(
      join(out, 'role-icons.ts'),
      `// Made by "npm run assets".\nimport type { PictureName } from './pictures'\n\n/** The icon of each role; its small twin ends in "_small". */\nexport const roleIcons = {\n${roleRows.map(({constant, base}) => `  ${constant}: 'icon_${base}_filled',`).join('\n')}\n} as const satisfies Record<string, PictureName>\n`,
    )
  },
}
