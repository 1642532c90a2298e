/** Leagues, award tiers and the season's countdown, as players see them. */
import {DAY, shortClockText} from '~/base/durations'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import type {AwardTier, RankedSeason, RankedSeasonInfo} from '~/ranked/records/season'
import {colors} from '~/ui/palette'

/**
 * Holds keys of texts, not the texts, so that `getItemAwardAsText` can choose the language when it
 * is called.
 */
const TIERS = {
  PLATINUM: {text: 'common_platinum', color: colors.platinum},
  GOLD: {text: 'ranked_tier_gold', color: colors.gold},
  SILVER: {text: 'common_silver', color: colors.silver},
  BRONZE: {text: 'common_bronze', color: colors.bronze},
  COPPER: {text: 'common_copper', color: colors.copper},
} as const
/** Tiers are called by their English names in every language. */
export const getItemAwardAsText = (tier: AwardTier) => strings.getString(TIERS[tier].text, 'en')
export const getItemAwardColor = (tier: AwardTier) => TIERS[tier].color

/**
 * The order is relied upon: nothing sorts the leagues later, and `StandingCard` finds the current
 * and the next one by their position.
 */
const LEAGUES = [
  {field: 'league01MinSkill', name: 'ranked_league_novice', picture: 'ranked_league_1'},
  {field: 'league02MinSkill', name: 'ranked_league_standard', picture: 'ranked_league_2'},
  {field: 'league03MinSkill', name: 'ranked_league_advanced', picture: 'ranked_league_3'},
  {field: 'league04MinSkill', name: 'ranked_league_master', picture: 'ranked_league_4'},
] as const
/** From the lowest; none while the season has no leagues. */
export function leaguesOf(info: RankedSeasonInfo) {
  if (!info.leaguesInfo.leaguesEnabled) return []
  return LEAGUES.flatMap(({field, name, picture}) => {
    // A league without a limit is left out, but a limit of 0 is a real one and stays.
    const minSkill = info[field]
    return minSkill === undefined ? [] : [{name: strings[name], picture, minSkill}]
  })
}

/**
 * Gives an empty text without an end, whole days while more than two are left, and a clock after
 * that.
 */
export function countdownText(season: RankedSeason | undefined, now: number) {
  if (!season?.endTime) return ''
  const left = Date.parse(season.endTime) - now
  // Days are rounded down, so two and a half days read as 2. At exactly two days the clock takes
  // over.
  if (left > 2 * DAY) return strings.formatString(strings.common_days_left, Math.floor(left / DAY))
  // Written as a negation so that NaN, from an end time that cannot be parsed, lands here too and
  // never reaches the clock. The text names the following season, hence the 1 added.
  if (!(left > 0)) return strings.formatString(strings.ranked_games_season_starting_soon, season.number + 1)
  return labelled(strings.ban_time_left, shortClockText(left))
}
