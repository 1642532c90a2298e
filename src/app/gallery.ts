/*
 * Lists the states in which the gallery shows screens and dialogs. Each row names a screen or
 * dialog, a variant of it and the steps that lead there. Steps are values made by the imported
 * helpers, so a group of them can be kept in a constant and shared between rows.
 */
import {MODAL_FIREFOX_FINGERPRINTING, MODAL_WINDOW_SIZE_CHANGE} from '~/app/dialogIds'
import {MODAL_LOADING, showModal, showRewardPreviewModal} from '~/base/modals'
import * as id from '~/base/screenIds'
import {
  allow,
  answer,
  as,
  browserOnly,
  firstVisit,
  press,
  push,
  row,
  run,
  see,
  step,
  transient,
  world,
} from '~/gallery/steps'
import {clickPlayRankedGames} from '~/play/operations/enterGame'
import {loadTotalWinCount} from '~/profile/operations/stats'
import {KEY_ACTIVE} from '~/play/state/modes'

/** The start waits for the player, however long that takes. */
const START = '/core/players/meAndCheckAppVersion'
const outdated = {
  isUpdateRequired: true,
  latestAppVersion: {versionString: '9.0.0', versionNumber: 900, isMandatory: true},
}
/**
 * Shared by two rows whose waiting does not end by itself: the start is held back for 60 seconds,
 * and the loading dialog has nobody to close it.
 */
const waits = allow('spinner', 'it shows the wait itself')
const help = push(id.SCREEN_HELP)
/**
 * Seats are pressed by their label: '3 Quill' is what seatName(2) gives. A changed name or seat
 * number has to be changed here too.
 */
const firstNight = [help, press('help_intro', 'common_next', '3 Quill')]

/**
 * Order matters within a row: the 429 is set before the win count is loaded, and the ranked game
 * is clicked after the wait for the game modes. In the longest tutorial row, common_next leaves
 * the first page, each seat makes its choice, and the common_next after it leads on, until the
 * last page is reached.
 */
export const rows = [
  row(id.SCREEN_SPLASH, 'loading', answer(START, {delayMs: 60_000}), waits),
  row(id.SCREEN_GDPR, 'with the cookie banner', as('nobody'), firstVisit),
  row(id.SCREEN_GDPR, 'terms', browserOnly, as('nobody'), firstVisit, press('decline_all')),
  row(id.SCREEN_OUTDATED_VERSION, 'update required', answer('/core/players/meAndCheckAppVersion', {body: outdated})),
  row(id.SCREEN_MAINTENANCE_MODE, 'on', world('/maintenance', {enabled: true}), allow('request', 'all are refused')),
  row(id.SCREEN_HELP, 'overview', help),
  row(id.SCREEN_HELP, 'rules', push(id.SCREEN_HELP, {showRules: true})),
  row(id.SCREEN_TUTORIAL_INTRO, 'first page', help, press('help_intro')),
  row(id.SCREEN_TUTORIAL_INTRO, 'night', firstNight),
  row(id.SCREEN_TUTORIAL_INTRO, 'vote', firstNight, press('common_next', '4 Dagny')),
  row(id.SCREEN_TUTORIAL_INTRO, 'won', firstNight, press('common_next', '4 Dagny', 'common_next')),
  row(
    id.SCREEN_TUTORIAL_INTRO,
    'before the first game',
    push(id.SCREEN_TUTORIAL_INTRO, {startGameAfter: true}),
    press('common_next', '3 Quill', 'common_next', '4 Dagny', 'common_next'),
  ),
  row(
    id.SCREEN_ALERT_MODAL_DISPATCHER,
    'throttled',
    transient,
    help,
    answer('/core/playerRoleStats/totalWinCount', {status: 429}),
    run(loadTotalWinCount()),
    see('error_too_many_requests_msg'),
  ),
  row(
    id.SCREEN_HOME,
    'too few wins',
    as('newcomer'),
    step(({until, getState}) => until('the game modes', () => !!KEY_ACTIVE(getState()))),
    run(clickPlayRankedGames()),
  ),
  row(MODAL_LOADING, 'waiting', run(showModal(MODAL_LOADING)), waits, allow('failure', 'whoever opens it closes it')),
  row(id.SCREEN_HOME, 'reward preview', run(showRewardPreviewModal({type: 'GEM', amount: 25})), see('reward-preview')),
  row(MODAL_FIREFOX_FINGERPRINTING, 'notice', browserOnly, run(showModal(MODAL_FIREFOX_FINGERPRINTING))),
  row(MODAL_WINDOW_SIZE_CHANGE, 'wider', run(showModal(MODAL_WINDOW_SIZE_CHANGE, {fromSmall: true, toSmall: false}))),
]
