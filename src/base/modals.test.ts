import {expect, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {
  KEY_ALERT,
  KEY_OPEN_DIALOGS,
  backupModalStackAndHideAll,
  behindSpinner,
  clearBackupModalStack,
  frontDialog,
  hideAllModals,
  hideModal,
  modalId,
  MODAL_LOADING,
  restoreBackupModalStack,
  showAlert,
  showModal,
  updateModalData,
} from '~/base/modals'

const A = modalId('MODAL_A')
const B = modalId<{page: number}>('MODAL_B')
const C = modalId('MODAL_C')
function store() {
  const {dispatch, getState} = createStore()
  return {dispatch, getState, open: () => KEY_OPEN_DIALOGS(getState()).map(data => data.modalId)}
}

test('dialogs lie on each other, each is closed by its own data, and a pushed screen puts them aside', () => {
  const {dispatch, open, getState} = store()
  const first = dispatch(showModal(A))
  const second = dispatch(showModal(B, {page: 1}))
  dispatch(showModal(C))
  dispatch(hideModal(first))
  expect(open()).toEqual([B, C])
  dispatch(updateModalData({...second, page: 2} as typeof second))
  expect(KEY_OPEN_DIALOGS(getState())[0]).toMatchObject({page: 2})
  dispatch(backupModalStackAndHideAll())
  const before = getState()
  dispatch(hideModal(second))
  expect([open(), getState()]).toEqual([[], before])
  dispatch(showModal(A))
  dispatch(restoreBackupModalStack())
  expect(open()).toEqual([B, C])
  dispatch(hideModal(second))
  expect(open()).toEqual([C])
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
  const closings: [string, (dispatch: ReturnType<typeof store>['dispatch']) => void][] = [
    ['itself', dispatch => dispatch(hideModal(A))],
    ['all are closed', dispatch => dispatch(hideAllModals())],
    ['it is opened anew', dispatch => void dispatch(showModal(A))],
    ['its screen has gone', dispatch => [backupModalStackAndHideAll(), clearBackupModalStack()].forEach(dispatch)],
  ]
  for (const [reason, close] of closings) {
    const {dispatch} = store()
    const onClosed = vi.fn()
    const data = dispatch(showModal(A, {}, {onClosed}))
    dispatch(updateModalData({...data, title: 'New'}))
    dispatch(backupModalStackAndHideAll())
    dispatch(restoreBackupModalStack())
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
  dispatch(showAlert({msg: 'Leave?', handlePositive: vi.fn()}))
  dispatch(hideAllModals())
  expect([open(), KEY_ALERT(getState())]).toEqual([[], undefined])
})

test('the spinner goes when the work has ended, also with a failure', async () => {
  const {dispatch, open} = store()
  const work = dispatch(behindSpinner(() => Promise.reject(new Error('no'))))
  expect(open()).toEqual([MODAL_LOADING])
  await expect(work).rejects.toThrow('no')
  expect(open()).toEqual([])
})
