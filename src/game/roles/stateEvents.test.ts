/** Servers may leave out of a role's state what the app also knows by itself: the player's own choices, for the most part. */
import {expect, test} from 'vitest'
import {createStore} from '~/base/createStore'
import {receive} from '~/game/connection/receive'
import {serverEvents} from '~/game/protocol/messages'
import '~/game/roles/all'
import {gameMoment} from '../../../tests/gameMoment'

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

test('the app keeps what a state leaves out, until it is said to have ended', () => {
  for (const [event, [always, sometimes]] of Object.entries(states)) {
    const store = createStore()
    store.dispatch(gameMoment({role: event.replace('-state', ''), phase: 'night', day: 2}))
    const afterState = (payload: object) => {
      receive(store, event, JSON.stringify(payload))
      return store.getState().game
    }
    const known = afterState({...always, ...sometimes})
    expect(afterState(always), event).toEqual(known)
    expect(
      afterState({...always, ...Object.fromEntries(Object.keys(sometimes).map(name => [name, null]))}),
      event,
    ).not.toEqual(known)
  }
})

test('each such state of a role is listed here', () => {
  const events = Object.entries(serverEvents).filter(
    ([, {owner, ...message}]) => owner !== 'game' && 'complete' in message,
  )
  expect(events.map(([name]) => name).sort()).toEqual(Object.keys(states).sort())
})

test("yesterday's vote of a follower is none for today's", () => {
  const store = createStore()
  store.dispatch(gameMoment({role: 'wolffluencer', phase: 'night', day: 2}))
  const receiveState = (payload: object) => receive(store, 'wolffluencer-state', payload)
  const voteKeys = () =>
    Object.entries(store.getState().game ?? {}).filter(([key]) => /^wolffluencer-vote-(target|day)$/.test(key))
  receiveState({influencedPlayerId: 'p3', influencedDay: 2, voteTargetId: 'p4'})
  const ofYesterday = voteKeys()
  expect(ofYesterday).toHaveLength(2)
  receiveState({influencedPlayerId: 'p5', influencedDay: 3})
  expect(voteKeys()).toEqual(ofYesterday)
})
