/** How the roles of a season look. */
import {pictureSource} from '~/base/pictures'
import type {TextKey} from '~/base/texts/strings'
import type {PictureName} from '~assets/out/pictures'

interface Season {
  readonly pattern: PictureName
  readonly dark: string
  readonly opacity: number
  readonly name: TextKey
  /** Ends the names of the season's card pictures. */
  readonly card: 'halloween' | 'christmas' | 'newyear' | 'placeholder'
}
const SEASONS: Readonly<Record<string, Season>> = {
  HALLOWEEN: {
    pattern: 'role_card_background_pattern_halloween_large',
    dark: '#693570',
    opacity: 0.3,
    name: 'halloween_event_title',
    card: 'halloween',
  },
  XMAS: {
    pattern: 'role_card_background_pattern_christmas_large',
    dark: '#c62828',
    opacity: 0.3,
    name: 'xmas_event_title',
    card: 'christmas',
  },
  NEWYEAR: {
    pattern: 'role_card_background_pattern_newyear_large',
    dark: '#0b1c2d',
    opacity: 0.2,
    name: 'newyear_event_title',
    card: 'newyear',
  },
}
/** For seasons that this version has not heard of. */
const ANOTHER: Season = {
  pattern: 'role_card_background_pattern_halloween_large',
  dark: '#424242',
  opacity: 0.3,
  name: 'event_title_empty_placeholder',
  card: 'placeholder',
}

/** Nothing for a role of the whole year. */
export function eventArt(event: string | undefined) {
  if (!event) return undefined
  const {pattern, dark, opacity, name, card} = (Object.hasOwn(SEASONS, event) && SEASONS[event]) || ANOTHER
  return {
    roleRevealPattern: pictureSource(pattern),
    roleRevealBackgroundColorDark: dark,
    roleRevealPatternOpacity: opacity,
    nameKey: name,
    cardFrame: pictureSource(`role_card_frame_${card}`),
    cardIconSmall: pictureSource(`icon_cards_${card}`),
  }
}
