/*
 * Lists dialogs in prepared variants: each row names a dialog and a variant, followed by the steps
 * that lead to it. Two rows share the steps that open the own profile and press on to its events,
 * while the other two open their dialog directly.
 */
import {showModal} from '~/base/modals'
import {answer, as, press, row, run, step} from '~/gallery/steps'
import {MODAL_EVENT_HISTORY, MODAL_SANTA_LETTER_AND_GIFT} from '~/playerevents/dialogIds'
import {MODAL_PROFILE} from '~/profile/dialogIds'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {getSantaInfo} from '~/playerevents/operations'

/**
 * The player id is read inside the step, when a state is at hand, not when this list is built.
 */
const ownEvents = [
  as('veteran'),
  step(({dispatch, getState}) => dispatch(showModal(MODAL_PROFILE, {playerId: ownPlayerId(getState())!}))),
  press('events_summary'),
]
const letterContent = 'Dear villager,\n\nthe snow lies deep on Brindlemoor. That calls for a present.\n\nYours,\nSanta'

/**
 * In the last row the answer must be set up before getSantaInfo requests it.
 */
export const rows = [
  row(MODAL_PROFILE, 'events', ...ownEvents),
  row(MODAL_EVENT_HISTORY, 'past event', ...ownEvents, press('Pumpkin Night')),
  row(
    MODAL_EVENT_HISTORY,
    'role icons only',
    run(showModal(MODAL_EVENT_HISTORY, {eventId: 'event-4', focusCardUpgrade: true})),
  ),
  row(
    MODAL_SANTA_LETTER_AND_GIFT,
    'with a gift',
    answer('/core/santa', {body: {letterContent, canClaimGift: true}}),
    step(({dispatch}) => dispatch(getSantaInfo())),
    run(showModal(MODAL_SANTA_LETTER_AND_GIFT)),
  ),
]
