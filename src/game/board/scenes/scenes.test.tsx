/*
 * Renders the board's scenes against a real store and drives them with dispatched actions and a
 * fake clock. Every test starts from the same moment, a doctor in the second night, so effects
 * given to 'p0' on day 2 concern the own player. Times are stepped to the edges of the scenes'
 * delays, which ties these tests to the durations in the components.
 */
import {act, cleanup, fireEvent, render, screen} from '@testing-library/react'
import type {ReactNode} from 'react'
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {Provider} from '~/base/react'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import type {Action} from '~/base/store'
import {BoardMarks} from '~/game/board/scenes/BoardMarks'
import {AsleepActive, NewMoonActive, RainmakerRain} from '~/game/board/scenes/boardScenes'
import {newspaperOf} from '~/game/board/scenes/newspaper'
import {ReceivedOverlay} from '~/game/board/scenes/ReceivedOverlay'
import * as effects from '~/game/state/effects'
import {giveRoleRules} from '~/game/state/roleRules'
import {gameRejoined} from '~/game/state/status'
import {loverPlayerIdsSet} from '~/game/state/teams'
import {roleHintIds} from '~/intros/ids'
import {introsSet} from '~/intros/state'
import {settingsSet} from '~/settings/state'
import {SOUNDS} from '~assets/out/sounds'
import {gameMoment} from '../../../../tests/gameMoment'

let store: ReturnType<typeof createStore>
const show = (children: ReactNode) => render(<Provider store={store}>{children}</Provider>)
/**
 * The `void` makes the callback return nothing, which keeps `act` synchronous; the render is done
 * when this returns.
 */
const happens = (action: Action) => act(() => void store.dispatch(action))
const wait = (ms: number) => act(() => void vi.advanceTimersByTime(ms))
const isShown = (text: string) => !!screen.queryByText(text)

beforeEach(() => {
  // Comes before the store and the rendering, so timers they start are on the fake clock.
  vi.useFakeTimers()
  store = createStore()
  store.dispatch(gameMoment({role: 'doctor', phase: 'night', day: 2}))
})
afterEach(() => {
  // Unmounts while the fake clock is still in place, so the components' cleanups clear the timers
  // they set.
  cleanup()
  vi.useRealTimers()
  vi.restoreAllMocks()
})

test('a mark shrinks and offers its hint until that is off; one that closes the board keeps its reason', () => {
  store.dispatch(settingsSet({settings: {showRoleHints: true} as never}))
  store.dispatch(introsSet({intros: {[roleHintIds.BUTCHER_FED_HINT]: true}}))
  show(<BoardMarks rowNumber={4} />)
  happens(effects.dayEffectsSet({butcherFeeding: 2}))
  wait(5000)
  expect([isShown('Well fed'), !!screen.queryByText(/too full/)]).toEqual([true, false])
  expect(screen.queryByLabelText('Well fed')).not.toBeNull()
  // Clearing the intros takes the hint away, and the shrunken mark loses its label with it.
  happens(introsSet({intros: {}}))
  expect(screen.queryByLabelText('Well fed')).toBeNull()

  happens(effects.playerEffectsSet({corrupted: [{playerId: 'p0', day: 2}]}))
  wait(5000)
  expect(screen.queryByText(/The corruptor got you/)).not.toBeNull()
})

test.each([
  [16, 2, -1, '4x4_row_2'],
  [9, 1, 3, '3x3_column_3'],
  [9, 1, 4, undefined],
  [16, 5, -1, '5x5_row_5'],
  [12, 1, -1, undefined],
  [16, -1, -1, undefined],
])('the newspaper for %i seats, row %i and column %i', (seats, row, column, name) => {
  expect(newspaperOf(seats, row, column)?.image).toBe(name && `icon_journalist_newspaper_${name}`)
})

test('sleep is heard after two seconds and fades out; the new moon takes one tap', () => {
  const playEffect = vi.spyOn(SoundEffectsManager, 'playEffect')
  show([<AsleepActive key="asleep" />, <NewMoonActive key="moon" />])
  happens(effects.playerEffectsSet({asleep: [{playerId: 'p0', day: 2}]}))
  // One millisecond short of the sound's delay; the next step reaches it exactly.
  wait(1999)
  expect(playEffect).not.toHaveBeenCalled()
  wait(1)
  expect(playEffect).toHaveBeenCalledExactlyOnceWith(SOUNDS.ASLEEP)
  // The caption is still there right after the effect ends, because the scene stays mounted for
  // its one-second fade.
  happens(effects.playerEffectsSet({asleep: []}))
  expect(isShown('A nightmare holds you')).toBe(true)
  wait(1000)
  expect(isShown('A nightmare holds you')).toBe(false)

  happens(effects.dayEffectsSet({newMoon: 2}))
  fireEvent.click(screen.getByLabelText('New moon: show the players'))
  expect(screen.queryByLabelText('New moon: show the players')).toBeNull()
  expect(screen.queryByTestId('new-moon')).not.toBeNull()
})

test('each new rain falls once', () => {
  giveRoleRules({latestShower: effects.KEY_STORM_WOLF_CLEARED_TIMESTAMP})
  // Set before rendering, so this shower counts as known at mount. The first check in the loop
  // shows that it does not fall.
  happens(effects.dayEffectsSet({stormWolfTimestamp: 1}))
  show(<RainmakerRain />)
  for (const timestamp of [2, 3]) {
    expect(screen.queryByTestId('rain')).toBeNull()
    happens(effects.dayEffectsSet({stormWolfTimestamp: timestamp}))
    expect(screen.queryByTestId('rain')).not.toBeNull()
    // The full length of a rain, 2050 + 500 ms, so the next round starts with none on the board.
    wait(2550)
  }
})

test('what is restored within two seconds of a rejoin is never announced', () => {
  show(<ReceivedOverlay />)
  happens(gameRejoined())
  happens(loverPlayerIdsSet({playerIds: ['p0', 'p4']}))
  wait(2000)
  expect(screen.queryByTestId('news')).toBeNull()
  // The first news after the quiet time is the double vote, which also shows that the restored
  // lovers were not left waiting in the queue.
  happens(effects.dayEffectsSet({shadowWolfDoubleVotes: 2}))
  expect(screen.getByTestId('news').textContent).toBe('Votes count twice, in the dark')
})
