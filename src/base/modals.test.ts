import {expect, test} from 'vitest'
import {modalActionCreators as modal, modalId, modalSelectors} from '~/base/modals'
import {rootReducer, type Action, type Dispatch, type RootState} from '~/base/store'

const A = modalId.both('MODAL_A')
const B = modalId.both<{page: number}>('MODAL_B')
function store() {
  let state: RootState = {}
  const dispatch = ((given: Action | Function) =>
    typeof given === 'function'
      ? given(dispatch, () => state)
      : ((state = rootReducer(state, given)), given)) as Dispatch
  const visible = () => modalSelectors.visibleModalsData(state).map(data => data.modalId)
  return {dispatch, visible, legacy: () => modalSelectors.modalDataDeprecated(state)?.modalId, get: () => state}
}

test('dialogs lie on each other, each is closed by its own record, and a pushed screen puts them aside', () => {
  const {dispatch, visible, get} = store()
  const first = dispatch(modal.showModal(A))
  const second = dispatch(modal.showModal(B, {page: 1}))
  dispatch(modal.showModal(A))
  dispatch(modal.hideModal(first))
  expect(visible()).toEqual([B, A])
  dispatch(modal.updateModalData({...second, page: 2} as typeof second))
  expect(modalSelectors.visibleModalsData(get())[0]).toMatchObject({page: 2})
  dispatch(modal.backupModalStackAndHideAll())
  const before = get()
  dispatch(modal.hideModal(second))
  expect([visible(), get()]).toEqual([[], before])
  dispatch(modal.showModal(A))
  dispatch(modal.restoreBackupModalStack())
  expect(visible()).toEqual([B, A])
})

test('the older dialog remembers one step back', () => {
  const {dispatch, legacy, get} = store()
  const show = (modalId: typeof A) => dispatch(modal.showModalDeprecated({modalId}))
  show(A)
  show(B as never)
  dispatch(modal.popModalDeprecated())
  expect(legacy()).toBe(A)
  dispatch(modal.popModalDeprecated())
  expect(legacy()).toBeUndefined()
  show(A)
  show(A)
  dispatch(modal.popModalDeprecated())
  expect(legacy()).toBeUndefined()
  show(A)
  dispatch(modal.hideModalWithIdDeprecated(B))
  expect(legacy()).toBe(A)
  dispatch(modal.hideModalWithIdDeprecated(A))
  const empty = get()
  dispatch(modal.hideModalDeprecated())
  expect([legacy(), get()]).toEqual([undefined, empty])
})
