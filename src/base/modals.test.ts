/*
 * Runs the dialog stack, the spinner and the alerts against a new store, without rendering
 * anything. Tests move between screens by dispatching the whole list of open ones, then read which
 * dialogs are visible or which alert is shown. A dialog is tied to the screen in front when it was
 * opened, so the order of these moves decides what is seen.
 */
import {expect, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {
  KEY_ALERT,
  KEY_OPEN_DIALOGS,
  behindSpinner,
  followScreens,
  frontDialog,
  hideAlert,
  hideAllModals,
  hideModal,
  modalId,
  MODAL_LOADING,
  showAlert,
  showLateAlert,
  showModal,
} from '~/base/modals'
import {accountLeft} from '~/base/store'

const A = modalId('MODAL_A')
const B = modalId<{page: number}>('MODAL_B')
const C = modalId('MODAL_C')
function store() {
  const {dispatch, getState} = createStore()
  return {dispatch, getState, open: () => KEY_OPEN_DIALOGS(getState()).map(data => data.modalId)}
}
/**
 * The last key is the screen in front; a key missing from the list counts as a screen that has
 * gone.
 */
const at = (...keys: string[]) => followScreens(keys.map(key => ({key, name: key})))

test('a dialog is seen while its screen is in front, can be closed meanwhile, and goes with it', () => {
  const {dispatch, open, getState} = store()
  dispatch(at('home'))
  const first = dispatch(showModal(A))
  dispatch(showModal(B, {page: 1}))
  dispatch(at('home', 'shop'))
  expect(open()).toEqual([])
  // The same id may be open on two screens: this one belongs to shop and leaves page 1 on home
  // alone.
  dispatch(showModal(B, {page: 3}))
  dispatch(at('home', 'shop', 'chat'))
  dispatch(hideModal(first))
  dispatch(at('home', 'shop'))
  expect(KEY_OPEN_DIALOGS(getState())).toMatchObject([{page: 3}])
  dispatch(at('home'))
  expect(KEY_OPEN_DIALOGS(getState())).toMatchObject([{page: 1}])
})

test('what is to be read stays in front when a reset replaces its screen', () => {
  const {dispatch, open} = store()
  dispatch(at('home'))
  dispatch(showModal(B, {page: 1}))
  dispatch(at('home', 'lobby'))
  dispatch(showModal(A))
  // Lobby was in front and game was not open before, so A moves over to game. B belonged to the
  // covered home and goes with it.
  dispatch(at('game'))
  expect(open()).toEqual([A])
})

test('a dialog is open once, and is closed by its id', () => {
  const {dispatch, open, getState} = store()
  dispatch(showModal(B, {page: 1}))
  dispatch(showModal(A))
  const newest = dispatch(showModal(B, {page: 2}))
  expect([open(), frontDialog(getState())]).toEqual([[A, B], newest])
  dispatch(hideModal(B))
  expect(open()).toEqual([A])
})

test('whoever opened a dialog hears when it has gone, whatever took it away, and only then', () => {
  // Opening anew counts as a closing because the new data gets its own stack key. Going back to
  // home drops the dialog because home was already open; only a new screen in front would take it
  // over.
  const closings: [string, (dispatch: ReturnType<typeof store>['dispatch']) => void][] = [
    ['itself', dispatch => dispatch(hideModal(A))],
    ['all are closed', dispatch => dispatch(hideAllModals())],
    ['it is opened anew', dispatch => void dispatch(showModal(A))],
    ['its screen has gone', dispatch => dispatch(at('home'))],
  ]
  for (const [reason, close] of closings) {
    const {dispatch} = store()
    dispatch(at('home', 'shop'))
    const onClosed = vi.fn()
    dispatch(showModal(A, {}, {onClosed}))
    dispatch(at('home', 'shop', 'chat'))
    dispatch(at('home', 'shop'))
    expect(onClosed).not.toHaveBeenCalled()
    close(dispatch)
    expect(onClosed, reason).toHaveBeenCalledOnce()
  }
})

test('closing all takes a question along, but no notice that is still unread', () => {
  const {dispatch, open, getState} = store()
  dispatch(showModal(A))
  dispatch(showModal(C))
  dispatch(showAlert({msg: 'Lost the connection'}))
  dispatch(hideAllModals({except: [A]}))
  expect([open(), KEY_ALERT(getState())?.msg]).toEqual([[A], 'Lost the connection'])
  // With handlePositive and no onClosed, this alert counts as a question and is closed too.
  dispatch(showAlert({msg: 'Leave?', handlePositive: vi.fn()}))
  dispatch(hideAllModals())
  expect([open(), KEY_ALERT(getState())]).toEqual([[], undefined])
})

test('the spinner goes when the work has ended, also with a failure and over another screen', async () => {
  const {dispatch, open} = store()
  dispatch(at('home'))
  const work = dispatch(behindSpinner(() => Promise.reject(new Error('no'))))
  dispatch(at('home', 'chat'))
  // The spinner is tied to no screen, so it is seen over chat although the work began on home.
  expect(open()).toEqual([MODAL_LOADING])
  await expect(work).rejects.toThrow('no')
  dispatch(at('home'))
  expect(open()).toEqual([])
})

test('what comes late takes the place of no alert, and what belongs together stands in one', async () => {
  const {dispatch, getState} = store()
  const shown = () => KEY_ALERT(getState())?.msg
  // hideAlert queues the next late alert as a promise callback. Awaiting the promise returned here
  // lets that callback run first.
  const close = () => {
    dispatch(hideAlert())
    return Promise.resolve()
  }
  dispatch(showAlert({msg: 'Leave the game?'}))
  for (const msg of ['Gold is here.', 'Gems are here.', 'Gold is here.']) dispatch(showLateAlert({msg}))
  dispatch(showLateAlert({title: 'Error', msg: 'Not saved.'}))
  expect(shown()).toBe('Leave the game?')
  await close()
  expect(shown()).toBe('Gold is here.\n\nGems are here.')
  // The open alert is itself a late one without a title, so this line joins it instead of waiting
  // behind 'Not saved.'
  dispatch(showLateAlert({msg: 'A hat is here.'}))
  expect(shown()).toContain('Gems are here.\n\nA hat is here.')
  await close()
  expect(shown()).toBe('Not saved.')
  await close()
  expect(shown()).toBeUndefined()

  dispatch(showAlert({msg: 'Leave the game?'}))
  dispatch(showLateAlert({msg: 'Gold is here.'}))
  dispatch(accountLeft())
  await close()
  expect(shown(), 'what concerns the account before').toBeUndefined()
})
