/*
 * Checks the tables of pictures as a whole, by drawing them and not by comparing with stored
 * images. It covers the pictures that ship with the app, the role icons, the interface glyphs and
 * the paths that `cosmeticPicture` answers. Most checks collect the offending names and expect an
 * empty list, so a failure shows all of them at once.
 */
import {expect, test} from 'vitest'
import {cosmeticPicture, emojis, profileIconBorders, profileIcons, renderPng, roleIcons, roseSkins} from './cosmetics'
import {makeGlyphs, pathOf} from './glyphs'
import {pictures, tables} from './pictures'
import {roleRows} from './roles'
import {glyph} from './sources'

test('every picture can be drawn, and no table takes a name from another', () => {
  const names = tables.flatMap(table => Object.keys(table))
  // A repeated name is found first at an earlier index, so it is listed here. `pictures` spreads
  // the tables one after the other, and a later one would silently replace the entry.
  expect(names.filter((name, index) => names.indexOf(name) !== index)).toEqual([])

  // Keyed by the drawing, so that names sharing one are rendered once; a failure then reports the
  // last of them.
  const drawings = new Map(Object.entries(pictures).map(([name, draw]) => [draw().svg, name]))
  const blank = renderPng('<svg xmlns="http://www.w3.org/2000/svg" width="16" height="16"/>', 16)
  const failed = [...drawings].filter(([svg]) => {
    // A missing value in a template string ends up as this text in the SVG, where the rest may
    // still render.
    if (/NaN|undefined/.test(svg)) return true
    // A PNG no larger than that of an empty picture is taken to show nothing.
    return renderPng(svg, 16).length <= blank.length
  })
  expect(failed.map(([, name]) => name)).toEqual([])
}, 30_000)

test('each role has an icon of its own in both sizes, and a drawing', () => {
  const icons = roleRows.map(({base}) => pictures[`icon_${base}_filled`]().svg)
  const small = roleRows.map(({base}) => pictures[`icon_${base}_filled_small`]().svg)
  // Any two equal icons, across roles or sizes, would make the set smaller than two per role.
  expect(new Set([...icons, ...small]).size).toBe(roleRows.length * 2)
  for (const row of roleRows) expect(pathOf(glyph(row.glyph).body), row.constant).toMatch(/^M/i)
})

test('every interface glyph is found', async () => {
  const {first, later} = await makeGlyphs()
  // A glyph belongs to one of the two groups, never both.
  expect(Object.keys(first).filter(name => name in later)).toEqual([])
})

test('the content network draws what the catalogue names, and knows what it does not have', () => {
  const paths = [
    ...profileIcons.map(({image}) => `profileIcons/${image.fileName}`),
    ...profileIconBorders.flatMap(one => [
      `profileIconBorders/${one.imageLarge.fileName}`,
      `profileIconBorders/${one.imageSmall.fileName}`,
    ]),
    ...roleIcons.flatMap(one => [
      `roleIcons/${one.roleIconImage.fileName}`,
      `roleIcons/${one.roleIconSmallImage.fileName}`,
    ]),
    ...emojis.map(({name}) => `emojis/previews/emoji_${name}.png`),
    ...roseSkins.flatMap(({name}) => ['single', 'single_sticker', 'server'].map(kind => `roses/${name}_${kind}.png`)),
  ]
  expect(paths.filter(path => !cosmeticPicture(path))).toEqual([])

  const [plain, sharp] = ['', '@3x'].map(density => cosmeticPicture(`roses/default_single${density}.png`)!)
  expect(sharp!.width).toBe(plain!.width * 3)
  // These must give `undefined`, not throw or find something: `constructor`, for one, exists on
  // every plain object, so a bare lookup by key would succeed.
  for (const path of [
    'roses/none_single.png',
    'profileIcons/icon_constructor.png',
    'constructor/a.png',
    'roses/../roles.ts',
    '',
  ]) {
    expect(cosmeticPicture(path), path).toBeUndefined()
  }
})
