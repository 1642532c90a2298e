/** The signs that a clan can carry on its badge, and what they cost. */
import type {TextKey} from '~/base/texts/strings'

export interface IconGroup {
  readonly textKey: TextKey
  /** In clan gold, for each icon. */
  readonly goldPrice: number
  readonly minXp: number
  readonly icons: readonly string[]
}

export const iconOf = (glyph: string) => `font-awesome-5:${glyph}:solid`
export const glyphOf = (icon: string) => icon.split(':')[1] ?? ''

const group = (textKey: TextKey, goldPrice: number, minXp: number, glyphs: string): IconGroup => ({
  textKey,
  goldPrice,
  minXp,
  icons: glyphs.split(' ').map(iconOf),
})

export const ICON_GROUPS: readonly IconGroup[] = [
  group('clan_icons_free', 0, 0, 'kiwi-bird paw moon sun tree leaf seedling cat dog fish heart star'),
  group(
    'clan_icons_village',
    500,
    5000,
    'mug-hot wheat-awn carrot hammer campground cow horse frog drum guitar clover broom',
  ),
  group(
    'clan_icons_wilds',
    2000,
    50_000,
    'crow spider otter dove feather-pointed mountain snowflake anchor sailboat fire-flame-curved cloud-moon bone',
  ),
  group(
    'clan_icons_legends',
    10_000,
    500_000,
    'wolf dragon crown hat-wizard ghost skull wand-sparkles chess-knight dungeon meteor book-skull gem',
  ),
]
export const FREE_ICONS = ICON_GROUPS[0]!.icons
/** What the clan owns beyond the groups, such as an icon that is no longer sold. */
export const ownedIconsGroup = (ownedIcons: readonly string[]): IconGroup => ({
  textKey: 'clan_icons_owned',
  goldPrice: 0,
  minXp: 0,
  icons: ownedIcons.filter(icon => !groupOf(icon)),
})
export const groupOf = (icon: string) => ICON_GROUPS.findLast(({icons}) => icons.includes(icon))

export const DEFAULT_COLORS = [
  '#1976D2',
  '#44479A',
  '#7B4FA8',
  '#B23A6F',
  '#A8493A',
  '#D9692B',
  '#B9831F',
  '#5F7D48',
  '#2F7D62',
  '#1F7F8F',
  '#6B4F3A',
  '#3A3F4B',
] as const
