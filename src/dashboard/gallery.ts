/*
 * Lists the states in which the gallery shows home and its dialogs. A row names a screen or
 * dialog, gives the state a label and adds the steps that lead there. Most steps are shared ones,
 * and the two made here deal with the booster.
 */
import {showModal} from '~/base/modals'
import {SCREEN_HOME} from '~/base/screenIds'
import * as ids from '~/dashboard/dialogIds'
import {askToRejoin} from '~/dashboard/operations/lastGame'
import {askForNotifications} from '~/dashboard/operations/reminders'
import {notificationPermissionSet} from '~/dashboard/state'
import {as, clock, flags, player, press, reset, row, run, see, step, pressAtHome} from '~/gallery/steps'
import {inventoryApi} from '~/inventory/api'
import {loadInventory} from '~/inventory/operations/inventory'
import {runningXpBooster} from '~/inventory/state/inventory'

/**
 * The activation goes straight to the api, so the inventory has to be loaded after it for the
 * store to learn of the booster.
 */
const startBooster = step(async ({dispatch}) => {
  await inventoryApi.activateXpBooster({xpBoosterId: 'x1'})
  await dispatch(loadInventory())
})
/**
 * Needs startBooster before it in the row: the `!` takes for granted that a booster is running.
 */
const showBooster = step(({dispatch, getState}) => {
  const activeXpBooster = runningXpBooster(getState())!
  dispatch(showModal(ids.MODAL_XP_BOOSTER_PURCHASE, {activeXpBooster}))
})

/**
 * Labels tell apart the rows that share an id. In 'steered' the 777 gems given to the player are
 * what see('777') looks for. Spreading startBooster adds the flag to a copy and leaves the step
 * itself as it is.
 */
export const rows = [
  row(SCREEN_HOME, 'Maren', reset(SCREEN_HOME)),
  row(SCREEN_HOME, 'newcomer', as('newcomer')),
  row(
    SCREEN_HOME,
    'steered',
    clock({days: 40}),
    player({level: 33, gems: 777}),
    flags({honorEnabled: false}),
    see('777'),
  ),
  row(SCREEN_HOME, 'veteran', as('veteran'), {...startBooster, isReliable: true}),
  row(ids.MODAL_HOME_MORE, 'Maren', press('common_more')),
  row(ids.MODAL_HOME_MORE, 'veteran', as('veteran'), press('common_more')),
  row(ids.MODAL_QUESTION, 'rejoin a game', run(askToRejoin())),
  row(ids.MODAL_VETERAN_BADGE, 'offered', as('veteran'), pressAtHome('home_badge')),
  row(ids.MODAL_FREE_DARK_MODE, 'offered', as('veteran'), pressAtHome('home_owl_hat')),
  row(ids.MODAL_FEEDBACK_VOTING, 'two ideas', pressAtHome('home_vote')),
  row(ids.MODAL_XP_BOOSTER_PURCHASE, 'running', {...startBooster, isReliable: true}, showBooster),
  row(
    SCREEN_HOME,
    'notifications blocked',
    run(notificationPermissionSet({permission: 'blocked'})),
    run(askForNotifications()),
  ),
]
