/*
 * Builds small votings from two-letter strings, voter first and target second, and compares their
 * tallies as short text such as "y2 x1". Every change returns a voting to chain on, so the helpers
 * can fold votes one by one and the last test can still inspect the untouched start.
 */
import {expect, test} from 'vitest'
import {Voting} from '~/game/records/voting'

const voting = (...votes: readonly string[]) =>
  votes.reduce((total, [voter, target]) => total.addVote(voter!, target!), new Voting('day-village'))
const results = (tally: Voting) =>
  tally
    .getResults()
    .map(({targetPlayerId, voteCount}) => targetPlayerId + voteCount)
    .join(' ')

test.each([
  ['the most votes first', voting('ax', 'by', 'cy'), 'y2 x1'],
  ['of equals the one who was named last', voting('ax', 'by', 'cx', 'dy'), 'y2 x2'],
  ['an extra vote counts', voting('ax', 'ax', 'by'), 'x2 y1'],
  ['a new choice replaces all votes of the player', voting('ax', 'ax', 'by').setVote('a', 'y'), 'y2'],
  ['votes for one who is out are gone', voting('ax', 'by', 'cx').removeVotesForPlayer('x'), 'y1'],
  ['from the server', Voting.fromObject('day-village', {a: ['x', 'x'], b: ['y'], c: 'nonsense'}), 'x2 y1'],
])('%s', (_, tally, expected) => expect(results(tally)).toBe(expected))

test('a voting is never changed, and voters keep their order', () => {
  const before = voting('ax', 'by')
  // `setVote` deletes and re-adds "a", which moves it behind "b". Removing the votes for "y" then
  // empties both lists but keeps both voters.
  const after = before.setVote('a', 'y').removeVotesForPlayer('y')
  expect(after.getIdsOfPlayerThatVoted()).toEqual(['b', 'a'])
  expect([
    after.getVotes(),
    after.isVotedFor('y'),
    after.getVotesByPlayer('a'),
    after.getVotesByPlayer('nobody'),
  ]).toEqual([[], false, [], []])
  expect([results(before), before.clear().id, before.isVotingFor('a', 'x')]).toEqual([
    'x1 y1'.split(' ').reverse().join(' '),
    'day-village',
    true,
  ])
})
