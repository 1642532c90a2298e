/** When an ability can be used. The plain gates, `canPerformAction` and those by day and by night, are in `state/queries/effects`. */
import {not, type Query, type RootState} from '~/base/store'
import {KEY_SWAMP_WOLF_FLOOD_ACTIVE} from '~/game/state/effects'
import {KEY_DAY, KEY_PHASE_ACTION_TIME_IS_OVER} from '~/game/state/phase'
import {
  canPerformDayAction,
  canPerformNightAction,
  canPerformNonVillagerKillingNightAction,
} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {gameIsRunning, gameOver, isDay, isDayDiscussionOnly, isNight} from '~/game/state/queries/status'

/** A query that tells what it is made of. */
export interface Gate extends Query<boolean> {
  readonly conditions?: readonly Gate[]
  /** The gate that counts now, of several. */
  readonly choice?: Query<Gate>
}
export const allOf = (...conditions: readonly Gate[]): Gate =>
  Object.assign((state: RootState) => conditions.every(condition => condition(state)), {conditions})

export const anyOf = (...conditions: readonly Gate[]): Gate =>
  Object.assign((state: RootState) => conditions.some(condition => condition(state)), {conditions})

/** One gate while a rule is in force, another one otherwise. */
export function either(rule: Query<boolean>, then: Gate, otherwise: Gate): Gate {
  const choice: Query<Gate> = state => (rule(state) ? then : otherwise)
  return Object.assign((state: RootState) => choice(state)(state), {choice})
}

const needs = (state: RootState, gate: Gate, condition: Gate): boolean =>
  gate === condition ||
  (!!gate.choice && needs(state, gate.choice(state), condition)) ||
  !!gate.conditions?.some(part => needs(state, part, condition))
const DAY_GATES = [isDay, canPerformDayAction]
const NIGHT_GATES = [isNight, canPerformNightAction, canPerformNonVillagerKillingNightAction]
/** The time of day that keeps somebody from an ability which they could use otherwise. */
export const waitsFor =
  (gate: Gate): Query<'day' | 'night' | undefined> =>
  state => {
    if (!gameIsRunning(state) || gameOver(state) || !selfIsAlive(state)) return undefined
    const needsOneOf = (gates: readonly Gate[]) => gates.some(condition => needs(state, gate, condition))
    if (isDay(state)) return needsOneOf(NIGHT_GATES) ? 'night' : undefined
    return needsOneOf(DAY_GATES) ? 'day' : undefined
  }

/** The swamp wolf's flood blocks the village's day abilities, but not those of other teams. */
export const canPerformVillageDayAction = allOf(canPerformDayAction, not(KEY_SWAMP_WOLF_FLOOD_ACTIVE))

export const afterFirstDiscussion: Query<boolean> = state =>
  KEY_DAY(state) > 1 || (KEY_DAY(state) === 1 && !isDayDiscussionOnly(state))

export const afterFirstNight: Query<boolean> = state => KEY_DAY(state) > 1 || isDay(state)

/** Night N comes before day N, so `fromNight(2)` also rules out the first day. */
export const fromNight =
  (night: number): Query<boolean> =>
  state =>
    KEY_DAY(state) >= night

/** For what the dead and the blocked may do too: it is day, and its time has not run out. */
export const isOpenDay = allOf(gameIsRunning, not(gameOver), isDay, not(KEY_PHASE_ACTION_TIME_IS_OVER))
