/*
 * Tests `keepInTouch` on a fake clock, with app states sent through the fake platform and resets
 * only recorded. Before each test a named player stands in the shop and a new watch begins;
 * afterwards it is stopped. The store is shared by the tests, so the player is set anew each time.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {HOUR} from '~/base/durations'
import {keepInTouch} from '~/app/presence'
import {config} from '~/base/config'
import {ConnectionError} from '~/base/errors'
import {NavigationService} from '~/base/navigation'
import {createStore} from '~/base/createStore'
import {inTurn} from '~/base/resend'
import {SCREEN_GDPR, SCREEN_HOME, SCREEN_PLAYER_SCHEDULED_FOR_DELETION, SCREEN_SHOP} from '~/base/screenIds'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {Player} from '~/core/records/player'
import {ownPlayerSet} from '~/core/state/ownPlayer'
import {friendApi} from '~/friends/api'
import {happen} from '~/platform/fake/current'

const BEAT = config.playerOnlineHeartBeatInSeconds * 1000
const reset = vi.spyOn(NavigationService, 'reset').mockResolvedValue()
const go = (...states: readonly string[]) => {
  for (const state of states) happen('device.onAppState', state)
}
/** How often the player was marked online; each request takes a second. */
const marked = vi
  .spyOn(friendApi, 'markAsOnline')
  .mockImplementation(() => new Promise((_, reject) => setTimeout(reject, 1000, new ConnectionError())))
/**
 * A navigator with a single open screen, enough for the code under test to ask where the player
 * is.
 */
const show = (name: string) =>
  NavigationService.setTopLevelNavigator({
    getRootState: () => ({index: 0, routes: [{key: name, name}]}),
    resetRoot() {},
  })
const PLAYER = new Player({id: 'me', username: 'Rowan'})
const {dispatch} = createStore()
let stop: () => void

beforeEach(() => {
  vi.useFakeTimers()
  marked.mockClear()
  reset.mockClear()
  show(SCREEN_SHOP)
  dispatch(ownPlayerSet({player: PLAYER}))
  stop = keepInTouch(dispatch)
})
afterEach(() => {
  // Stopped while the fake clock is still in place, as the pending timer belongs to it. A watch
  // left running would also answer the app states of the next test.
  stop()
  vi.useRealTimers()
})

test('the player is marked online again and again, by one chain however often the app is left and entered', async () => {
  // A round is one second of request and then the pause. Beats start at 0, after one round and
  // after two, which makes three. Every request fails, so this also shows that a failure does not
  // break the chain.
  await vi.advanceTimersByTimeAsync(2 * (BEAT + 1000))
  expect(marked).toHaveBeenCalledTimes(3)
  // Each return to `active` marks the player at once, which makes five. Only the newest chain adds
  // a sixth a round later; if the two older ones went on as well, there would be eight.
  go('inactive', 'active', 'inactive', 'active')
  await vi.advanceTimersByTimeAsync(BEAT + 1000)
  expect(marked).toHaveBeenCalledTimes(6)
  go('inactive', 'background')
  await vi.advanceTimersByTimeAsync(5 * BEAT)
  expect(marked).toHaveBeenCalledTimes(6)
})

test('after an hour away the player comes back to the home screen, whatever states lie between', async () => {
  const music = [vi.spyOn(SoundEffectsManager, 'pauseMusic'), vi.spyOn(SoundEffectsManager, 'resumeMusic')]
  // The hour spent `inactive` does not count, because `background` sets the time of leaving again.
  // So one millisecond less than an hour after that still keeps the player in place.
  for (const away of [HOUR - 1, HOUR]) {
    go('inactive')
    await vi.advanceTimersByTimeAsync(HOUR)
    go('background')
    await vi.advanceTimersByTimeAsync(away)
    go('inactive', 'active')
    expect(reset.mock.calls).toEqual(away === HOUR ? [[SCREEN_HOME]] : [])
  }
  // Each of the two rounds pauses twice, at `inactive` and at `background`, and resumes once.
  expect(music.map(({mock}) => mock.calls.length)).toEqual([4, 2])
})

// The player in the last row has a name, so there only the open screen can prevent the reset.
test.each([
  ['nobody is signed in', SCREEN_GDPR, undefined],
  ['the player has no name yet', SCREEN_SHOP, new Player({id: 'me'})],
  ['the account is about to be deleted', SCREEN_PLAYER_SCHEDULED_FOR_DELETION, PLAYER],
])('after an hour away nobody is sent home while %s', async (_, screen, player) => {
  show(screen)
  dispatch(ownPlayerSet({player}))
  go('background')
  await vi.advanceTimersByTimeAsync(HOUR)
  go('active')
  expect(reset).not.toHaveBeenCalled()
})

test('a save that waits for another is sent when the app is left, and only once', async () => {
  const turns = inTurn()
  const request = vi.fn(async () => {})
  // This turn never ends, so the next one cannot start by itself: its single call must come from
  // leaving the app.
  void turns(() => new Promise(() => {}))
  void turns(request, request)
  happen('device.onVisible', false)
  happen('device.onVisible', false)
  expect(request).toHaveBeenCalledTimes(1)
})
