/** The first roles against the rules of their game: nights pass, targets die, the server answers. */
import {beforeEach, expect, test, vi} from 'vitest'
import {createStore, type Store} from '~/base/createStore'
import {frontDialog, KEY_ALERT} from '~/base/modals'
import {strings} from '~/base/texts/strings'
import {onlyListens, otherChats} from '~/game/chat/state'
import {nextGame} from '~/game/connection/currentGame'
import {receive} from '~/game/connection/receive'
import {roleRules} from '~/game/state/roleRules'
import '~/game/events/all'
import '~/game/roles/all'
import {revoltButton} from '~/game/roles/anarchist/state'
import {giveCrown} from '~/game/roles/assassin/state'
import {placeTrap, trappedId} from '~/game/roles/beastHunter/state'
import * as bodyguard from '~/game/roles/bodyguard/state'
import * as doctor from '~/game/roles/doctor/state'
import {holdsUnplayedCard} from '~/game/roles/fortuneTeller/state'
import {increase} from '~/game/roles/gentlewolf/state'
import {bet} from '~/game/roles/gambler/state'
import {guess, reveal} from '~/game/roles/preacher/state'
import {askPumpkin} from '~/game/roles/pumpkinOracle/state'
import {seerCheck} from '~/game/roles/seer/state'
import {offerDeselect} from '~/game/roles/swampWolf/state'
import {seats} from '~/game/board/seats'
import {KEY_PUBLIC_CHAT} from '~/game/state/chats'
import {phaseChanged} from '~/game/state/phase'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'
import {gameMoment} from '../../../tests/gameMoment'

/**
 * Vitest lifts vi.mock above the imports, so the array that the mock fills is lifted with it. An
 * ordinary const could still be uninitialised when the mocked module is first used.
 */
const sent = vi.hoisted((): unknown[] => [])
// Records the command name followed by the payload's values, without their keys: doctor-protect
// with playerId a becomes ['doctor-protect', 'a']. Returning true stands for a command that went
// out.
vi.mock('~/game/send', () => ({
  send: (command: string, payload: object) => {
    sent.push([command, ...Object.values(payload)])
    return true
  },
}))

let store: Store
const state = () => store.getState()
/**
 * Passes the payload as JSON text through receive, so the tests cover the way from a server
 * message to the state and not just the reducers.
 */
const tell = (event: string, payload: object = {}) => receive(store, event, JSON.stringify(payload))
const night = (day: number) => store.dispatch(phaseChanged({phase: 'night', day}))
/**
 * Runs the roles' rules for a new day before the phase changes. Tests that dispatch phaseChanged
 * alone skip those rules on purpose or have no need of them.
 */
const daybreak = (day: number) => {
  store.dispatch(roleRules().newDayStarted())
  store.dispatch(phaseChanged({phase: 'day-voting', day}))
}
/**
 * Sets the table that the tests share: the player with the given role, two living players without
 * a stated role, one dead, and one whose role is known to be the jailer.
 */
const play = (role: string) =>
  store.dispatch(
    gameMoment({
      role,
      phase: 'night',
      seats: 5,
      players: [{id: 'self'}, {id: 'a'}, {id: 'b'}, {id: 'dead', isAlive: false}, {id: 'known', role: 'jailer'}],
    }),
  )
beforeEach(() => {
  vi.useFakeTimers()
  nextGame()
  store = createStore()
  // Emptied in place, because the mock keeps pushing to this same array.
  sent.length = 0
})

test.each([
  ['doctor', doctor.protect, doctor.protect.tap, 'doctor-protect'],
  ['bodyguard', bodyguard.protect, bodyguard.protect.tap, 'bodyguard-protect'],
] as const)('the %s guards one player until the next night', (role, selectors, protect, command) => {
  play(role)
  const guarded = () => ['a', 'b'].filter(id => selectors.playerIsSelected(id)(state()))
  expect(['self', 'a', 'dead'].map(id => selectors.playerIsSelectable(id)(state()))).toEqual([false, true, false])
  store.dispatch(protect('a'))
  store.dispatch(protect('b'))
  // The second tap moves the guard instead of adding one.
  expect(guarded()).toEqual(['b'])
  store.dispatch(protect('b'))
  expect(guarded()).toEqual([])
  // Taking a choice back repeats the same command with the same id, so three taps make three
  // commands.
  expect(sent).toEqual([
    [command, 'a'],
    [command, 'b'],
    [command, 'b'],
  ])
  store.dispatch(protect('a'))
  daybreak(1)
  // By day the guarded player is still marked, but no other can be picked.
  expect([guarded(), selectors.playerIsSelectable('b')(state())]).toEqual([['a'], false])
  night(2)
  expect(guarded()).toEqual([])
  // The same player again is a new choice, not the old one taken back.
  store.dispatch(protect('a'))
  expect(guarded()).toEqual(['a'])
  // The server's target replaces the local one, here b instead of a.
  tell(`${role}-state`, {targetPlayerId: 'b', day: 2})
  expect(guarded()).toEqual(['b'])
  tell('game-victims', {victims: [{targetPlayerId: 'b', cause: 'WEREWOLVES_VOTE'}]})
  // Without a target in the state, the guard on the dead player is cleared.
  tell(`${role}-state`)
  expect(guarded()).toEqual([])
})

test('the bodyguard has one attack to survive until the server says otherwise', () => {
  play('bodyguard')
  expect(bodyguard.KEY_PROTECTS_LEFT(state())).toBe(1)
  tell('bodyguard-state', {protectionsRemaining: 2})
  // Leaves 0 even though two were remaining, not 1.
  tell('bodyguard-protection-used')
  expect(bodyguard.KEY_PROTECTS_LEFT(state())).toBe(0)
})

test('the seer learns one role a night, and is asked before a night is wasted', () => {
  play('seer')
  // A check is sent with a delay, so the fake clock has to move on before the command can be seen.
  const look = (id: string) => {
    store.dispatch(seerCheck.check(id))
    vi.advanceTimersByTime(300)
  }
  const question = () => frontDialog(state())
  for (const id of ['self', 'dead', 'a', 'b']) look(id)
  // Four looks give one command: the player and the dead one are refused, a goes out, and b comes
  // too late because the night's check is spent.
  expect(sent).toEqual([['seer-check', 'a']])
  tell('seer-result', {roleId: 'werewolf'})
  expect(seerCheck.result(state())).toBe('werewolf')
  store.dispatch(phaseChanged({phase: 'day-voting', day: 1}))
  expect(seerCheck.result(state())).toBeUndefined()
  daybreak(1)
  night(2)
  // Two looks on night 2 raise two different questions: one names the role already known, the
  // other recalls the earlier check of a. Neither sends anything by itself, so the total stays at
  // one.
  look('known')
  expect(question()?.msg).toContain('Jailer')
  look('a')
  expect(question()?.msg).toContain('before')
  expect(sent).toHaveLength(1)
  // The answer comes when the night is over: nothing is checked any more.
  daybreak(2)
  question()!.handlePositive!()
  night(3)
  // The same yes on night 3 does send, which makes the second command for a.
  question()!.handlePositive!()
  vi.advanceTimersByTime(300)
  expect(sent).toEqual([
    ['seer-check', 'a'],
    ['seer-check', 'a'],
  ])
  // An empty state clears the target and also the memory of whom the seer has checked.
  tell('seer-state')
  expect([seerCheck.KEY_TARGET_ID(state()), seerCheck.playerWasCheckedBefore('a')(state())]).toEqual([undefined, false])
})

test('the beast hunter changes their mind: tonight’s trap stays', () => {
  play('beast-hunter')
  // Arms, places the trap on a, then presses twice more. One command and an unchanged trap show
  // that the later presses take nothing back.
  for (const step of [placeTrap.press(), placeTrap.tap('a'), placeTrap.press(), placeTrap.press()]) store.dispatch(step)
  expect([sent, trappedId(state())]).toEqual([[['beast-hunter-place-trap', 'a']], 'a'])
})

// Both rows begin with no uses left and a choice already made. Taking it back sends undefined as
// the target, which stays visible in the record because Object.values keeps keys whose value is
// undefined.
test.each([
  {
    role: 'gentlewolf',
    event: {targetPlayerIdIncrease: 'a', increaseUses: 0},
    ask: increase.offerDeselect(),
    command: ['gentlewolf-select', undefined, true],
  },
  {
    role: 'swamp-wolf',
    event: {fakeAbilityUses: 0, fakeTargetPlayer: 'a', day: 2},
    ask: offerDeselect(),
    command: ['swamp-wolf-fake-vote', undefined],
  },
])('the $role can take back the choice that took the last use', ({role, event, ask, command}) => {
  play(role)
  // Day 2 matches the day in the swamp wolf's event.
  store.dispatch(phaseChanged({phase: 'day-discussion', day: 2}))
  tell(`${role}-state`, event)
  store.dispatch(ask)
  frontDialog(state())!.handlePositive!()
  expect(sent).toEqual([command])
})

test('without a use left the anarchist cannot stop the revolt', () => {
  play('anarchist')
  tell('anarchist-state', {abilityUses: 0, blockNextVote: true})
  store.dispatch(revoltButton.press!())
  expect(KEY_ALERT(state())).toMatchObject({msg: strings.role_anarchist_ability_hint_msg})
})

// Two immunities with one crown given leave 1. If the voting phase forgot the given crown, the
// second reading would be 2.
test('given crowns stay given when the voting starts', () => {
  play('assassin')
  const left = () => giveCrown.uses!(state())
  store.dispatch(phaseChanged({phase: 'day-discussion', day: 2}))
  tell('assassin-state', {immunities: 2, targetPlayerIds: ['a']})
  const before = left()
  store.dispatch(phaseChanged({phase: 'day-voting', day: 2}))
  expect([before, left()]).toEqual([1, 1])
})

test('the preacher’s guess is marked at night only', () => {
  play('preacher')
  store.dispatch(featureFlagsSet({featureFlags: new FeatureFlags({preacherReworkActive: true})}))
  tell('preacher-state', {tonightGuess: 'a'})
  const isMarked = () => guess.playerIsSelected('a')(state())
  // Read before the phase changes, since isMarked looks at the current state each time. The guess
  // itself stays stored between the two readings.
  const atNight = isMarked()
  store.dispatch(phaseChanged({phase: 'day-discussion', day: 1}))
  expect([atNight, isMarked()]).toEqual([true, false])
})

test('the pumpkin oracle can take one of three players back while there is no answer', () => {
  play('pumpkin-oracle')
  // Five taps, two commands: the third completes the group, taking b back leaves two and stays
  // silent, and the jailer makes three again. The player may be one of the three.
  for (const id of ['self', 'a', 'b']) store.dispatch(askPumpkin.tap(id))
  store.dispatch(askPumpkin.tap('b'))
  store.dispatch(askPumpkin.tap('known'))
  expect(sent).toEqual([
    ['pumpkin-oracle-ask', ['self', 'a', 'b']],
    ['pumpkin-oracle-ask', ['self', 'a', 'known']],
  ])
})

// The preacher's button appears twice: with a correct guess it opens a reveal that can be missed,
// without one just the explanation. Only a missed use should leave a line in the public chat.
test.each([
  {what: 'a bet of the gambler', role: 'gambler', phase: 'night' as const, open: bet.tap('a'), isMissed: true},
  {
    what: 'a reveal of the preacher',
    role: 'preacher',
    phase: 'day-voting' as const,
    open: reveal.press!(),
    guesses: 1,
    isMissed: true,
  },
  {what: 'its explanation', role: 'preacher', phase: 'day-voting' as const, open: reveal.press!(), isMissed: false},
])(
  '$what that the phase closes: the player reads that nothing was used: $isMissed',
  ({role, phase, open, guesses, isMissed}) => {
    play(role)
    store.dispatch(phaseChanged({phase, day: 2}))
    // Has to arrive before the dialog is opened, as the count decides which one it is.
    if (guesses) tell(`${role}-state`, {allNightsGuessedCorrectlyCount: guesses})
    store.dispatch(open)
    expect(frontDialog(state())).toBeTruthy()
    // Ends both the night and the voting, so one update closes the dialog of each row.
    tell('game-state-update', {gameStatus: 'running', gamePhase: 'day-discussion', day: 3, timeLeft: 20})
    expect(KEY_PUBLIC_CHAT(state()).length > 0).toBe(isMissed)
  },
)

test('a card played after the day to which time goes back is unplayed again', () => {
  play('fortune-teller')
  tell('fortune-teller-state', {cardsRemaining: 1, cardTargets: ['a']})
  const holdsCard = () => holdsUnplayedCard('a')(state())
  tell('game-fortune-teller-cards-used', {revealedPlayerRoles: {a: 'seer'}})
  // Kept in a constant because restoring the backup changes what holdsCard returns.
  const afterPlaying = holdsCard()
  tell('game-backup-restored', {dayVotes: {}})
  expect([afterPlaying, holdsCard()]).toEqual([false, true])
})

test('a check that was under way does not reach the next game', () => {
  play('seer')
  store.dispatch(seerCheck.check('a'))
  nextGame()
  // Waits well beyond the 300 ms that suffice in the seer's test, so an empty record means the
  // check was dropped and not merely late.
  vi.advanceTimersByTime(1000)
  expect(sent).toEqual([])
})

// The remaining columns are gathered into expected and compared as a whole, so a new column also
// needs its value in the object at the end. The sorcerer has the pack's chat but just listens, and
// the fan has neither chat nor vote.
test.each([
  {role: 'werewolf', chats: ['WEREWOLF'], isListener: false, canVote: true},
  {role: 'sorcerer', chats: ['WEREWOLF'], isListener: true, canVote: false},
  {role: 'werewolf-fan', chats: [], isListener: false, canVote: false},
])('what the $role has of the pack at night', ({role, ...expected}) => {
  play(role)
  store.dispatch(featureFlagsSet({featureFlags: new FeatureFlags({sorcererBuffActive: true})}))
  const canVote = seats[1]!.isPlayerSelectable(state())
  expect({chats: otherChats(state()), isListener: onlyListens(state()), canVote}).toEqual(expected)
})
