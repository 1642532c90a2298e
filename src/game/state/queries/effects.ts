/** What lies on the own player and on the game today, and what may be done in spite of it. */
import type {Query} from '~/base/store'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {KEY_MUTED_PLAYER_IDS} from '~/game/state/chats'
import * as effects from '~/game/state/effects'
import {NO_IDS, selectList} from '~/game/state/lists'
import {isToday, KEY_DAY, KEY_PHASE, KEY_PHASE_ACTION_TIME_IS_OVER} from '~/game/state/phase'
import {ownGridIdx, selfIsAlive, selfIsWerewolf} from '~/game/state/queries/ownPlayer'
import {gameIsRunning, gameOver, isDay, isNight} from '~/game/state/queries/status'

export const isNewMoon = isToday(effects.KEY_NEW_MOON_ACTIVE_DAY)
export const isFeedingActive = isToday(effects.KEY_BUTCHER_FEEDING_ACTIVE_DAY)
export const kittenConversionActive = isToday(effects.KEY_KITTEN_CONVERSION_ACTIVE_DAY)
/** Also on the day after the night in jail. */
export const wasJailedByJailer = isToday(effects.KEY_JAILED_BY_JAILER_DAY)
/** In the jail now: it opens in the morning. */
export const selfIsJailedByJailer: Query<boolean> = state => isNight(state) && wasJailedByJailer(state)
/** Also on the day after the night in jail. */
export const selfIsJailedByWarden = isToday(effects.KEY_JAILED_BY_WARDEN_DAY)

const markOfToday =
  <T extends effects.Marked>(marks: Query<readonly T[]>): Query<T | undefined> =>
  state => {
    const list = marks(state)
    if (!list.length) return undefined
    const id = ownPlayerId(state)
    const day = KEY_DAY(state)
    return list.findLast(mark => mark.playerId === id && mark.day === day)
  }
const asleep = markOfToday(effects.KEY_ASLEEP_PLAYERS)
const corrupted = markOfToday(effects.KEY_CORRUPTED_PLAYERS)
const influenced = markOfToday(effects.KEY_INFLUENCED_PLAYERS)
const concussed = markOfToday(effects.KEY_CONCUSSED_PLAYERS)
export const playerIsAsleep: Query<boolean> = state => isNight(state) && !!asleep(state)
export const selfIsCorrupted: Query<boolean> = state => !!corrupted(state)
export const playerIsInfluenced: Query<boolean> = state => !!influenced(state)
export const playerIsConcussed: Query<boolean> = state => {
  const mark = concussed(state)
  return !!mark && (isDay(state) || !!mark.blockNight)
}
export const asleepPlayerIds = selectList([effects.KEY_ASLEEP_PLAYERS, KEY_DAY, isNight], (marks, day, night) =>
  night ? marks.filter(mark => mark.day === day).map(({playerId}) => playerId) : NO_IDS,
)
export const playersFrozenByWeatherBlizzardToday: Query<readonly string[]> = state => {
  const frozen = effects.KEY_WEATHER_BLIZZARD_FROZEN_PLAYERS_DAY(state)
  return frozen?.day === KEY_DAY(state) ? frozen.playerIds : NO_IDS
}
const amongOwn =
  (ids: Query<readonly string[]>): Query<boolean> =>
  state =>
    ids(state).includes(ownPlayerId(state)!)
export const selfIsFrozenByWeatherBlizzardToday = amongOwn(playersFrozenByWeatherBlizzardToday)
export const selfIsMuted = amongOwn(KEY_MUTED_PLAYER_IDS)

/** Werewolves whom the yule wolf has chosen are warned; everybody else cannot act. */
export const selfIsYuleBlocked: Query<boolean> = state =>
  effects.KEY_YULE_WOLF_SELECTED(state) && selfIsAlive(state) && !selfIsWerewolf(state)
export const showYuleSelectedWarning: Query<boolean> = state =>
  effects.KEY_YULE_WOLF_SELECTED(state) && selfIsAlive(state) && selfIsWerewolf(state)

/** Can neither talk nor choose. */
export const selfIsBlockedByRoleAction: Query<boolean> = state =>
  playerIsAsleep(state) ||
  playerIsConcussed(state) ||
  selfIsCorrupted(state) ||
  selfIsFrozenByWeatherBlizzardToday(state)
export const selfIsRoleBlocked: Query<boolean> = state =>
  selfIsBlockedByRoleAction(state) ||
  selfIsJailedByJailer(state) ||
  (isNight(state) && selfIsJailedByWarden(state)) ||
  selfIsYuleBlocked(state)
/** By day or by night. While the roles are dealt the game runs without a phase. */
export const canPerformAction: Query<boolean> = state =>
  gameIsRunning(state) &&
  KEY_PHASE(state) !== undefined &&
  !gameOver(state) &&
  !KEY_PHASE_ACTION_TIME_IS_OVER(state) &&
  selfIsAlive(state) &&
  !selfIsRoleBlocked(state)
export const canPerformNightAction: Query<boolean> = state => isNight(state) && canPerformAction(state)
export const canPerformDayAction: Query<boolean> = state => isDay(state) && canPerformAction(state)
/** Under a new moon only the village kills. */
export const canPerformNonVillagerKillingNightAction: Query<boolean> = state =>
  canPerformNightAction(state) && !isNewMoon(state)
/** Otherwise a cover lies over the seats. */
export const allowPointerEvents: Query<boolean> = state =>
  !gameIsRunning(state) || ownGridIdx(state) < 0 || !(selfIsBlockedByRoleAction(state) || selfIsJailedByJailer(state))
/** At night and among the dead it is quiet. */
export const voiceCanSelfUnmute: Query<boolean> = state =>
  !gameIsRunning(state) ||
  (isDay(state) && selfIsAlive(state) && !selfIsMuted(state) && !selfIsBlockedByRoleAction(state))
