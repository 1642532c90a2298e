/*
 * Checks the reveal at two levels. The wheel, the talismans and the keys are plain functions,
 * called directly with made-up deals. The overlay is rendered on a real store with a fake clock:
 * `open` fills the store, renders and then starts the game, `pass` moves the time on, and a spy on
 * the connection collects what would be sent. That order matters, because spectators see a count
 * only if the game starts after they have mounted.
 */
import {act, cleanup, render, screen} from '@testing-library/react'
import {afterEach, beforeEach, describe, expect, test, vi} from 'vitest'
import {Provider} from '~/base/react'
import {batch} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {Player} from '~/core/records/player'
import {ownPlayerSet} from '~/core/state/ownPlayer'
import {GameSettings} from '~/customgames/records'
import {connection} from '~/game/connection/socket'
import {receive} from '~/game/connection/receive'
import {gameStatuses} from '~/game/protocol/ids'
import {AppliedTalisman} from '~/game/records/appliedTalisman'
import {roleForKey} from '~/game/reveal/pick'
import {RoleRevealOverlay} from '~/game/reveal/RoleRevealOverlay'
import {fateOf} from '~/game/reveal/talismans'
import {wheelSlots} from '~/game/reveal/wheelSlots'
import {autoPickedRoleSet, gameStartSet, originalRoleSet, startGameDelayOverrideSet} from '~/game/state/ownRole'
import {playersSet, spectatorsSet} from '~/game/state/players'
import {gameSettingsSet, gameStatusSet} from '~/game/state/status'
import type {Role} from '~/roles/records/role'
import {Roles} from '~/roles/records/roles'
import {getTeamString} from '~/roles/records/teamTexts'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'
import {createStore} from '~/base/createStore'

const {ALL_ROLES, SEER, DOCTOR, AURA_SEER, NIGHT_WATCHMAN, LOCKSMITH, SNOW_ANGEL, HEADHUNTER} = Roles

describe('the wheel', () => {
  // `weighed` equals `roles` and the player count equals their number, so this is a full table
  // where every role is dealt.
  const deal = (count: number, own: Role, talismans: object[] = []) => {
    const roles = ALL_ROLES.slice(0, count)
    return wheelSlots({
      own,
      roles,
      weighed: roles,
      playerCount: count,
      talismans: AppliedTalisman.fromObjectArray(talismans),
    })
  }
  // Keyed by role id; of a role that stands on the wheel twice, the later slot counts.
  const percents = (slots: ReturnType<typeof deal>) =>
    Object.fromEntries(slots.map(({role, percent}) => [role.id, percent]))

  // 100 / 12 rounds to 8. Slot 12 holds the role at index 11, and slots 13 to 15 begin again at 0,
  // 1 and 2.
  test('stops at the own role, and a small game fills it by beginning again', () => {
    const slots = deal(12, SEER)
    expect(slots[0]).toEqual({role: SEER, percent: 8})
    expect(slots.slice(12).map(({role}) => role)).toEqual([11, 0, 1, 2].map(at => ALL_ROLES[at]))
  })
  // The shares fit a weight of 10 against fifteen roles of weight 1: 10 / 25 is 40 percent and 1 /
  // 25 is 4. Inverted, the weight is 0.1: 0.1 / 15.1 rounds to 1 and 1 / 15.1 to 7. A strength
  // that is not whole leaves all at 1 / 16, rounded to 6.
  test.each([
    ['strong', {strength: 10}, 40, 4],
    ['inverted', {strength: 10, inverted: true}, 1, 7],
    ['of broken strength', {strength: 10.5}, 6, 6],
  ])('a talisman that is %s', (_, talisman, its, others) => {
    // The second talisman names a team and not a role. The expected shares are the same as without
    // it.
    expect(
      percents(
        deal(16, SEER, [
          {type: 'AURA_SEER', ...talisman},
          {type: 'TEAM_VILLAGER', strength: 50},
        ]),
      ),
    ).toMatchObject({[AURA_SEER.id]: its, [DOCTOR.id]: others})
  })
  // The own role at index 19 takes slot 0, which leaves fifteen slots for the indices 0 to 14.
  test('a role that is not among the first sixteen, or hides behind a random one, takes a place', () => {
    const slots = deal(25, ALL_ROLES[19]!)
    expect([slots.length, slots[0], slots.at(-1)?.role]).toEqual([16, {role: ALL_ROLES[19], percent: 1}, ALL_ROLES[14]])
  })
  test('without roles there is no wheel', () => expect(deal(0, SEER)).toEqual([]))
})

test('what is left of a talisman', () => {
  const after = {animationFinished: true, isRevealed: true, spares: false}
  const fate = (count: number, consumed: boolean, stage = after) =>
    fateOf(new AppliedTalisman({count, consumed}), stage).left
  // One of three is used up, the last one is used up, one that was not consumed stays, and the
  // perk that spares talismans keeps all three.
  expect([fate(3, true), fate(1, true), fate(1, false), fate(3, true, {...after, spares: true})]).toEqual([2, 0, 1, 3])
})

test('keys choose among the offered roles', () => {
  const three = [NIGHT_WATCHMAN, LOCKSMITH, SNOW_ANGEL]
  // The dealt role is DOCTOR in each case; leaving out the second argument means that nothing is
  // selected yet.
  const of = (advancedRoles: Role[], selectedRole?: Role) => ({role: DOCTOR, advancedRoles, selectedRole})
  // `undefined` means that the key changes nothing. Right from the last of three wraps by (2 + 1)
  // % 3 = 0, left from the first by (0 + 3 - 1) % 3 = 2. With a single advanced role there is
  // nowhere to go, and without a selection left and right do nothing.
  const cases: [string, ReturnType<typeof of>, Role | undefined][] = [
    ['w', of(three), DOCTOR],
    ['ArrowUp', of(three, DOCTOR), undefined],
    ['s', of(three, DOCTOR), NIGHT_WATCHMAN],
    ['s', of(three, LOCKSMITH), undefined],
    ['d', of(three, LOCKSMITH), SNOW_ANGEL],
    ['d', of(three, SNOW_ANGEL), NIGHT_WATCHMAN],
    ['a', of(three, NIGHT_WATCHMAN), SNOW_ANGEL],
    ['ArrowRight', of([LOCKSMITH], LOCKSMITH), undefined],
    ['d', of(three), undefined],
  ]
  for (const [key, offer, chosen] of cases) expect(roleForKey(key, offer), key).toBe(chosen)
})

describe('over the game', () => {
  // Has to come before rendering: the countdown reads `Date.now()` and the stages set timeouts,
  // and both must follow the fake clock.
  beforeEach(() => {
    vi.useFakeTimers()
  })
  // Unmounts while the clock is still fake, so that the components clear their timers on the clock
  // that made them.
  afterEach(() => {
    cleanup()
    vi.useRealTimers()
    vi.restoreAllMocks()
  })
  const self = new Player({id: 'me', username: 'Me', level: 3, connectionStatus: 'connected'})
  // The async form lets promises settle between timers, and `act` applies the state changes before
  // the next expectation.
  const pass = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(seconds * 1000))

  // Pass `null` for a player without a role; `undefined` would fall back to DOCTOR. The default of
  // 15 seconds gives the full pace.
  function open({
    role = DOCTOR as Role | null,
    originalRole = undefined as Role | undefined,
    advancedRoles = [] as Role[],
    seconds = 15,
    watches = false,
  } = {}) {
    const store = createStore()
    const me = self.copy({role: role ?? undefined, gridIdx: watches ? -1 : 0, spectate: watches})
    const start = () =>
      act(() => {
        store.dispatch(gameStartSet({status: gameStatuses.RUNNING, advancedRoles}))
      })
    const sent = vi
      .spyOn(connection, 'emit')
      .mockClear()
      .mockImplementation(() => true)
    // All is in place before the first render, with the status still at the lobby. The override is
    // in milliseconds.
    store.dispatch(
      batch(
        ownPlayerSet({player: self}),
        (watches ? spectatorsSet : playersSet)({players: [me]}),
        originalRoleSet({role: originalRole}),
        startGameDelayOverrideSet({override: seconds * 1000}),
        gameSettingsSet({gameSettings: new GameSettings({roles: ['doctor', 'seer', 'werewolf']})}),
        gameStatusSet({status: 'lobby'}),
      ),
    )
    render(
      <Provider store={store}>
        <RoleRevealOverlay />
      </Provider>,
    )
    start()
    return {
      store,
      // Only the payloads of the picks, in the order they were sent. Going back to the dealt role
      // sends no payload and shows up as `undefined`.
      picks: () => sent.mock.calls.filter(([name]) => name === 'select-advanced-role').map(([, role]) => role),
    }
  }
  const night = (store: ReturnType<typeof createStore>) =>
    act(() => receive(store, 'game-night-started', JSON.stringify({day: 1})))

  // At full pace the role is revealed after 2 seconds. At 18.1 seconds the 15 of the countdown are
  // over and the role is still there: the message of the first night ends the reveal, not the
  // clock.
  test('the role shows when the wheel has stopped, and stays until the first night', async () => {
    const {store} = open()
    expect(screen.queryByText(DOCTOR.description!)).toBeNull()
    await pass(6.1)
    expect(screen.getByText(DOCTOR.description!)).toBeTruthy()
    await pass(12)
    expect(screen.getByText(DOCTOR.description!)).toBeTruthy()
    await import('~/game/events/all')
    night(store)
    expect(screen.queryByText(DOCTOR.description!)).toBeNull()
  })
  test('whoever taps, or whose game starts at once, does not wait for the wheel', () => {
    open()
    act(() => screen.getByTestId('reveal-now').click())
    expect(screen.getByText(DOCTOR.description!)).toBeTruthy()
    cleanup()
    // 2 seconds are below the limit for a wheel, so the pace is 0 and the role is there at the
    // first render, without any time passing.
    open({seconds: 2})
    expect(screen.getByText(DOCTOR.description!)).toBeTruthy()
  })
  test('each choice of an advanced role is sent, and without one the dealt role is kept in time', async () => {
    const {picks} = open({advancedRoles: [NIGHT_WATCHMAN, LOCKSMITH]})
    for (const role of [LOCKSMITH, DOCTOR]) act(() => screen.getByRole('radio', {name: role.name}).click())
    expect(picks()).toEqual([JSON.stringify({role: LOCKSMITH.id}), undefined])
    // 13 of 15 seconds are gone, and a choice is no longer sent: the count stays at two.
    await pass(13)
    act(() => screen.getByRole('radio', {name: LOCKSMITH.name}).click())
    expect(picks()).toHaveLength(2)

    cleanup()
    // Without any choice, a single message goes out between 8 and 9.5 seconds.
    const silent = open({advancedRoles: [LOCKSMITH]})
    await pass(8)
    expect(silent.picks()).toHaveLength(0)
    await pass(1.5)
    expect(silent.picks()).toHaveLength(1)
  })
  test('what the server has picked is shown and not sent back', () => {
    const {store, picks} = open({advancedRoles: [LOCKSMITH]})
    act(() => {
      store.dispatch(autoPickedRoleSet({role: LOCKSMITH}))
    })
    expect(screen.getByRole('radio', {name: LOCKSMITH.name}).getAttribute('aria-checked')).toBe('true')
    expect(picks()).toEqual([])
  })
  test('a pick from before a rejoin is kept, with the dealt role still on offer', async () => {
    const {picks} = open({role: LOCKSMITH, originalRole: DOCTOR, advancedRoles: [NIGHT_WATCHMAN, LOCKSMITH]})
    const isChecked = (role: Role) => screen.getByRole('radio', {name: role.name}).getAttribute('aria-checked')
    // Long enough for a silent player's message to have gone out, yet none is sent, because the
    // earlier pick counts as a choice.
    await pass(13)
    expect([isChecked(DOCTOR), isChecked(LOCKSMITH), picks()]).toEqual(['false', 'true', []])
  })
  test("the headhunter's team follows the rework", () => {
    const {store} = open({role: HEADHUNTER, seconds: 2})
    // The element is kept and read again after the flags change, so the text has to follow the
    // store in place, without a new mount.
    const team = screen.getByText(getTeamString(HEADHUNTER, false))
    act(() => {
      store.dispatch(featureFlagsSet({featureFlags: new FeatureFlags({season41RoleQOLRoles: [HEADHUNTER.id]})}))
    })
    expect(team.textContent).toMatch(/evil alliance/i)
  })
  test('those who watch see the game begin; without a role there is nothing to reveal', async () => {
    open({role: null, watches: true, seconds: 5})
    expect(screen.getByText(/watching/)).toBeTruthy()
    // The count from 5 has passed zero by then, so the text is gone although no night was
    // announced.
    await pass(7)
    expect(screen.queryByText(/watching/)).toBeNull()
    cleanup()
    open({role: null})
    expect(document.body.textContent).toBe('')
  })
  test('a role of a newer version is revealed as unknown, also after a rejoin', async () => {
    // Loaded before `receive` is called, as in the test that ends with the night.
    await import('~/game/events/all')
    const {store} = open({role: null, seconds: 2})
    const players = [{id: 'me', username: 'Me', gridIdx: 0}]
    const role = 'lamplighter'
    const hear = (name: string, payload: object) => act(() => receive(store, name, JSON.stringify(payload)))
    // The player has no role until this message. Its id is not one the client knows, and the
    // reveal must show the hidden title instead of staying empty.
    hear('game-started', {role, players})
    expect(screen.getByText(strings.role_hidden_title)).toBeTruthy()
    hear('game-snapshot', {'game-players': {players}, 'game-own-role': {role}})
    expect(screen.getByText(strings.role_hidden_title)).toBeTruthy()
  })
})
