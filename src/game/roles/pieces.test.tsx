/** What the roles put on the game screen, as a player uses it. */
import {act, cleanup, fireEvent, render, screen} from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import {Profiler, type ReactNode} from 'react'
import {createStore} from '~/base/createStore'
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {Provider} from '~/base/react'
import {frontDialog, KEY_ALERT} from '~/base/modals'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {strings} from '~/base/texts/strings'
import {ControlBarItemCommon} from '~/game/controls/ControlBarItemCommon'
import {GameNightControlContainer} from '~/game/controls/night/GameNightControlContainer'
import {nextGame} from '~/game/connection/currentGame'
import {receive} from '~/game/connection/receive'
import {connection} from '~/game/connection/socket'
import '~/game/events/all'
import {growl} from '~/game/roles/alphaWerewolf/state'
import {meteorShower} from '~/game/roles/astronomer/state'
import {poison} from '~/game/roles/candyWolf/state'
import {Announcement} from '~/game/roles/kit/Announcement'
import {eventCounter} from '~/game/roles/kit/events'
import {ExplainedIcon} from '~/game/roles/kit/SeatIcon'
import {RoleControlItems, RoleDialogs, RoleSeatOverlays} from '~/game/roles/pieces'
import {gift} from '~/game/roles/santa/state'
import {giveCard} from '~/game/roles/fortuneTeller/state'
import {seerCheck} from '~/game/roles/seer/state'
import {boardSlots, controlSlots} from '~/game/roles/shown'
import {entrancingMode} from '~/game/roles/siren/state'
import {stacked} from '~/game/screen/layers'
import {dayEffectsSet} from '~/game/state/effects'
import {phaseChanged} from '~/game/state/phase'
import {backupRestoreTimestampSet, gameStatusSet, roleImageSourcesSet} from '~/game/state/status'
import {initIntros, setShowHint} from '~/intros/operations'
import {roleHintIds} from '~/intros/ids'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'
import {settingsSet} from '~/settings/state'
import {SOUNDS} from '~assets/out/sounds'
import {gameMoment} from '../../../tests/gameMoment'

// No command leaves the test, and each one counts as sent, so what follows a tap comes from local
// state or from an event the test tells.
vi.mock('~/game/send', () => ({send: () => true}))

let store: ReturnType<typeof createStore>
/**
 * Indexes of the seats rendered since a test last emptied the list.
 */
let drawn: string[]
/**
 * Wrapped in act, so React has applied the update before the test reads the page.
 */
const tell = (event: string, payload: object = {}) => act(() => receive(store, event, JSON.stringify(payload)))
const show = (children: ReactNode) => render(<Provider store={store}>{children}</Provider>)
/**
 * Sixteen seats, p0 to p15. Each has its own Profiler, so a render can be traced to a single seat.
 */
const Seats = () =>
  Array.from({length: 16}, (_, index) => (
    <Profiler key={index} id={`${index}`} onRender={id => drawn.push(id)}>
      <RoleSeatOverlays index={index} playerId={`p${index}`} />
    </Profiler>
  ))
/**
 * Seat 2 is a known jailer and seat 9 is dead; several tests count on both.
 */
const play = (role: string) =>
  store.dispatch(gameMoment({role, phase: 'night', players: {2: {role: 'jailer'}, 9: {isAlive: false}}}))
beforeEach(() => {
  nextGame()
  store = createStore()
  drawn = []
})
// Also restores real timers and spies when a test fails before reaching its own restore calls.
afterEach(() => {
  vi.restoreAllMocks()
  cleanup()
  vi.useRealTimers()
})

test('the doctor taps a seat; only the seats that change are drawn again', async () => {
  play('doctor')
  show(
    <>
      <Seats />
      <GameNightControlContainer />
    </>,
  )
  const seatButtons = () => screen.queryAllByRole('button', {name: /Player/})
  // Of the 16 seats, the doctor's own (p0) and that of the dead p9 cannot be tapped, which leaves
  // 14.
  expect(seatButtons()).toHaveLength(14)
  // Mounting has drawn all the seats, so the list is emptied to count later renders alone.
  drawn = []
  tell('werewolves-chat-line', {msg: 'Whom tonight?', authorId: 'p3'})
  tell('game-votes', {votings: {werewolves: {p3: ['p4']}}})
  // The chat line and the wolves' vote change the store but nothing a seat shows. A seat piece
  // whose query returned a fresh value on every change would be caught here.
  expect(drawn).toEqual([])
  await userEvent.click(screen.getByRole('button', {name: 'Protect 8 Player7'}))
  // One tap may render its seat more than once, so the set compares which seats were drawn and not
  // how often.
  expect([...new Set(drawn)]).toEqual(['7'])
  expect(screen.getByText(/^8 Player7 is safe/)).toBeTruthy()
  // By day the mark stays, and every tap belongs to the vote.
  act(() => {
    store.dispatch(phaseChanged({phase: 'day-voting', day: 1}))
  })
  expect(seatButtons()).toEqual([])
})

// Where present, arm is an action dispatched before each of the two taps, and first is the sound
// expected for the first tap in place of the usual one.
test.each([
  {role: 'ferryman', state: {abilityUses: 2, day: 2}, seat: /8 Player7/},
  {role: 'medium', state: {revives: 1}, seat: /10 Player9/},
  {role: 'candy-wolf', state: {abilityUses: 2}, seat: /8 Player7/, arm: poison.press()},
  {role: 'astronomer', state: {meteorShowerCount: 1}, seat: /8 Player7/, arm: meteorShower.press()},
  {role: 'baker', state: {}, seat: /8 Player7/},
  {
    role: 'siren',
    state: {enchantedPlayerIds: ['p4'], selectedDay: 1},
    seat: /8 Player7/,
    arm: entrancingMode.set(true),
    first: SOUNDS.SIREN_HARP,
  },
])('the $role hears each tap once, also one that takes the choice back', async ({role, state, seat, arm, first}) => {
  // Fakes the date alone. With all timers faked, the awaited user events could wait for ever on a
  // timer that nobody advances.
  vi.useFakeTimers({toFake: ['Date']})
  const playEffect = vi.spyOn(SoundEffectsManager, 'playEffect')
  store.dispatch(
    featureFlagsSet({
      featureFlags: new FeatureFlags({season43RoleQOLRoles: ['medium'], season41RoleQOLRoles: ['siren']}),
    }),
  )
  // Replaces the usual dead seat with a dead seer, which gives the medium someone to revive.
  store.dispatch(gameMoment({role, phase: 'night', day: 2, players: {9: {role: 'seer', isAlive: false}}}))
  tell(`${role}-state`, state)
  show(<Seats />)
  for (let taps = 0; taps < 2; taps++) {
    if (arm) act(() => void store.dispatch(arm))
    await userEvent.click(screen.getByRole('button', {name: seat}))
    // Moves the clock on by a second, so the second tap is not taken for the other half of a
    // double tap.
    vi.setSystemTime(Date.now() + 1000)
  }
  // Comparing the whole call list also catches a tap that sounds twice, once from the seat and
  // once from the ability.
  expect(playEffect.mock.calls).toEqual([[first ?? SOUNDS.TAP], [SOUNDS.TAP]])
  playEffect.mockRestore()
})

test('the seer sees the own icon of a role when role icons are switched off', () => {
  play('seer')
  store.dispatch(roleImageSourcesSet({roleImageSources: {jailer: {uri: 'https://icons.example/cat.png'}}}))
  // The result event carries a role but no player, so the seat looked at has to be set first for
  // the icon to land on p2.
  store.dispatch(seerCheck.targetSelected({playerId: 'p2'}))
  tell('seer-result', {roleId: 'jailer'})
  const {container} = show(<Seats />)
  const showsIcon = [true, false].map(cosmeticsShowRoleIcons => {
    // The cast lets a test set one setting without building the complete settings object.
    act(() => void store.dispatch(settingsSet({settings: {cosmeticsShowRoleIcons} as never})))
    return container.innerHTML.includes('cat.png')
  })
  // The custom jailer picture is there while role icons are on and gone once they are off.
  expect(showsIcon).toEqual([true, false])
})

test('the growl’s dialog closes when its last reader has died', () => {
  store.dispatch(featureFlagsSet({featureFlags: new FeatureFlags({alphaBuffActive: true})}))
  // Seat 3 holds the one other werewolf, so this player is the growl's last possible reader.
  store.dispatch(gameMoment({role: 'alpha-werewolf', phase: 'day-discussion', players: {3: {role: 'werewolf'}}}))
  show(<RoleDialogs />)
  act(() => void store.dispatch(growl.press()))
  // Proves that the dialog was open, without which its absence after the death would mean nothing.
  expect(screen.getByRole('textbox')).toBeTruthy()
  tell('game-victims', {victims: [{targetPlayerId: 'p3', cause: 'GUNNER'}]})
  expect(screen.queryByRole('textbox')).toBeNull()
})

test('the older rules allow one growl a day, however late the answer comes', () => {
  store.dispatch(featureFlagsSet({featureFlags: new FeatureFlags({alphaBuffActive: false})}))
  store.dispatch(gameMoment({role: 'alpha-werewolf', phase: 'day-discussion', players: {3: {role: 'werewolf'}}}))
  tell('alpha-werewolf-state', {canGrowl: true})
  // Makes the connection report itself as open, since no socket exists in the test.
  vi.spyOn(connection, 'isConnected').mockReturnValue(true)
  show(<RoleDialogs />)
  act(() => void store.dispatch(growl.press()))
  fireEvent.change(screen.getByRole('textbox'), {target: {value: 'Bite 5'}})
  // Read before sending, to show that the server's canGrowl had enabled the button.
  const before = growl.isEnabled(store.getState())
  fireEvent.click(screen.getByRole('button', {name: strings.common_send_message}))
  // No answer has come since the click, so the button must have been disabled and the dialog
  // closed locally.
  expect([before, growl.isEnabled(store.getState()), screen.queryByRole('textbox')]).toEqual([true, false, null])
})

test('a mark on a seat explains itself until nightfall, and leaves the tap to the vote when role hints are off', async () => {
  // The stored hints have to be loaded before a mark can decide whether it explains itself.
  await store.dispatch(initIntros())
  play('guardian-wolf')
  store.dispatch(phaseChanged({phase: 'day-voting', day: 1}))
  tell('guardian-wolf-state', {targetPlayerId: 'p3', protectCount: 1, day: 1})
  const {container} = show(<Seats />)
  const setHints = (showRoleHints: boolean) =>
    act(() => void store.dispatch(settingsSet({settings: {showRoleHints} as never})))
  setHints(true)
  // getByRole throws unless there is exactly one match, so this also checks that by day the mark
  // on p3 is the only button among the seats.
  fireEvent.click(screen.getByRole('button'))
  const isExplained = () => frontDialog(store.getState())?.hintId === roleHintIds.GUARDIAN_WOLF_PROTECT_USED_HINT
  // Kept now, because nightfall is expected to close the dialog.
  const byDay = isExplained()
  setHints(false)
  // With hints off, the mark must offer no button at all, or it would catch the tap meant for the
  // vote.
  expect([byDay, container.querySelectorAll('[role=button]').length]).toEqual([true, 0])
  tell('game-night-started', {day: 2})
  expect(isExplained()).toBe(false)
})

test("the elixir's mark goes when the witch dies", async () => {
  play('witch')
  const {container} = show(<Seats />)
  await userEvent.click(screen.getByRole('button', {name: 'Protect 8 Player7'}))
  act(() => void store.dispatch(gameMoment({role: 'witch', phase: 'day-discussion'})))
  expect(container.innerHTML).not.toBe('')
  // Differs from the moment before just in that seat 0, the player's own, is dead. The mark
  // therefore goes because of the death and not because of the change to day.
  act(() => void store.dispatch(gameMoment({role: 'witch', phase: 'day-discussion', players: {0: {isAlive: false}}})))
  expect(container.innerHTML).toBe('')
})

test('the seer is asked about a known player, above the game, until the phase or the game is over', async () => {
  play('seer')
  show(
    <>
      <Seats />
      <RoleDialogs />
    </>,
  )
  // The role of p2 is already known from the set-up, so this tap opens a question naming the
  // jailer instead of looking at once.
  await userEvent.click(screen.getByRole('button', {name: 'Look at 3 Player2'}))
  expect(screen.getByText(/Jailer/)).toBeTruthy()
  act(() => {
    // The question must go when the game ends, although the phase has not changed.
    store.dispatch(gameStatusSet({status: 'game-over'}))
  })
  expect(screen.queryByText(/Jailer/)).toBeNull()
})

test('a villager has no pieces and sleeps; the bodyguard sees how much is left', () => {
  play('villager')
  show(
    <>
      <Seats />
      <RoleControlItems />
      <GameNightControlContainer />
    </>,
  )
  expect(screen.queryAllByRole('button', {name: /Player/})).toEqual([])
  expect(screen.getByText(/^Sleep well/)).toBeTruthy()
  // Changes the role under the mounted pieces, so they have to follow the store and not what they
  // saw when they were mounted.
  act(() => play('bodyguard'))
  expect(screen.getByLabelText(/Attacks you can survive: 1/)).toBeTruthy()
  tell('bodyguard-protection-used')
  expect(screen.getByLabelText(/Attacks you can survive: 0/)).toBeTruthy()
})

// Each state leaves the role nothing to wait for: it is already revealed, or its uses stand at
// zero.
test.each([
  {role: 'mayor', state: {revealed: true}},
  {role: 'wolf-pacifist', state: {revealed: true}},
  {role: 'preacher', state: {revealed: true, allNightsGuessedCorrectlyCount: 1}},
  {role: 'vigilante', state: {bullets: 0, reveals: 0}},
  {role: 'storm-wolf', state: {canShuffle: false, hideVotesCount: 0, canClearChat: false}},
  {role: 'toxic-wolf', state: {remainingUses: 0}},
])('a button of the $role says that it waits for the day, unless the ability is spent', ({role, state}) => {
  store.dispatch(featureFlagsSet({featureFlags: new FeatureFlags({season37RoleQOLRoles: ['preacher', 'toxic-wolf']})}))
  play(role)
  show(<RoleControlItems />)
  const waiting = () => screen.queryAllByText('By day').length
  // Counted at night before the server's state arrives. It must be above zero, or the later zero
  // would prove nothing.
  const before = waiting()
  tell(`${role}-state`, state)
  expect([before > 0, waiting()]).toEqual([true, 0])
})

test.each([
  {role: 'forger', event: 'forger-state', phase: 'day-voting' as const, word: 'At night'},
  {role: 'witch', event: 'witch-state', phase: 'day-voting' as const, word: 'At night', killsLeft: 0},
  {role: 'butcher', event: 'butcher-state', phase: 'day-voting' as const, word: 'At night', remainingMeat: 2},
  {role: 'villager', event: 'forger-own-items', phase: 'night' as const, word: 'By day', sword: true},
  // Under the older rules.
  {role: 'toxic-wolf', event: 'toxic-wolf-state', phase: 'day-voting' as const, word: 'At night', remainingUses: 1},
])('what the $role holds waits for its time', ({role, event, phase, word, ...held}) => {
  store.dispatch(gameMoment({role, phase, day: 2}))
  const Bar = stacked(controlSlots('PlayerOwnsSwordBarItem'))
  show(
    <>
      <RoleControlItems />
      <Bar />
    </>,
  )
  tell(event, held)
  // The sword item is part of both RoleControlItems and Bar, so the word may appear more than
  // once; the test asks for at least one.
  expect(screen.queryAllByText(word).length).toBeGreaterThan(0)
})

test('the fortune teller hears the tap on a seat, and reads who would get the card', async () => {
  const playEffect = vi.spyOn(SoundEffectsManager, 'playEffect')
  await store.dispatch(initIntros())
  store.dispatch(settingsSet({settings: {showRoleHints: true} as never}))
  store.dispatch(gameMoment({role: 'fortune-teller', phase: 'night', day: 2}))
  show(<Seats />)
  act(() => void store.dispatch(giveCard.press!()))
  // Forgets any sound made by pressing the button, so the list below holds the tap on the seat
  // alone.
  playEffect.mockClear()
  await userEvent.click(screen.getByRole('button', {name: /8 Player7/}))
  expect(frontDialog(store.getState())?.title).toContain('8 Player7')
  expect(playEffect.mock.calls).toEqual([[SOUNDS.TAP]])
  playEffect.mockRestore()
})

test('a present leaves once, even if the server still has the old count when it answers', () => {
  store.dispatch(gameMoment({role: 'santa', phase: 'night', day: 2, players: {9: {isAlive: false}}}))
  const sent = () => gift.sentTo('p9')(store.getState())
  store.dispatch(gift.give.press())
  store.dispatch(gift.give.tap('p9'))
  // The present leaves when the question is confirmed, not when the seat is tapped.
  frontDialog(store.getState())?.handlePositive?.()
  // The first answer still has the old count of 4, the second has 3. Neither may add to or undo
  // the one present already recorded for p9.
  const counts = [4, 3].map(giftCount => {
    tell('santa-state', {giftCount, usedDay: 2})
    return sent()
  })
  expect(counts).toEqual([1, 1])
})

test('an icon explains itself while its hint is on; after that a tap on it is a tap on the seat', async () => {
  store.dispatch(settingsSet({settings: {showRoleHints: true} as never}))
  await store.dispatch(initIntros())
  const hint = roleHintIds.LURKER_CONVERTED
  show(
    <ExplainedIcon
      imgSrc="icon_lurker_converted"
      hintTitle="Lurker"
      hintMsg="Has found a team"
      gameGridHintId={hint}
    />,
  )
  await userEvent.click(screen.getByRole('button', {name: 'Lurker'}))
  expect(KEY_ALERT(store.getState())).toMatchObject({title: 'Lurker', hintId: hint})
  await act(() => store.dispatch(setShowHint(hint, false)))
  // Without the button role the icon no longer claims the tap, which then belongs to the seat.
  expect(screen.queryByRole('button')).toBeNull()
})

test('a disabled control does nothing and hides what would invite a tap', async () => {
  const press = vi.fn()
  const button = (disabled: boolean) => (
    <Provider store={store}>
      <ControlBarItemCommon
        label="Shoot"
        text={0}
        icon="bars"
        introId="shoot-visited"
        disabled={disabled}
        onPress={press}
      />
    </Provider>
  )
  const {rerender, container} = render(button(true))
  const size = () => container.querySelectorAll('*').length
  const greyed = size()
  // Turns off user-event's own pointer-events check, so the click reaches the control even where
  // styles would block it. The control itself has to ignore it.
  const user = userEvent.setup({pointerEventsCheck: 0})
  await user.click(screen.getByLabelText('Shoot: 0'))
  expect(press).not.toHaveBeenCalled()
  rerender(button(false))
  // The enabled control draws more elements than the greyed one; the extra ones are what invites a
  // tap.
  expect(size()).toBeGreaterThan(greyed)
  await user.click(screen.getByLabelText('Shoot: 0'))
  expect(press).toHaveBeenCalledTimes(1)
})

test('an announcement shows the first arrival and each later one, but not what was there when it mounted', () => {
  // Uses a key and an action name of its own, so this counter cannot mix with those of the roles.
  const gift = eventCounter('pieces-test-gifts', 'PIECES_TEST_GIFT')
  const announcement = <Announcement when={gift.count} imgSrc="forger_given_shield" />
  const receiveGift = () => {
    act(() => void store.dispatch(gift.happened()))
    return screen.getByTestId('forger_given_shield')
  }
  const {unmount} = show(announcement)
  const first = receiveGift()
  // A different DOM element means that the announcement was mounted afresh, so it starts from the
  // beginning for the second arrival too.
  expect(receiveGift()).not.toBe(first)
  unmount()
  // The count already stands at 2 when this one mounts, and an old count must not be announced as
  // news.
  show(announcement)
  expect(screen.queryByTestId('forger_given_shield')).toBeNull()
})

test('announcements that arrive together are shown one after the other', () => {
  vi.useFakeTimers()
  const gift = eventCounter('pieces-test-two-gifts', 'PIECES_TEST_TWO_GIFTS')
  show(
    <>
      <Announcement when={gift.count} imgSrc="forger_given_shield" />
      <Announcement when={gift.count} imgSrc="locksmith_lock" />
    </>,
  )
  const shown = () => ['forger_given_shield', 'locksmith_lock'].filter(id => screen.queryByTestId(id))
  // Both announcements watch one counter, so a single event makes them due at the same moment.
  act(() => void store.dispatch(gift.happened()))
  expect(shown()).toEqual(['forger_given_shield'])
  // After three seconds the first one has made way for the second, and after three more nothing is
  // left.
  act(() => void vi.advanceTimersByTime(3000))
  expect(shown()).toEqual(['locksmith_lock'])
  act(() => void vi.advanceTimersByTime(3000))
  expect(shown()).toEqual([])
  vi.useRealTimers()
})

test("a villager sees other roles' board pieces from their first arrival", () => {
  const Board = stacked(boardSlots('TimeTravelerOverlay', 'JailedByJailerOverlay'))
  play('villager')
  const {container} = show(<Board rowNumber={4} />)
  // Checks that the board starts empty, so the pieces found later were brought by the two updates.
  expect(container.innerHTML).toBe('')
  // The villager owns neither piece, so both must react to the shared game state, whatever the
  // player's own role is.
  act(() => {
    store.dispatch(backupRestoreTimestampSet({timestamp: Date.now()}))
    store.dispatch(dayEffectsSet({jailedByJailer: 1}))
  })
  expect(screen.getByTestId('time-travel')).toBeTruthy()
  expect(screen.getByAltText('In jail')).toBeTruthy()
})

test('the rainmaker takes a stick back and passes it on without pressing the button', async () => {
  await store.dispatch(initIntros())
  store.dispatch(gameMoment({role: 'rainmaker', phase: 'night', day: 2}))
  // Has to follow initIntros, which loads the hints. With this hint off, no explanation stands
  // between the tap and the choice.
  await store.dispatch(setShowHint(roleHintIds.RAINMAKER_SELECTION_HINT, false))
  show(<Seats />)
  tell('rainmaker-state', {abilityUses: 0, usedStickPlayerMap: {p3: false}})
  // Exactly one button is expected at this point, the seat of p3 with the unused stick.
  await userEvent.click(screen.getByRole('button'))
  // Taking the stick back opens the choice at once: all 16 seats except the player's own, which
  // makes 15, with p3 among them.
  expect(screen.getAllByRole('button')).toHaveLength(15)
})

test('a tap on the spirit seer’s result explains it, until that hint is switched off', async () => {
  store.dispatch(settingsSet({settings: {showRoleHints: true} as never}))
  await store.dispatch(initIntros())
  store.dispatch(gameMoment({role: 'spirit-seer', day: 2}))
  show(<Seats />)
  tell('spirit-seer-state', {targets: ['p3'], killed: true})
  fireEvent.click(screen.getByRole('button'))
  // killed is true in the event, and the explanation has to follow that result.
  expect(KEY_ALERT(store.getState())?.msg).toMatch(/killed somebody/)

  await act(() => store.dispatch(setShowHint(roleHintIds.SPIRIT_SEER_SUS_HINT, false)))
  expect(screen.queryByRole('button')).toBeNull()
})
