/** An armed choice of exactly `count` players, which is sent only when it is complete. */
import type {Operation, Query} from '~/base/store'
import {decide} from '~/game/operations/decide'
import {armedAbility} from '~/game/roles/kit/ability'
import {ask, type Question} from '~/game/roles/kit/ask'
import type {Choice} from '~/game/roles/kit/choice'
import type {Switch} from '~/game/roles/kit/switches'
import type {PlayerTest} from '~/game/roles/kit/targets'

/**
 * `choice` must have room for `count` players. With a lower limit the set would never be complete,
 * and so never be sent.
 */
interface FullSetOptions {
  readonly count: number
  readonly armed: Switch
  readonly when: Query<boolean>
  readonly targets: PlayerTest
  readonly choice: Choice
  readonly armQuestion?: () => Question
  readonly send: (playerIds: readonly string[]) => boolean
}

/** Arming starts anew, on the server too. Disarming drops an incomplete set, which the server never had. */
export function fullSetAbility({count, armQuestion, send, ...options}: FullSetOptions) {
  const {armed, choice} = options
  const ability = armedAbility({
    ...options,
    staysArmed: true,
    // An incomplete set counts as a success without being sent, so the choice goes on. With a
    // `count` of 2, the first player gives `true` at once and the second calls `send` with both
    // ids.
    send: ({selectedIds}) => selectedIds.length < count || send(selectedIds),
  })

  const restart =
    (isArmed: boolean): Operation =>
    (dispatch, getState) => {
      const {selectedIds} = choice
      // Players still selected when arming come from a set that was completed, so the server has
      // to be told to drop them.
      const isKnownToServer = isArmed && selectedIds(getState()).length > 0
      const clear = () => !isKnownToServer || send([])
      // The switch changes only if clearing succeeded; otherwise it stays as it was.
      if (dispatch(decide({subject: selectedIds, send: clear, show: choice.select([])}))) dispatch(armed.set(isArmed))
    }

  const press = (): Operation => (dispatch, getState) => {
    if (ability.isActive(getState())) dispatch(restart(false))
    else dispatch(armQuestion ? ask({...armQuestion(), can: ability.isEnabled, act: restart(true)}) : restart(true))
  }

  const tap =
    (playerId: string): Operation =>
    (dispatch, getState) => {
      dispatch(ability.tap(playerId))
      // The selection is read again after the tap, so it includes the player just added.
      if (choice.selectedIds(getState()).length === count) dispatch(armed.set(false))
    }

  return {...ability, press, tap}
}
