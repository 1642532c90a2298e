import {fromText, placed, round, stickerBody, svg, type Picture} from '../frames'
import {lettering} from '../lettering'
import {scene, skyNames} from '../scenes'
import {backgroundPicture, backgrounds} from '../scenery'
import {emojiNames, emojiDrawings} from '../cosmetics/designs'
import {s, type Row} from './row'

const ink = '#2a2140'

/** The game's name under a moon with a wolf: readable on any ground. */
function logo(): Picture {
  const {path, width} = lettering('Brindlemoor', 60)
  const letters = `transform="translate(${round(200 - width / 2 - 3)} 144)"`
  return svg(
    400,
    170,
    `<defs><radialGradient id="m" cx=".4" cy=".3" r=".8"><stop stop-color="#fffbe6"/><stop offset="1" stop-color="#f4b25b"/></radialGradient><linearGradient id="w" x1="0" y1="0" x2="0" y2="1"><stop stop-color="#fffdf2"/><stop offset="1" stop-color="#ffd98a"/></linearGradient></defs>` +
      `<circle cx="200" cy="62" r="58" fill="${ink}"/><circle cx="200" cy="60" r="54" fill="url(#m)"/><circle cx="182" cy="36" r="7" fill="#eaa548" opacity=".5"/><circle cx="224" cy="30" r="4" fill="#eaa548" opacity=".5"/>` +
      placed('wolf-head', 200, 62, 78, `fill="${ink}"`) +
      `<g ${letters} stroke="${ink}" stroke-linejoin="round"><path d="${path}" transform="translate(0 5)" fill="${ink}" stroke-width="15"/><path d="${path}" fill="${ink}" stroke-width="14"/><path d="${path}" fill="url(#w)" stroke="none"/></g>`,
  )
}

/** The name in one colour, to be tinted; with the wolf before it. */
function watermark(withWolf: boolean): Picture {
  const {path, width} = lettering('Brindlemoor', 40)
  const wolf = withWolf ? 44 : 0
  return svg(Math.ceil(width + wolf + 8), 48, `<g fill="#fff">${withWolf ? placed('wolf-head', 22, 24, 40) : ''}<path d="${path}" transform="translate(${wolf} 38)"/></g>`)
}

const shareBackgroundCount = 41
/** What stands behind a shared avatar: places by day and by night, then plain skies. */
export function shareBackground(number: number): Picture | undefined {
  if (!Number.isInteger(number) || number < 1 || number > shareBackgroundCount) return undefined
  const place = backgrounds[Math.floor((number - 1) / 2)]
  if (place) return fromText(backgroundPicture((number % 2 ? place.imageLargeDay : place.imageLargeNight).fileName)!)
  const plain = number - backgrounds.length * 2 - 1
  const sky = scene(420, 740, skyNames[plain % skyNames.length]!, [])
  const strewn = ['emoji:sparkles', 'emoji:red-heart', 'emoji:paw-prints'][Math.floor(plain / skyNames.length)]!
  // Around the edges: the avatar stands in the middle.
  const places = [
    [60, 70],
    [200, 40],
    [350, 90],
    [40, 260],
    [384, 270],
    [70, 450],
    [360, 470],
    [44, 640],
    [220, 700],
    [376, 650],
  ]
  const pieces = places.map(([x, y], index) => stickerBody(strewn, 'gold', x!, y!, index % 3 ? 34 : 52))
  return {...sky, svg: sky.svg.replace('</svg>', `${pieces.join('')}</svg>`)}
}

type ShareName = `share_background_${number}`
export const shareBackgrounds = Object.fromEntries(Array.from({length: shareBackgroundCount}, (_, index) => [`share_background_${index + 1}`, () => shareBackground(index + 1)!])) as Record<ShareName, Row>

/** Emojis whose still picture ships with the app, so that a first game needs no network for them. */
const shippedEmojis = emojiNames.slice(0, 24)
type EmojiName = `emoji_${string}`
export const emojiStills = Object.fromEntries(shippedEmojis.map(name => [`emoji_${name}`, s(`emoji:${emojiDrawings[name] ?? name.replaceAll('_', '-')}`)])) as Record<EmojiName, Row>

export const marks = {
  logo,
  watermark_1: () => watermark(false),
  watermark_2: () => watermark(true),
} satisfies Record<string, Row>
