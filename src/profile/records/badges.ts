/*
 * Looks up the texts of a badge by its id and thins out the veteran badges, whose rank is their
 * position in VETERAN_BADGE_IDS.
 */
import {strings, type TextKey} from '~/base/texts/strings'

const BADGES: Readonly<Record<string, readonly [title: TextKey, description: TextKey] | undefined>> = {
  '0g16': ['badge_star', 'badge_star_description'],
  ihz2: ['badge_moon', 'badge_moon_description'],
  sa7p: ['badge_leaf', 'badge_leaf_description'],
  fh18: ['badge_heart', 'badge_heart_description'],
  rvgv: ['badge_paw', 'badge_paw_description'],
  txg2: ['badge_toadstool', 'badge_toadstool_description'],
  z7wu: ['badge_eye', 'badge_eye_description'],
  ehyz: ['badge_sheriff', 'badge_sheriff_description'],
  aa4x: ['badge_medal', 'badge_medal_description'],
}

/** From the lowest tier to the highest. */
export const VETERAN_BADGE_IDS: readonly string[] = ['0g16', 'ehyz', 'aa4x']

export function getBadgeInfo(id: string) {
  // An id without an entry gives undefined, so callers need a fallback.
  const keys = BADGES[id]
  return keys && {title: strings[keys[0]], description: strings[keys[1]]}
}

/** Of the veteran badges only the highest stays. */
export function withoutLowerVeteranBadges<B extends {readonly id: string}>(badges: readonly B[]): B[] {
  // Other badges get -1 and stay. With 0g16, aa4x and ihz2 the tiers are 0, 2 and -1, so only 0g16
  // goes.
  const tierOf = ({id}: B) => VETERAN_BADGE_IDS.indexOf(id)
  const highest = Math.max(...badges.map(tierOf))
  return badges.filter(badge => tierOf(badge) < 0 || tierOf(badge) === highest)
}
