import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import type {Operation} from '~/base/store'
import {selectSeat} from '~/game/operations/voting'
import {isSecondTap, tapOnce} from '~/game/board/doubleTap'
import {seats} from '~/game/board/seats'
import {featureHooks} from '~/game/operations/featureHooks'
import {phaseIsChanging} from '~/game/state/phase'
import {gameIsRunning, isDayDiscussionOnly} from '~/game/state/queries/status'
import {SOUNDS} from '~assets/out/sounds'

/** With a mouse the name on a seat leads there. */
export const showProfileFromSeat =
  (playerId: string): Operation<Promise<unknown>> =>
  async (dispatch, getState) => {
    const state = getState()
    if (gameIsRunning(state) && phaseIsChanging(state)) return
    await dispatch(featureHooks().showCareerProfile(playerId))
  }

/** What a player does who cannot be chosen. */
interface Gesture {
  readonly motion: 'shake' | 'pulse'
  readonly duration: number
}

/** A tap on a seat chooses, if there is something to choose; otherwise whoever sits there answers in their way. */
export const pressSeat =
  (index: number): Operation<Gesture | undefined> =>
  (dispatch, getState) => {
    const state = getState()
    const {isPlayerSelectable, playerId, isPlayerAlive, isSelf} = seats[index]!
    const sittingId = playerId(state)
    if (!sittingId) return isPlayerSelectable(state) ? void dispatch(selectSeat(index)) : undefined
    if (isSecondTap(sittingId)) return undefined
    // The second half of a double tap would take the vote back.
    if (isPlayerSelectable(state)) return void tapOnce(sittingId, () => dispatch(selectSeat(index)))
    if (!isPlayerAlive(state)) return void SoundEffectsManager.playGridSound(index)
    if (isSelf(state)) {
      void SoundEffectsManager.playEffect(SOUNDS.WHAT)
      return {motion: 'shake', duration: 700}
    }
    if (!isDayDiscussionOnly(state)) return undefined
    void SoundEffectsManager.playEffect(SOUNDS.DISABLED)
    return {motion: 'pulse', duration: 800}
  }
