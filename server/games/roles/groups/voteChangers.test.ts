/*
 * Plays scripted votes with roles that protect the accused, move votes, hide them or forge them.
 * Most cases open the voting, use an ability, cast votes and then compare the dead or the tally as
 * one particular seat sees it. That point of view matters, since the same votes can look different
 * to the pack and to the village. Where nothing else is said the table has nine seats, and the
 * first role named sits in seat 0. The last two cases use four assassins with their own rules for
 * winning and for ties.
 */
import {expect} from 'vitest'
import {ruleCase, type TestTable} from '../ruleCase.ts'

/**
 * Casts one vote per voter in the order given and returns the table, so the chain can go on.
 */
function votes(t: TestTable, voters: readonly number[], target: number) {
  for (const voter of voters) t.vote(voter, target)
  return t
}
const voteAgainst = (seat: number) => ({voting: 'day-village', targetPlayerId: `p${seat}`})
const votesSeenBy = (t: TestTable, seat: number) => t.game.snapshot(`p${seat}`)['game-votes']!.votings!['day-village']

for (const role of ['flower-child', 'guardian-wolf'] as const)
  ruleCase(`the ${role}'s protection lasts a day and is spent only when it saves`, `werewolf ${role}`, t => {
    // Protecting seat 2 while seat 3 is voted out costs nothing, so the protection can be used
    // again a day later.
    t.refuses(1, `${role}-protect`, 2).day().act(1, `${role}-protect`, 2).lynch(3).dead(3)
    // Now the protected player is the one voted out. The rescue spends the ability, hence the
    // refusal and the death of seat 2 on the following day.
    t.day().act(1, `${role}-protect`, 1).lynch(1).dead(3).told(`${role}-protection-used`, [1])
    t.day().refuses(1, `${role}-protect`, 2).lynch(2).dead(2, 3)
  })

ruleCase('the resolutionist survives one verdict and stops voting', 'werewolf resolutionist guardian-wolf', t => {
  // The guardian wolf's protection comes first, so the resolutionist's own escape is still unused
  // after this verdict and saves seat 1 from the next one.
  t.day().act(2, 'guardian-wolf-protect', 1).lynch(1).sees(1, 'resolutionist-state', {abilityUsed: false})
  t.lynch(1).dead().knows(5, 1, 'resolutionist')
  t.voting().refuses(1, 'game-vote', voteAgainst(0)).lynch(1).dead(1)
})

ruleCase('the gentlewolf adds a vote against a player, or takes one away', 'gentlewolf werewolf', t => {
  const select = (seat: number, increase: boolean) => ({playerId: `p${seat}`, increase})
  t.voting().refuses(0, 'gentlewolf-select', select(1, true)).act(0, 'gentlewolf-select', select(1, false))
  t.sees(5, 'game-gentlewolf-targets', {targetPlayerIdsDecrease: ['p1']})
  // Five votes less one make four, which is not enough among nine players, so nobody dies.
  votes(t, [2, 3, 4, 5, 6], 1).night().dead()
  t.voting().act(0, 'gentlewolf-select', select(8, true)).refuses(0, 'gentlewolf-select', select(8, false))
  // Four votes plus the added one make five, a majority of nine, and seat 8 dies.
  votes(t, [2, 3, 4, 5], 8).night().dead(8).sees(0, 'gentlewolf-state', {increaseUses: 1, decreaseUses: 1})
})

ruleCase('an influenced player votes as told, until the wolffluencer dies', 'wolffluencer werewolf gunner', t => {
  t.refuses(0, 'wolffluencer-influence', 1).act(0, 'wolffluencer-influence', 3)
  // The influenced player can neither vote freely nor be made to vote against themselves.
  t.voting().refuses(3, 'game-vote', voteAgainst(0)).refuses(0, 'wolffluencer-set-vote', 3)
  t.act(0, 'wolffluencer-set-vote', 8)
  expect(votesSeenBy(t, 5)).toEqual({p3: ['p8']})
  // Once the gunner has shot the wolffluencer, seat 3 casts a vote of their own again.
  t.act(2, 'gunner-shoot', 0).vote(3, 1)
})

ruleCase(
  'the storm clears the chat, moves the seats and hides the votes outside the pack',
  'storm-wolf werewolf',
  t => {
    t.day().act(3, 'game-chat-public-msg', {msg: 'It is 1'}).refuses(0, 'storm-wolf-shuffle-players')
    t.act(0, 'storm-wolf-use-ability').refuses(0, 'storm-wolf-use-ability')
    expect(t.game.publicChat.historyFor('p4').filter(({msg}) => msg)).toEqual([])
    expect(t.game.seats.map(({gridIdx}) => gridIdx)).not.toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8])
    t.voting().vote(1, 5).vote(3, 5)
    // A pack member sees the other wolf's target but not the villager's. Outside the pack both
    // targets are missing. The voters still appear with an empty list, so it stays visible who has
    // voted.
    expect([votesSeenBy(t, 0), votesSeenBy(t, 4)]).toEqual([
      {p1: ['p5'], p3: []},
      {p1: [], p3: []},
    ])
  },
)
ruleCase(
  'without the combined storm, each part is used by itself',
  'storm-wolf',
  t => {
    // Under this flag the combined command is refused, and shuffling, clearing and hiding are
    // separate commands. Hiding the votes cannot be repeated at once.
    t.day().refuses(0, 'storm-wolf-use-ability').act(0, 'storm-wolf-shuffle-players').act(0, 'storm-wolf-clear-chat')
    t.act(0, 'storm-wolf-hide-votes').refuses(0, 'storm-wolf-hide-votes')
    t.sees(0, 'storm-wolf-state', {canShuffle: false, canClearChat: false, hideVotesCount: 1})
  },
  {flags: {stormWolfEvilAndFogActive: true}},
)

ruleCase('a faked vote goes to a player outside the pack, and only its voter is told', 'swamp-wolf werewolf', t => {
  t.day().act(0, 'swamp-wolf-fake-vote', 3).voting().refuses(3, 'game-vote', voteAgainst(0))
  // The pattern allows seats 2 and 4 to 8, which leaves out the pack in 0 and 1 and the voter in
  // 3.
  expect(votesSeenBy(t, 5)).toEqual({p3: [expect.stringMatching(/p[24-8]/)]})
  t.told('swamp-wolf-vote-faked', [3]).sees(5, 'swamp-wolf-fake-vote-targets', {targetPlayerIds: ['p3']})
})
ruleCase("the flood stops the village's abilities for one day", 'swamp-wolf flower-child guardian-wolf', t => {
  t.refuses(0, 'swamp-wolf-flood').night().act(0, 'swamp-wolf-flood').told('game-swamp-wolf-flood', [])
  // The flood was started the night before. It stops the flower child but not the guardian wolf,
  // and has passed by the next day.
  t.day().refuses(1, 'flower-child-protect', 1).act(2, 'guardian-wolf-protect', 2)
  t.day().act(1, 'flower-child-protect', 1)
})

ruleCase('a dead ghost wolf votes by day, unseen', 'ghost-wolf werewolf', t => {
  // Death ends the ghost wolf's part in the pack's vote at night. By day its vote is the fourth
  // against seat 8, while the tally shown to others has an empty list for it.
  t.lynch(0).refuses(0, 'game-vote', {voting: 'werewolves', targetPlayerId: 'p5'})
  votes(t.voting(), [0, 1, 2, 3], 8)
  expect(votesSeenBy(t, 5)!.p0).toEqual([])
  t.night().dead(0, 8)
})

const assassins = 'assassin assassin assassin assassin'
const convention = {seats: 4, settings: {assassinsConvention: true}}
ruleCase(
  'a crown bars votes for a day, the dead award a new one, and the last two assassins win',
  assassins,
  t => {
    t.day().act(0, 'assassin-give-immunity', 0).refuses(0, 'assassin-give-immunity', 1)
    // The crown makes a vote against seat 0 impossible. A single vote is then enough to remove
    // seat 3, and with three assassins left nobody has won.
    t.voting().refuses(1, 'game-vote', voteAgainst(0)).vote(1, 3).night().dead(3).won(undefined)
    // The dead assassin's vote gives seat 1 a second immunity, while seat 0 has used up its own.
    // With seat 0 voted out, the two survivors share the win.
    t.voting().act(3, 'game-vote-of-the-dead', {targetPlayerId: 'p1'}).night()
    t.sees(0, 'assassin-state', {immunities: 0}).sees(1, 'assassin-state', {immunities: 2})
    t.lynch(0).won('ASSASSIN_TIE', 1, 2)
  },
  convention,
)
ruleCase(
  'a tie at the convention goes to one run-off between the tied',
  assassins,
  t => {
    // Seats 0 and 1 have one vote each, so both go to the run-off. The other two become immune,
    // which limits the new votes to the tied pair.
    t.voting().vote(0, 1).vote(1, 0).game.endPhase()
    t.sees(2, 'assassin-immune-players', {immunePlayerIds: ['p2', 'p3']}).refuses(0, 'game-vote', voteAgainst(2))
    // The run-off is tied as well. No further round follows: the game is no longer open and nobody
    // has died.
    t.vote(2, 0).vote(3, 1).game.endPhase()
    expect(t.game.isOpen).toBe(false)
    t.dead()
  },
  convention,
)
