/**
 * The cosmetics content network: what can be had (`cosmetics/catalogue.ts`) and how each file is
 * drawn. Nothing is drawn ahead: a server asks for a path, renders and keeps the answer.
 */
import {avatarItemPicture} from './avatars'
import {backgroundPicture, loadingScreenPicture} from './scenery'
import {coin, pile} from './composites'
import {fromText, medal, mono, sticker, svg, type Picture} from './frames'
import {border, calendarDoor, garland, roleIcon, upsideDown} from './cosmetics/drawings'
import {borderDesigns, emojiDrawings, roses, roseTones} from './cosmetics/designs'
import {shareBackground} from './manifest/share'
import {pictures} from './pictures'
import {roleRows} from './roles'

export * from './cosmetics/catalogue'
export {renderPng} from './render'

/** Draws a file by its name without density and ending; nothing for a name that does not exist. */
type Folder = (name: string) => Picture | string | undefined

/** Any picture of the app, which offers, events and set icons may name too. */
const shipped: Folder = name => {
  const key = name.replaceAll(/[.,-]/g, '_')
  return (pictures as Record<string, () => Picture>)[name in pictures ? name : key]?.()
}

const coins: Folder = name => {
  const [, season, kind, number] = /^(.+?)_(single_large|single|shop_(\d))$/.exec(name) ?? []
  if (!season) return undefined
  return kind!.startsWith('shop')
    ? pile(Number(number), 'season coins')
    : svg(100, 100, coin(50, 48, 44, 'c', 'violet'))
}

/** A calendar is named after its place. The first ornament is its icon. */
const calendarOrnaments: Readonly<Record<string, readonly string[]>> = {
  snow: ['snowman', 'snowflake', 'bell', 'evergreen-tree', 'candy'],
  spring: ['tulip', 'cherry-blossom', 'hatching-chick', 'butterfly', 'rabbit-face'],
  harbour: ['anchor', 'sailboat', 'spiral-shell', 'fish', 'crab'],
  harvest: ['red-apple', 'sheaf-of-rice', 'sunflower', 'grapes', 'bread'],
  graveyard: ['jack-o-lantern', 'ghost', 'bat', 'candle', 'crescent-moon'],
  forest: ['mushroom', 'owl', 'fox', 'chestnut', 'hedgehog'],
  brindlemoor: ['christmas-tree', 'wrapped-gift', 'candle', 'cookie', 'ribbon'],
}
const calendars: Folder = name => {
  const [, place = '', kind, day] = /^(\w+?)_(icon|background|door_(\d+))/.exec(name) ?? []
  const ornaments = calendarOrnaments[place]?.map(ornament => `emoji:${ornament}`)
  if (!ornaments) return undefined
  if (day) return calendarDoor(Number(day), ornaments[Number(day) % ornaments.length]!)
  if (kind === 'icon') return medal(ornaments[0]!, 'voting')
  return {...fromText(backgroundPicture(`${place}_large_night.wide.png`)!), width: 720, height: 450}
}

const folders: Record<string, Folder> = {
  avatarItems: name => avatarItemPicture(`${name}.png`),
  bodyPaints: name => avatarItemPicture(`${name}.png`),
  backgrounds: name => backgroundPicture(`${name}.png`),
  loadingScreens: name => loadingScreenPicture(`${name}.png`),
  roleIcons(name) {
    const [, base, style, small] = /^icon_(.+?)(?:_(carved|moonlit|gilded))?_filled(_small)?$/.exec(name) ?? []
    const role = roleRows.find(row => row.base === base?.replace('default_', ''))
    if (!role) return undefined
    return style ? roleIcon(role.glyph, style, Boolean(small)) : medal(role.glyph, role.medal, Boolean(small))
  },
  // The app turns a chat's lower picture by 180 degrees.
  chatOverlays: name => (name.endsWith('_bottom') ? upsideDown(garland(name, 420, 90)) : garland(name, 420, 90)),
  gridOverlays: name => garland(name, 420, 140),
  profileIconBorders(name) {
    const [, key] = /^border_(.+)_(?:large|small)$/.exec(name) ?? []
    const design = borderDesigns.find(one => one.key === key)
    return design && border(design)
  },
  profileIcons: name => (name.startsWith('icon_') ? mono(name.slice(5)) : undefined),
  icons(name) {
    const [, hours] = /^xp_booster_(\d+)h$/.exec(name) ?? []
    return hours ? sticker('own:star', 'gold', 2) : shipped(name)
  },
  roses(name) {
    const [, skin = '', server] = /^(.+?)_(?:single_sticker|single|(server))$/.exec(name) ?? []
    const drawing = roses[skin as keyof typeof roses]
    return drawing && sticker(drawing[server ? 1 : 0], roseTones[skin] ?? 'rose')
  },
  'emojis/previews': name => {
    const emoji = name.replace(/^emoji_/, '')
    return sticker(`emoji:${emojiDrawings[emoji] ?? emoji.replaceAll('_', '-')}`)
  },
  'battlePass/icons': () => medal('star-medal', 'solo'),
  'battlePass/coins': coins,
  shareBackgrounds: name => shareBackground(Number(name)),
  promos: shipped,
  events: name => shipped(name) ?? shipped(name.replace(/_small$/, '')) ?? medal('party-flags', 'voting'),
  'challenges/icons': name => shipped(name) ?? medal('scroll-unfurled', 'village'),
  calendars,
}

/** More pixels than this cost seconds and show nothing. */
const widest = 2560

/**
 * The picture at a path such as "roleIcons/icon_seer_gilded_filled@2x.png". `width` and `height`
 * are pixels at that density: `renderPng(svg, width)` gives the file.
 */
export function cosmeticPicture(path: string): Picture | undefined {
  const [, folder, file, density = '1'] = /^\/?(.+)\/([^/]+?)(?:@([23])x)?\.(?:png|jpg)$/.exec(path) ?? []
  if (!folder || !file || !Object.hasOwn(folders, folder)) return undefined
  const found = drawOrNothing(folders[folder]!, file)
  if (!found) return undefined
  const drawing = typeof found === 'string' ? fromText(found) : found
  const wished = Number(density) * (drawing.width <= 100 ? 2 : 1)
  const scale = Math.min(wished, Math.max(1, widest / drawing.width))
  return {svg: drawing.svg, width: Math.round(drawing.width * scale), height: Math.round(drawing.height * scale)}
}

/** A name may ask for a glyph that no set has: that is an unknown file, not a fault. */
function drawOrNothing(folder: Folder, file: string) {
  try {
    return folder(file)
  } catch {
    return undefined
  }
}
