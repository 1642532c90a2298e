/** A question before an ability is used. */
import {modalActionCreators, type FrameData} from '~/base/modals'
import type {Operation, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {gameModalIds} from '~/game/dialogIds'
import {isRowWarsAndPlayerNotSameRow} from '~/game/state/queries/bonds'
import {playerIfRoleKnown} from '~/game/state/queries/people'
import {introSelectors} from '~/intros/state'
import {Team} from '~/roles/records/team'

export interface Question extends Pick<
  FrameData,
  'title' | 'msg' | 'positiveBtnText' | 'negativeBtnText' | 'hintImage'
> {
  /** Whether it can still be done. Asked again when the player says yes: the night may have ended, the target may have died. */
  readonly can: Query<boolean>
  readonly act: Operation<unknown>
  /** The question only explains: it offers to stay away, and then `act` runs at once. */
  readonly hintId?: string
}

/** Closes by itself when the time for it is over. */
export const ask =
  ({can, act, hintId, ...words}: Question): Operation =>
  (dispatch, getState) => {
    const actNow = () => (can(getState()) ? dispatch(act) : undefined)
    if (hintId && !introSelectors.showRoleHint(hintId)(getState())) return void actNow()
    dispatch(
      modalActionCreators.showModalDeprecated({
        modalId: gameModalIds.MODAL_PHASE_TRANSITION_REMOVED,
        positiveBtnText: strings.common_yes,
        negativeBtnText: strings.common_no,
        handleNegativeOnBackgroundTouch: true,
        ...words,
        ...(hintId && {hintId}),
        handlePositive: actNow,
      }),
    )
  }

/** The own player knows this one as a villager, and no team of the game says otherwise. */
const isKnownVillager =
  (playerId: string): Query<boolean> =>
  state =>
    playerIfRoleKnown(playerId)(state)?.role?.team === Team.VILLAGER && !isRowWarsAndPlayerNotSameRow(playerId)(state)

/** For the village's own weapons: whoever aims at a known villager is always warned, others are asked while they want the hint. */
export const askBeforeHarm =
  (playerId: string, {warning, ...question}: Question & {readonly warning: string}): Operation =>
  (dispatch, getState) => {
    const {hintId: _, ...always} = question
    dispatch(
      ask(isKnownVillager(playerId)(getState()) ? {...always, title: strings.common_warning, msg: warning} : question),
    )
  }
