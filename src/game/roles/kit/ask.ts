/** The confirmation before an ability is used. It closes when the time runs out or when day and night change. */
import {type FrameData, showModal, showAlert} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import type {Operation, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {MODAL_PHASE_TRANSITION_REMOVED} from '~/game/dialogIds'
import type {PlayerTest} from '~/game/roles/kit/targets'
import {isRowWarsAndPlayerNotSameRow} from '~/game/state/queries/bonds'
import {playerIfRoleKnown} from '~/game/state/queries/people'
import {hintEnabled, roleHintEnabled} from '~/intros/state'
import {Team} from '~/roles/records/team'
import type {PictureName} from '~assets/out/pictures'

export interface Question extends Pick<FrameData, 'title' | 'msg' | 'positiveBtnText' | 'negativeBtnText'> {
  readonly image?: PictureName
  /** Makes the question a hint: the player can switch it off, and it is skipped from then on. */
  readonly hintId?: string
  /** Shows the hint even when role hints are off in the settings. */
  readonly ignoresHintSetting?: boolean
  /** For what can be done at any time: the question stays open when the phase ends. */
  readonly outlastsPhase?: boolean
}

interface Confirmation extends Question {
  /** Tested again on confirmation: the target may have died while the dialog was open. */
  readonly can: Query<boolean>
  readonly act: Operation<unknown>
}

export const ask =
  ({can, act, image, ignoresHintSetting, outlastsPhase, ...texts}: Confirmation): Operation =>
  (dispatch, getState) => {
    const confirm = () => (can(getState()) ? dispatch(act) : undefined)
    const hintIsOn = ignoresHintSetting ? hintEnabled : roleHintEnabled
    if (texts.hintId && !hintIsOn(texts.hintId)(getState())) return void confirm()
    const question = {
      positiveBtnText: strings.common_yes,
      negativeBtnText: texts.positiveBtnText ? strings.common_cancel : strings.common_no,
      ...texts,
      ...(image && {hintImage: pictureSource(image)}),
      handlePositive: confirm,
    }
    if (outlastsPhase) dispatch(showAlert(question))
    else dispatch(showModal(MODAL_PHASE_TRANSITION_REMOVED, question))
  }

/** In row wars the rows are the teams, so a villager in another row is an opponent. */
export const knownVillager: PlayerTest = playerId => state =>
  playerIfRoleKnown(playerId)(state)?.role?.team === Team.VILLAGER && !isRowWarsAndPlayerNotSameRow(playerId)(state)

/** A warning keeps the question's buttons and picture, and cannot be switched off. */
export function asWarning(question: Question | undefined, msg: string): Question {
  const {hintId: _, ...rest} = question ?? {}
  return {...rest, title: strings.common_warning, msg}
}
