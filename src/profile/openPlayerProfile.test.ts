/*
 * Checks that opening a second profile replaces the first, both in the stack of dialogs and in the
 * deprecated single dialog. Each test starts with its own store.
 */
import {expect, test} from 'vitest'
import {createStore} from '~/base/createStore'
import {KEY_OPEN_DIALOGS, KEY_SINGLE_DIALOG_DEPRECATED, popModalDeprecated, showModalDeprecated} from '~/base/modals'
import {MODAL_PROFILE} from '~/profile/dialogIds'
import {openPlayerProfile} from '~/profile/openPlayerProfile'

test('the newest profile replaces the open one', () => {
  const {dispatch, getState} = createStore()
  dispatch(openPlayerProfile('ada'))
  dispatch(openPlayerProfile('ben'))
  expect(KEY_OPEN_DIALOGS(getState())).toEqual([{modalId: MODAL_PROFILE, playerId: 'ben'}])
})

// A single pop has to reach 'Members'. If the second profile were put on top of the first, that
// pop would bring back 'ada' instead.
test('closing the second profile returns to the single dialog from which the first was opened', () => {
  const {dispatch, getState} = createStore()
  dispatch(showModalDeprecated({title: 'Members'}))
  dispatch(openPlayerProfile('ada'))
  dispatch(openPlayerProfile('ben'))
  expect(KEY_SINGLE_DIALOG_DEPRECATED(getState())).toMatchObject({playerId: 'ben'})
  dispatch(popModalDeprecated())
  expect(KEY_SINGLE_DIALOG_DEPRECATED(getState())).toMatchObject({title: 'Members'})
})
