/** The pack's seers do not hunt until they resign, or are the last werewolf. */
import type {Action, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {buttonAbility} from '~/game/roles/kit/ability'
import {allOf, fromNight} from '~/game/roles/kit/gates'
import {isLastWerewolf, ownRole} from '~/game/state/queries/ownPlayer'
import type {Role} from '~/roles/records/role'

interface Resigning {
  readonly role: Role
  readonly resigned: Query<boolean>
  readonly setResigned: (payload: {readonly resigned: boolean}) => Action
  readonly send: () => boolean
}

/**
 * The caller supplies the key, the action and the message, so roles that share this logic keep
 * separate resignations.
 */
export function resigning({role, resigned, setResigned, send}: Resigning) {
  // Being the last werewolf ends the sight without a resignation, and the resigned key stays as it
  // was.
  const stillSees: Query<boolean> = state => ownRole(state) === role && !resigned(state) && !isLastWerewolf(state)
  const resign = buttonAbility({
    when: allOf(stillSees, fromNight(2)),
    question: () => ({
      msg: strings.wolf_seer_resign_info,
      positiveBtnText: strings.wolf_seer_resign_confirm,
      image: 'wolf_seer_resign',
      outlastsPhase: true,
    }),
    send,
    // Recording the resignation makes `stillSees` false, and as `when` includes it, the button's
    // own condition fails from then on.
    onSent: () => setResigned({resigned: true}),
  })
  return {stillSees, resign}
}
