/*
 * Runs the alert screen, the window notices, the Firefox notice and the reward preview against a
 * store of their own, with a fake in place of the device. `around` puts a view under that store,
 * and `pass` moves the fake clock inside act, so that React has settled before the next check.
 * Events go in through dispatch, clicks or the fake device, and results are read from the store or
 * the screen.
 */
import {act, fireEvent, render, screen} from '@testing-library/react'
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {Provider} from '~/base/react'
import {AlertModalDispatcherScreen} from '~/app/dialogs/AlertModalDispatcherScreen'
import {DeviceNotices, firefoxWarned} from '~/app/dialogs/DeviceNotices'
import {FirefoxFingerprintingModal} from '~/app/dialogs/noticeDialogs'
import {MODAL_FIREFOX_FINGERPRINTING, MODAL_WINDOW_SIZE_CHANGE} from '~/app/dialogIds'
import {RewardPreviewModal} from '~/app/dialogs/RewardPreviewModal'
import {createStore, type Store} from '~/base/createStore'
import {
  KEY_ALERT,
  KEY_OPEN_DIALOGS,
  KEY_REWARD_PREVIEW,
  hideAlert,
  hideModal,
  showModal,
  showRewardPreviewModal,
} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {called, happen, size} from '~/platform/fake/current'
import {StackDialogs} from '~/ui/dialog/context'
import {gameMoment} from '../../../tests/gameMoment'

/**
 * vi.mock is lifted above the imports, so the object its factory uses is lifted as well.
 */
const screens = vi.hoisted(() => ({inFront: true}))
vi.mock('@react-navigation/native', () => ({useIsFocused: () => screens.inFront}))

let store: Store
const around = (view: React.ReactNode) => <Provider store={store}>{view}</Provider>
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))
beforeEach(() => {
  store = createStore()
  vi.useFakeTimers()
})
// Spies get their own methods back here, but screens.inFront is not reset: a test that sets it to
// false has to set it to true again, as the first one does.
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

test('the screen that brings an alert leaves after a second, or as soon as it is in front again, and tells it once', async () => {
  // Follows the same flag as useIsFocused, so that both ways of asking give the same answer.
  vi.spyOn(NavigationService, 'isScreenInForeground').mockImplementation(() => screens.inFront)
  const back = vi.spyOn(NavigationService, 'back').mockImplementation(() => {})
  const shown = () => around(<AlertModalDispatcherScreen route={route} />)
  const route = {params: {msg: 'Slow down'}}
  const {rerender} = render(shown())
  expect(KEY_ALERT(store.getState())).toEqual({msg: 'Slow down'})
  store.dispatch(hideAlert())
  // Half of the second passes in front; the 5000 ms behind another screen must not lead back
  // either.
  await pass(500)
  screens.inFront = false
  rerender(shown())
  await pass(5000)
  expect(back).not.toHaveBeenCalled()
  screens.inFront = true
  rerender(shown())
  await pass(0)
  expect([back.mock.calls.length, KEY_ALERT(store.getState())]).toEqual([1, undefined])
})

test('a new layout is offered once the window has come to rest on the other side of the border: once, and not in a game', async () => {
  render(around(<DeviceNotices />))
  const resize = async (width: number, height: number, ms: number) => {
    Object.assign(size, {width, height})
    happen('device.onWindowResize')
    await pass(ms)
  }
  // modalId is dropped, so what is compared is the number of offers and the data of each.
  const offered = () => KEY_OPEN_DIALOGS(store.getState()).map(({modalId: _, ...data}) => data)
  // 900 ms on the wide side is too short to count as rest. Later 1300 and 1440 lie on the same
  // side, and after 1000 ms at 1440 there is one offer; 1500 adds no second one.
  await resize(1440, 900, 900)
  await resize(390, 844, 2000)
  expect(offered()).toEqual([])
  await resize(1300, 900, 900)
  await resize(1440, 900, 1000)
  await resize(1500, 900, 1000)
  expect(offered()).toEqual([{fromSmall: true, toSmall: false}])
  // With the old shape back there is nothing to ask, whether the offer is still open or was declined.
  await resize(390, 844, 1000)
  expect(offered()).toEqual([])
  await resize(1440, 900, 1000)
  store.dispatch(hideModal(MODAL_WINDOW_SIZE_CHANGE))
  await resize(390, 844, 1000)
  expect(offered()).toEqual([])

  // The same step from 390 to 1440 brought an offer above, so only the game can be what holds it
  // back.
  store.dispatch(gameMoment())
  await resize(1440, 900, 1000)
  expect(offered()).toEqual([])
})

test('the notice for Firefox: its link leaves it open, a tap beside it counts as understood', async () => {
  store.dispatch(showModal(MODAL_FIREFOX_FINGERPRINTING))
  render(around(<StackDialogs render={() => <FirefoxFingerprintingModal />} />))
  fireEvent.click(screen.getByRole('link'))
  expect([called('device.open').length, screen.queryByRole('dialog')]).toEqual([1, expect.anything()])
  fireEvent.click(screen.getByTestId('dialog-background'))
  // Lets the awaited write of the flag finish, since the dialog closes only after it.
  await pass(0)
  expect([await firefoxWarned.get(), screen.queryByRole('dialog')]).toEqual([true, null])
})

test('a reward is shown by its kind, also one that is new or not in the catalogue', async () => {
  render(around(<RewardPreviewModal />))
  // Each line holds a reward, its heading and its number of buttons. The rewards are dispatched
  // one over the other without closing, so the preview has to follow the store.
  for (const [reward, title, buttons] of [
    [{type: 'GOLD', amount: 1500}, 'Gold', 1],
    [{type: 'AVATAR_ITEM', avatarItemId: 'gone'}, 'A surprise', 3],
    [{type: 'MOON_DUST'}, 'A surprise', 1],
  ] as const) {
    await act(async () => {
      store.dispatch(showRewardPreviewModal(reward))
    })
    expect([screen.getByRole('heading').textContent, screen.getAllByRole('button').length]).toEqual([title, buttons])
  }
  await act(async () => {
    store.dispatch(showRewardPreviewModal({type: 'ROLE_CARD_ABILITY_EXCHANGE_VOUCHER'}))
  })
  fireEvent.click(screen.getByRole('button', {name: 'What is this?'}))
  await pass(0)
  // The explanation takes the place of the preview: the reward is gone from the store and an alert
  // is there instead.
  expect([KEY_REWARD_PREVIEW(store.getState()), KEY_ALERT(store.getState())?.title]).toEqual([
    undefined,
    'Ability voucher',
  ])
})
