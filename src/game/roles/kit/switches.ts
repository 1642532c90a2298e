/** Whether an ability is armed. This state is local: the server never hears of it. */
import {get, set, type ActionCreator, type Key, type Operation, type Query} from '~/base/store'
import {isToday, KEY_DAY} from '~/game/state/phase'
import {game} from '~/game/state/slice'

export interface Switch {
  readonly key: Key<any>
  readonly switched: ActionCreator<any>
  readonly isOn: Query<boolean>
  readonly set: (on: boolean) => Operation
}

const switchKeys: Key<any>[] = []
/** The abilities of an earlier role have no button any more with which to disarm them. */
export const allDisarmed = game.on('ROLE_ABILITIES_DISARMED', state =>
  switchKeys.reduce((next, key) => set(next, key, undefined), state),
)

/** Stores the day's number, so it turns off when the next night starts. */
export function switchOfDay(dayKey: string, action: string): Switch {
  const key = game.key<number>(dayKey)
  switchKeys.push(key)
  const switched = game.sets(action, {day: key})
  return {
    key,
    switched,
    isOn: isToday(key),
    set: on => (dispatch, getState) => void dispatch(switched({day: on ? KEY_DAY(getState()) : undefined})),
  }
}

/** Stays on until it is turned off. */
export function lastingSwitch(flagKey: string, action: string): Switch {
  const key = game.key(flagKey, false)
  switchKeys.push(key)
  const switched = game.sets(action, {active: key})
  return {key, switched, isOn: key, set: active => dispatch => void dispatch(switched({active}))}
}

/** Turning one on turns the others off: the vigilante's gun and reveal. */
export function mutuallyExclusive(...switches: readonly Switch[]) {
  for (const current of switches) {
    const others = switches.filter(other => other !== current)
    game.also(current.switched, state =>
      get(state, current.key) ? others.reduce((next, {key}) => set(next, key, undefined), state) : state,
    )
  }
}
