/** Servers may leave out of a role's state what the app also knows by itself: the player's own choices, for the most part. */
import {expect, test} from 'vitest'
import {createStore} from '~/base/createStore'
import {connectionWasLost, receive} from '~/game/connection/receive'
import {serverEvents} from '~/game/protocol/messages'
import '~/game/roles/all'
import {KEY_ROTATE_STATE, KEY_SELECTED_GRID_IDX} from '~/game/roles/bomber/state'
import {drown} from '~/game/roles/siren/state'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'
import {gameMoment} from '../../../tests/gameMoment'

/**
 * The player's own pick, in the shape that five of the roles below share. Its day 2 is also the
 * day that the first test sets up, so the choice counts as one of the current day.
 */
const chosen = {targetPlayerId: 'p3', day: 2}
const line = {id: '1', msg: 'hi', authorId: 'p4'}
/** What every server tells, and what only some do. */
const states: {readonly [event: string]: readonly [always: object, sometimes: object]} = {
  'jailer-state': [
    {shotsRemaining: 1, jailedPlayerId: 'p3', day: 2},
    {jailedTeamMemberId: 'p5', executionDay: 2, chatMessages: [line]},
  ],
  'split-wolf-state': [{}, {playerId: 'p3', remainingNights: 2}],
  'vigilante-state': [{}, {bullets: 0, reveals: 0, shootDay: 1, revealDay: 2}],
  'baker-state': [{breadOwners: ['p4']}, chosen],
  'siren-state': [{day: 2, killedPlayerCount: 1}, {drownedPlayerIds: ['p3']}],
  'astronomer-state': [{meteorShowerCount: 1}, chosen],
  'witch-state': [{}, {killsLeft: 0, protectionsLeft: 0, protectedPlayerId: 'p3', day: 2}],
  'wolf-summoner-state': [{reviveCount: 1}, chosen],
  'medium-state': [{revives: 1, messages: [line]}, chosen],
  'santa-state': [{giftCount: 1}, {usedDay: 2}],
  'easter-bunny-state': [{eggCount: 1}, {usedDay: 2}],
  'pumpkin-king-state': [{candyBucketCount: 1}, {targetPlayerId: 'p3'}],
  'trapper-state': [{trapsActivated: ['p3']}, {activatedOnDay: 2}],
  'sheriff-state': [{day: 2, targetPlayerIds: ['p3']}, {victimIds: ['p4']}],
  'flower-child-state': [{protectCount: 1}, chosen],
  'wolffluencer-state': [{influencedPlayerId: 'p3', influencedDay: 2}, {voteTargetId: 'p4'}],
}

// Runs three messages through one store for each role: the full state, the same without its
// optional part, and the same with that part set to null. Leaving a name out must change nothing,
// while null must end what was known.
test('the app keeps what a state leaves out, until it is said to have ended', () => {
  for (const [event, [always, sometimes]] of Object.entries(states)) {
    const store = createStore()
    // The role is the event's name without its ending, so 'witch-state' makes the player a
    // 'witch'. A key in the table must therefore be a role's name followed by '-state'.
    store.dispatch(gameMoment({role: event.replace('-state', ''), phase: 'night', day: 2}))
    // Hands over the payload as JSON text and returns the game part of the state after it. The
    // store lives through all three calls, so each result also holds what earlier messages left
    // behind.
    const afterState = (payload: object) => {
      receive(store, event, JSON.stringify(payload))
      return store.getState().game
    }
    // The full state has to come first, because the next line asks whether its optional part
    // survives a message that lacks it.
    const known = afterState({...always, ...sometimes})
    expect(afterState(always), event).toEqual(known)
    // Without this half, a role that ignored its optional fields altogether would pass the check
    // above. For the siren, drownedPlayerIds goes from ['p3'] to null, and the game may no longer
    // look the same.
    expect(
      afterState({...always, ...Object.fromEntries(Object.keys(sometimes).map(name => [name, null]))}),
      event,
    ).not.toEqual(known)
  }
})

test('each such state of a role is listed here', () => {
  // Picks the events whose record has a `complete` entry and that belong to a role, not to the
  // game as a whole. The owner is split off first, so only the rest of the record is searched.
  const events = Object.entries(serverEvents).filter(
    ([, {owner, ...message}]) => owner !== 'game' && 'complete' in message,
  )
  // Both lists are sorted, since only their members matter. A new event of this kind fails here
  // until it gets a row in the table above.
  expect(events.map(([name]) => name).sort()).toEqual(Object.keys(states).sort())
})

// The follower's vote is stored as a target together with its day. A state of day 3 that says
// nothing of a vote must leave both as they were, or the vote of day 2 would pass for one of day
// 3.
test("yesterday's vote of a follower is none for today's", () => {
  const store = createStore()
  store.dispatch(gameMoment({role: 'wolffluencer', phase: 'night', day: 2}))
  const receiveState = (payload: object) => receive(store, 'wolffluencer-state', payload)
  // Reads the raw entries of the game state by their key names, so the day stored beside the vote
  // can be compared too.
  const voteKeys = () =>
    Object.entries(store.getState().game ?? {}).filter(([key]) => /^wolffluencer-vote-(target|day)$/.test(key))
  receiveState({influencedPlayerId: 'p3', influencedDay: 2, voteTargetId: 'p4'})
  const ofYesterday = voteKeys()
  expect(ofYesterday).toHaveLength(2)
  receiveState({influencedPlayerId: 'p5', influencedDay: 3})
  expect(voteKeys()).toEqual(ofYesterday)
})

test('whoever has survived a drowning can be drowned again in the next night', () => {
  const store = createStore()
  store.dispatch(featureFlagsSet({featureFlags: new FeatureFlags({season41RoleQOLRoles: ['siren']})}))
  const enchanted = {selectedDay: 1, enchantedPlayerIds: ['p3', 'p4']}
  // Moves the siren to the given night, delivers the state of that night and returns a pair for p3
  // and p4: whether the seat shows as drowned, and whether it is offered as a target.
  const seatsAfter = (day: number, drowned: object) => {
    store.dispatch(gameMoment({role: 'siren', phase: 'night', day}))
    receive(store, 'siren-state', JSON.stringify({...enchanted, day, ...drowned}))
    const state = store.getState()
    return ['p3', 'p4'].map(id => [drown.playerIsSelected(id)(state), drown.playerIsSelectable(id)(state)])
  }
  const [isDrowned, isOffered] = [
    [true, false],
    [false, true],
  ] as const
  expect(seatsAfter(2, {killedPlayerCount: 1, drownedPlayerIds: ['p3']})).toEqual([isDrowned, isOffered])
  // The same night once more, without the list of the drowned: p3 stays drowned and is not offered
  // again.
  expect(seatsAfter(2, {killedPlayerCount: 1})).toEqual([isDrowned, isOffered])
  // Night 3 names nobody either, but now the list kept from night 2 is out of date, so p3 is
  // offered again like p4.
  expect(seatsAfter(3, {killedPlayerCount: 0})).toEqual([isOffered, isOffered])
})

test.each([
  ['has nothing more to say of earlier bombs', {}],
  ['also tells of earlier bombs', {'bomber-bombs-active': {playerIds: ['p1'], explosionDay: 2}}],
])('tonight’s line of bombs outlives a lost connection when the snapshot %s', (_, earlierBombs) => {
  const store = createStore()
  store.dispatch(gameMoment({role: 'bomber', phase: 'night', day: 3}))
  // A bomb of day 2, already past on day 3, is known before the connection breaks. It must not be
  // mistaken for tonight's line, whether or not the snapshot repeats it.
  receive(store, 'bomber-bombs-active', JSON.stringify({playerIds: ['p1'], explosionDay: 2}))
  const line = {playerIds: ['p5', 'p6'], gridIdx: 5, rotation: 2}
  connectionWasLost(store)
  // The snapshot brings tonight's line, and in the second case the old bombs after it. Grid index
  // 5 and rotation 2 must come through both times.
  receive(store, 'game-snapshot', JSON.stringify({'bomber-state': line, ...earlierBombs}))
  expect([KEY_SELECTED_GRID_IDX(store.getState()), KEY_ROTATE_STATE(store.getState())]).toEqual([5, 2])
})
