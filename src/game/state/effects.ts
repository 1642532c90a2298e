/** What lies on players for a while. Most effects are stored as the number of the day on which they hold, so nothing has to end them. */
import {sameItems} from '~/base/store'
import {game} from '~/game/state/slice'

/**
 * An entry is not taken out when its day passes, so a player found in one of these lists is only
 * affected while `day` equals the current day.
 */
export interface Marked {
  readonly playerId: string
  readonly day: number
}
/**
 * Without `blockNight` a concussion on day 2 leaves the night actions of day 2 alone and blocks
 * only what is done by day, which the game tests check.
 */
export interface Concussed extends Marked {
  readonly blockNight?: boolean | undefined
}
/**
 * One day holds for the whole list here, unlike `Marked`, where each player carries a day of their
 * own.
 */
export interface Frozen {
  readonly playerIds: readonly string[]
  readonly day: number
}

/** Those on whom an effect lies. */
function marked<T extends Marked>(name: string) {
  // The default is made once per key, so reading a key that was never set gives the same empty
  // list each time.
  const none: readonly T[] = []
  return game.key(name, none, sameItems)
}
export const KEY_ASLEEP_PLAYERS = marked<Marked>('asleep-players')
export const KEY_CONCUSSED_PLAYERS = marked<Concussed>('concussed-players')
export const KEY_CORRUPTED_PLAYERS = marked<Marked>('corrupted-players')
export const KEY_INFLUENCED_PLAYERS = marked<Marked>('influenced-players')
export const KEY_WEATHER_BLIZZARD_FROZEN_PLAYERS_DAY = game.key<Frozen>('weather-blizzard-frozen-players-day')
export const playerEffectsSet = game.sets('GAME_SET_PLAYER_EFFECTS', {
  asleep: KEY_ASLEEP_PLAYERS,
  concussed: KEY_CONCUSSED_PLAYERS,
  corrupted: KEY_CORRUPTED_PLAYERS,
  influenced: KEY_INFLUENCED_PLAYERS,
  frozenByBlizzard: KEY_WEATHER_BLIZZARD_FROZEN_PLAYERS_DAY,
})

/**
 * No default is given, so a key that was never set holds no number and equals no current day: the
 * effect is simply off.
 */
const day = (name: string) => game.key<number>(name)
export const KEY_NEW_MOON_ACTIVE_DAY = day('new-moon-active-day')
export const KEY_BUTCHER_FEEDING_ACTIVE_DAY = day('butcher-feeding-active-day')
/** The own player sits in a jail. */
export const KEY_JAILED_BY_JAILER_DAY = day('jailed-by-jailer-day')
export const KEY_JAILED_BY_WARDEN_DAY = day('jailed-by-warden-day')
export const KEY_SHADOW_WOLF_DOUBLE_VOTES_DAY = day('shadow-wolf-double-votes-day')
export const KEY_STORM_WOLF_HIDE_VOTES_DAY = day('storm-wolf-hide-votes-day')
/** Like `Date.now()`. */
export const KEY_STORM_WOLF_CLEARED_TIMESTAMP = game.key<number>('storm-wolf-cleared-timestamp')
export const KEY_KITTEN_CONVERSION_ACTIVE_DAY = day('kitten-conversion-active-day')
export const KEY_WEATHER_FOG_HIDE_VOTES_DAY = day('weather-fog-hide-votes-day')
const KEY_TIME_TRAVELER_ABILITY_DAY = day('game-time-traveler-ability-day')

/** All of them at once; what is missing is over. */
export const dayEffectsSet = game.sets('GAME_SET_DAY_EFFECTS', {
  newMoon: KEY_NEW_MOON_ACTIVE_DAY,
  butcherFeeding: KEY_BUTCHER_FEEDING_ACTIVE_DAY,
  jailedByJailer: KEY_JAILED_BY_JAILER_DAY,
  jailedByWarden: KEY_JAILED_BY_WARDEN_DAY,
  shadowWolfDoubleVotes: KEY_SHADOW_WOLF_DOUBLE_VOTES_DAY,
  stormWolfHideVotes: KEY_STORM_WOLF_HIDE_VOTES_DAY,
  stormWolfTimestamp: KEY_STORM_WOLF_CLEARED_TIMESTAMP,
  kittenConversion: KEY_KITTEN_CONVERSION_ACTIVE_DAY,
  fogHidesVotes: KEY_WEATHER_FOG_HIDE_VOTES_DAY,
  timeTravelerAbility: KEY_TIME_TRAVELER_ABILITY_DAY,
})

/**
 * The flood stands outside `dayEffectsSet`, which ends whatever it is not given; a new set of day
 * effects therefore leaves the flood as it is.
 */
export const KEY_SWAMP_WOLF_FLOOD_DAY = day('game-swamp-wolf-flood-day')
/**
 * A plain flag, as the count below is a plain number: neither runs out with the day, so an action
 * has to set them back.
 */
export const KEY_SWAMP_WOLF_FLOOD_ACTIVE = game.key('game-swamp-wolf-flood-active', false)
export const KEY_ALIVE_JAILING_PLAYERS_COUNT = game.key('alive-jailing-players-count', 0)
/** The yule wolf has chosen the own player. */
export const KEY_YULE_WOLF_SELECTED = game.key('game-yule-wolf-selected', false)
export const swampWolfFloodSet = game.sets('GAME_SET_SWAMP_WOLF_FLOOD', {
  day: KEY_SWAMP_WOLF_FLOOD_DAY,
  active: KEY_SWAMP_WOLF_FLOOD_ACTIVE,
})
export const aliveJailingPlayersCountSet = game.sets('GAME_SET_ALIVE_JAILING_PLAYERS_COUNT', {
  aliveCount: KEY_ALIVE_JAILING_PLAYERS_COUNT,
})
export const yuleWolfSelectedSet = game.sets('GAME_SET_YULE_WOLF_SELECTED', {selected: KEY_YULE_WOLF_SELECTED})
