import {expect, test} from 'vitest'
import {createStore} from '~/base/createStore'
import {modalActionCreators, modalSelectors} from '~/base/modals'
import {MODAL_PROFILE} from '~/profile/dialogIds'
import {openPlayerProfile} from '~/profile/openPlayerProfile'

test('the newest profile replaces the open one', () => {
  const {dispatch, getState} = createStore()
  dispatch(openPlayerProfile('ada'))
  dispatch(openPlayerProfile('ben'))
  expect(modalSelectors.visibleModalsData(getState())).toEqual([{modalId: MODAL_PROFILE, playerId: 'ben'}])
})

test('closing the second profile returns to the single dialog from which the first was opened', () => {
  const {dispatch, getState} = createStore()
  dispatch(modalActionCreators.showModalDeprecated({title: 'Members'}))
  dispatch(openPlayerProfile('ada'))
  dispatch(openPlayerProfile('ben'))
  expect(modalSelectors.modalDataDeprecated(getState())).toMatchObject({playerId: 'ben'})
  dispatch(modalActionCreators.popModalDeprecated())
  expect(modalSelectors.modalDataDeprecated(getState())).toMatchObject({title: 'Members'})
})
