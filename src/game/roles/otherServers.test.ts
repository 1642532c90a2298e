/** Roles on a server that tells less than ours, tells it later, or tells last night's choices once more. */
import {beforeEach, expect, test, vi} from 'vitest'
import {createStore, type Store} from '~/base/createStore'
import {frontDialog} from '~/base/modals'
import {nextGame} from '~/game/connection/currentGame'
import {receive} from '~/game/connection/receive'
import '~/game/events/all'
import '~/game/roles/all'
import {analyse} from '~/game/roles/analyst/state'
import {ring} from '~/game/roles/bellringer/state'
import {sniff} from '~/game/roles/blindWerewolf/state'
import {compare} from '~/game/roles/detective/state'
import {giftButton} from '~/game/roles/evilSanta/state'
import {takeAboard} from '~/game/roles/ferryman/state'
import {bet} from '~/game/roles/gambler/state'
import {protect as coverInJelly} from '~/game/roles/jellyWolf/state'
import {flagButton, pickFrom, pickTo, selectedRedirectToPlayerId} from '~/game/roles/flagger/state'
import {jail} from '~/game/roles/jailer/state'
import type {PlayerTest} from '~/game/roles/kit/targets'
import {lock} from '~/game/roles/locksmith/state'
import {lanternButton, protect as watchOver} from '~/game/roles/nightWatchman/state'
import {guess} from '~/game/roles/preacher/state'
import {seerCheck} from '~/game/roles/seer/state'
import {KEY_INFORMATION_RESULTS} from '~/game/roles/seerApprentice/state'
import {observe} from '~/game/roles/spy/state'
import {hideVotes} from '~/game/roles/stormWolf/state'
import {play} from '~/game/roles/violinist/state'
import {revive} from '~/game/roles/wolfSummoner/state'
import {roleCheck} from '~/game/roles/wolfSeer/state'
import {cannotKillTargetCauseOfGameState} from '~/game/state/queries/bonds'
import {connectedSet} from '~/game/state/status'
import {teamChat} from '~/game/chat/state'
import {roleHintIds} from '~/intros/ids'
import {introsSet} from '~/intros/state'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'
import {gameMoment, type Moment} from '../../../tests/gameMoment'

/**
 * Vitest lifts vi.mock above the imports, so the array its factory uses has to be created in
 * vi.hoisted to exist by then.
 */
const sent = vi.hoisted((): unknown[] => [])
vi.mock('~/game/send', () => ({
  // Stores the command followed by the payload's values, without field names: a lock on p3 becomes
  // ['locksmith-lock', 'p3']. push returns the new length, which is at least 1, so the comparison
  // makes each send report success.
  send: (command: string, payload: object = {}) => sent.push([command, ...Object.values(payload)]) > 0,
}))

let store: Store
const state = () => store.getState()
/**
 * The payload goes through JSON text as a server message would, so undefined fields vanish while
 * null ones arrive.
 */
const tell = (event: string, payload: object = {}) => receive(store, event, JSON.stringify(payload))
/**
 * The given moment is spread last and replaces whole fields: a test that passes its own players
 * loses the default werewolf in seat 1.
 */
const sit = (role: string, moment: Moment = {}) =>
  store.dispatch(gameMoment({role, phase: 'night', day: 2, players: {1: {role: 'werewolf'}}, ...moment}))

beforeEach(() => {
  vi.useFakeTimers()
  void nextGame()
  store = createStore()
  // Emptied in place, because the mocked send holds on to this same array.
  sent.length = 0
  store.dispatch(featureFlagsSet({featureFlags: new FeatureFlags({preacherReworkActive: true})}))
  store.dispatch(introsSet({intros: Object.fromEntries(Object.values(roleHintIds).map(id => [id, false]))}))
})

/**
 * The role name doubles as the prefix of the state event, and the last column is the payload that
 * repeats the previous night's answer.
 */
const checks: [role: string, canChoose: {readonly playerIsSelectable: PlayerTest}, lastNight: object][] = [
  ['seer', seerCheck, {playerId: 'p3', roleId: 'doctor'}],
  ['wolf-seer', roleCheck, {playerId: 'p3', roleId: 'doctor'}],
  ['blind-werewolf', sniff, {viewedPlayerIds: ['p3', 'p4'], results: ['random-voting', 'random-killer']}],
  ['detective', compare, {targetPlayerIds: ['p3', 'p4'], areTeamsEqual: true}],
  ['gambler', bet, {guessedWrong: 'p3', teamGuess: 'solo'}],
  ['preacher', guess, {tonightGuess: 'p3', tonightGuessedCorrectly: true}],
  ['violinist', play, {targetPlayerId: 'p3', comparedPlayerId: 'p9'}],
]
test.each(checks)(
  'the %s can ask again at night, though the day has repeated the last answer',
  (role, ability, last) => {
    sit(role, {phase: 'day-voting'})
    tell(`${role}-state`, last)
    tell('game-night-started', {day: 3})
    // p5 appears in none of the payloads, so a refusal here could only mean that the old answer
    // still counts as tonight's use.
    expect(ability.playerIsSelectable('p5')(state())).toBe(true)
  },
)

test("an answer that comes after its night is not shown on the next night's player", () => {
  sit('wolf-seer', {phase: 'day-voting'})
  tell('game-night-started', {day: 3})
  // The result names a role but no player. It arrives before p5 is checked, so it must not be kept
  // and attached to p5 afterwards.
  tell('wolf-seer-result', {roleId: 'doctor'})
  store.dispatch(roleCheck.check('p5'))
  expect(roleCheck.result(state())).toBeUndefined()
})

test('the lock of a dead player has to be destroyed, too', () => {
  sit('locksmith', {players: {9: {isAlive: false}}})
  tell('locksmith-state', {active: ['p9']})
  store.dispatch(lock.press())
  // Pressing the button opens a question, and confirming it sends the destroy command. If no
  // dialog were open, the optional calls would do nothing and the missing command would fail the
  // final comparison.
  frontDialog(state())?.handlePositive?.()
  store.dispatch(lock.tap('p3'))
  expect(sent).toEqual([['locksmith-destroy-lock'], ['locksmith-lock', 'p3']])
})

test.each(['VILLAGER', 'VILLAGE'])('a lurker who has joined the %s is a friend of the gunner', team => {
  sit('gunner')
  tell('game-converted-lurkers', {lurkerTeamMapping: {p3: team}})
  // p4 is missing from the mapping and serves as the control: the bond must come from the team,
  // not from being any player.
  expect(['p3', 'p4'].map(id => cannotKillTargetCauseOfGameState(id)(state()))).toEqual([true, false])
})

test.each([
  {role: 'ferryman', event: {abilityUses: 2, targetPlayerIds: ['p3'], day: 2}, ability: takeAboard},
  {role: 'bellringer', event: {selection: ['p3']}, ability: ring},
])('the choice of the $role stands until the server says otherwise', ({role, event, ability}) => {
  sit(role)
  tell(`${role}-state`, event)
  // Read before nightfall, so a failure shows whether the choice was not stored at all or was
  // dropped when night 3 began.
  const tonight = ability.playerIsSelected('p3')(state())
  tell('game-night-started', {day: 3})
  expect([tonight, ability.playerIsSelected('p3')(state())]).toEqual([true, true])
})

test('the chat with the last prisoner is over when the next one is chosen', () => {
  sit('jailer', {phase: 'day-voting'})
  tell('jailer-state', {shotsRemaining: 1, chatMessages: [{id: '1', msg: 'Let me out', authorId: 'p4'}]})
  // Gives undefined if there is no such chat, so the expected 1 also proves that the message had
  // been stored.
  const lines = () => teamChat('JAILER')?.chat(state()).length
  const before = lines()
  store.dispatch(jail.press())
  store.dispatch(jail.tap('p3'))
  expect([before, lines()]).toEqual([1, 0])
})

test('a note about several players needs no first one', () => {
  sit('seer-apprentice')
  // The note carries suspectIds alone, with no field for a single suspect; reading it must not
  // depend on one.
  const note = {seerRole: 'pumpkin-oracle', suspectIds: ['p3', 'p4'], team1Count: 1, team2Count: 1}
  tell('seer-apprentice-results', {results: [note]})
  expect(KEY_INFORMATION_RESULTS(state())?.[0]?.suspectIds).toEqual(['p3', 'p4'])
})

test('the last protection of the night watchman is back as soon as it is taken back', () => {
  sit('night-watchman')
  tell('night-watchman-state', {remainingProtections: 1})
  const left = () => lanternButton.uses?.(state())
  // Starting from 1: p3 takes the protection (0), p4 moves it (0), p4 again takes it back (1), and
  // p5 takes it once more (0). All four taps send a command.
  const counts = ['p3', 'p4', 'p4', 'p5'].map(id => {
    store.dispatch(watchOver.tap(id))
    return left()
  })
  expect([counts, sent.length]).toEqual([[0, 0, 1, 0], 4])
})

test.each([
  {role: 'wolf-summoner', field: 'reviveCount', ability: revive},
  {role: 'jelly-wolf', field: 'protectionCount', ability: coverInJelly},
])('the $role has one use unless the server says null', ({role, field, ability}) => {
  sit(role)
  // Both events go to the same store in turn. A missing field counts as one use, while an explicit
  // null counts as none, so the two must not be treated alike.
  const uses = [{}, {[field]: null}].map(event => {
    tell(`${role}-state`, event)
    return ability.uses?.(state())
  })
  expect(uses).toEqual([1, 0])
})

test('where a server still takes the answer by day, a gift can be given away then', () => {
  sit('villager', {phase: 'day-discussion'})
  tell('evil-santa-target-state', {otherTargetPlayerIds: ['p3'], day: 2})
  expect(giftButton.isEnabled(state())).toBe(true)
})

test('the blind werewolf looks at two players, in quick succession too, however late the answers come', () => {
  sit('blind-werewolf')
  // Lets a second of fake time pass after the tap, so the looks are separate taps and not one
  // double tap.
  const look = (playerId: string) => {
    store.dispatch(sniff.tap(playerId))
    vi.advanceTimersByTime(1000)
  }
  look('p3')
  look('p4')
  // This late answer knows of p3 alone. It must not erase the locally remembered look at p4, or
  // the next two taps would send a third command.
  tell('blind-werewolf-state', {viewedPlayerIds: ['p3'], results: ['random-killer']})
  look('p4')
  look('p5')
  expect(sent).toEqual([
    ['blind-werewolf-view', 'p3'],
    ['blind-werewolf-view', 'p4'],
  ])
})

test('a choice is marked before the server has answered, and a second tap takes it back only then', () => {
  sit('spy')
  tell('spy-state', {superficialSelectionNumber: 3})
  store.dispatch(observe.tap('p3'))
  store.dispatch(connectedSet({connected: false}))
  // Without a connection this tap sends nothing, and the mark on p3 has to stay, since the server
  // still holds that choice.
  store.dispatch(observe.tap('p3'))
  expect([sent, observe.playerIsSelected('p3')(state())]).toEqual([[['spy-observe', 'p3']], true])
  store.dispatch(connectedSet({connected: true}))
  // Once connected again, p3 can be tapped, which is what allows the choice to be taken back.
  expect(observe.playerIsSelectable('p3')(state())).toBe(true)
})

test('the flagger takes both steps at once, and late answers open none again', () => {
  sit('flagger')
  store.dispatch(flagButton.press!())
  store.dispatch(pickFrom.tap('p3'))
  store.dispatch(pickTo.tap('p4'))
  // Pressing the button clears the earlier choice first; the flag then tells the two steps apart,
  // true for the player picked from and false for the one picked to.
  expect(sent).toEqual([['flagger-unselect'], ['flagger-select', 'p3', true], ['flagger-select', 'p4', false]])
  // The answers lag behind the taps: first no choice, then the first half, then both. After each
  // one the button must stay inactive and p4 must stay chosen.
  for (const chosen of [{}, {redirectFromPlayerId: 'p3'}, {redirectFromPlayerId: 'p3', redirectToPlayerId: 'p4'}]) {
    tell('flagger-state', {redirectCount: 2, ...chosen})
    expect([flagButton.isActive!(state()), selectedRedirectToPlayerId(state())]).toEqual([false, 'p4'])
  }
})

test('votes are hidden once, however late the answer comes', () => {
  sit('storm-wolf', {phase: 'day-voting'})
  for (let presses = 0; presses < 2; presses++) store.dispatch(hideVotes.press())
  tell('storm-wolf-state', {hideVotesCount: 1})
  store.dispatch(hideVotes.press())
  // Three presses with one answer between the second and the third must leave exactly two
  // commands.
  expect(sent).toEqual([['storm-wolf-hide-votes'], ['storm-wolf-hide-votes']])
})

test.each([
  // A second tap would take the pick back, unseen.
  {role: 'analyst', ability: analyse, known: {day: 2}, second: 'p3'},
  {role: 'violinist', ability: play, known: {comparedPlayerId: 'p5'}, second: 'p4'},
])('the $role asks once, however late the answer comes', ({role, ability, known, second}) => {
  sit(role)
  tell(`${role}-state`, known)
  // The second tap comes before any answer and must send nothing, whether it hits the same player
  // (analyst) or another one (violinist).
  for (const playerId of ['p3', second]) store.dispatch(ability.tap(playerId))
  expect(sent).toEqual([[`${role}-select`, 'p3']])
  // The server repeats the state it sent before the taps, without the choice. That answer ends the
  // wait, so the next tap goes out as the second command.
  tell(`${role}-state`, known)
  store.dispatch(ability.tap(second))
  expect(sent).toHaveLength(2)
})
