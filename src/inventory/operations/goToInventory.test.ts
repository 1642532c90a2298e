/*
 * Checks which screen the player lands on after items from a chest are shown: with the inventory
 * right below the chest, with none open, and with one beneath a lobby. Each case lays out its
 * screens, lets the one shared store follow them and runs the same operation.
 */
import {expect, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {followScreens, KEY_DIALOGS, modalId, showModal} from '~/base/modals'
import {SCREEN_HOME, SCREEN_INVENTORY, SCREEN_LOBBY, SCREEN_LOOTBOX} from '~/base/screenIds'
import {showReceivedItems} from '~/inventory/operations/rewards'
import {openScreens} from '../../../tests/screens'

test('from a chest that was opened over the inventory, the player goes back to it, where no dialog is in the way', async () => {
  const {dispatch, getState} = createStore()
  const show = () => dispatch(showReceivedItems([{emojiId: 'e00'}]))
  dispatch(followScreens(openScreens(SCREEN_HOME, SCREEN_INVENTORY).routes()))
  // Opened while the inventory is on top, because `goToInventory` closes only dialogs that were
  // opened on the screen it returns to.
  dispatch(showModal(modalId('MODAL_OFFER')))
  const overInventory = openScreens(SCREEN_HOME, SCREEN_INVENTORY, SCREEN_LOOTBOX)
  dispatch(followScreens(overInventory.routes()))
  show()
  expect([overInventory.names(), KEY_DIALOGS(getState())]).toEqual([[SCREEN_HOME, SCREEN_INVENTORY], []])

  const atHome = openScreens(SCREEN_HOME, SCREEN_LOOTBOX)
  dispatch(followScreens(atHome.routes()))
  show()
  await vi.waitFor(() => expect(atHome.names()).toEqual([SCREEN_HOME, SCREEN_LOOTBOX, SCREEN_INVENTORY]))

  const inLobby = openScreens(SCREEN_INVENTORY, SCREEN_LOBBY, SCREEN_LOOTBOX)
  dispatch(followScreens(inLobby.routes()))
  show()
  await vi.waitFor(() => expect(inLobby.names().slice(1)).toEqual([SCREEN_LOBBY, SCREEN_LOOTBOX, SCREEN_INVENTORY]))
})
