/*
 * Plays whole games in which one death brings about another, at once or a phase later, and
 * compares who is dead at each point. The roles named for a case take the seats from 0 up, so the
 * numbers in the steps are seats, and a seat past the end of the list is a plain villager. The
 * steps of one case run in order on a single game, which makes their order the timeline. The dead
 * check names everybody who has died so far, and without arguments it says that nobody has.
 */
import {expect} from 'vitest'
import {ruleCase} from '../ruleCase.ts'

ruleCase('two couples are told apart after the game, each with its cupid', 'werewolf cupid cupid', t => {
  t.act(1, 'cupid-select', 3).act(1, 'cupid-select', 4).act(2, 'cupid-select', 5).act(2, 'cupid-select', 6)
  t.bite(8).lynch(0).won('VILLAGERS')
  // The cupid in seat 1 joined 3 and 4, the one in seat 2 joined 5 and 6. Each cupid shares the
  // number of the couple it made.
  t.told('game-finished', [0, 1, 2, 3, 4, 5, 6, 7, 8], {
    playerSecondaryTeamMapping: {p1: 1, p3: 1, p4: 1, p2: 2, p5: 2, p6: 2},
  })
})
ruleCase('lovers cannot shoot each other, and die together even without cupid', 'werewolf cupid gunner', t => {
  t.act(1, 'cupid-select', 2).act(1, 'cupid-select', 3).bite(1).told('game-lovers', [1, 2, 3])
  // The bite has already killed the cupid, yet lynching 3 still takes 2 along.
  t.voting().refuses(2, 'gunner-shoot', 3).lynch(3).dead(1, 2, 3)
})
ruleCase(
  'where all are in love, everybody has one lover from the start',
  'werewolf cupid',
  t => {
    // Both partners see the same ids in the same order, so ten seats give five different strings.
    const couples = t.game.seats.map(({id}) => t.game.snapshot(id)['game-lovers']!.playerIds!.join())
    expect(new Set(couples).size).toBe(5)
    t.refuses(1, 'cupid-select', 2).lynch(2)
    expect(t.game.living).toHaveLength(8)
  },
  {seats: 10, settings: {allCoupled: true}},
)

ruleCase('revenge runs down a chain', 'junior-werewolf avenger werewolf', t => {
  // Lynching 0 kills its choice 1, whose own choice 3 then dies too.
  t.refuses(1, 'avenger-select', 3)
    .act(0, 'junior-werewolf-select', 1)
    .day()
    .act(1, 'avenger-select', 3)
    .lynch(0)
    .dead(0, 1, 3)
})
ruleCase('who leaves, or has taken the choice back, takes nobody along', 'junior-werewolf avenger werewolf', t => {
  // Seat 3 survives because the junior werewolf left the game, and seat 4 because selecting
  // without a target clears the choice.
  t.day()
    .act(0, 'junior-werewolf-select', 3)
    .act(0, 'leave')
    .act(1, 'avenger-select', 4)
    .act(1, 'avenger-select')
    .lynch(1)
    .dead(0, 1)
})
ruleCase('the split wolf and its partner die together, either way', 'split-wolf split-wolf werewolf', t => {
  // Another split wolf is no valid partner. The first pair loses the partner first, the second
  // pair loses the wolf first.
  t.refuses(0, 'split-wolf-bind', 2)
    .act(0, 'split-wolf-bind', 3)
    .act(1, 'split-wolf-bind', 4)
    .bite(3)
    .dead(0, 3)
    .lynch(1)
    .dead(0, 1, 3, 4)
})
ruleCase(
  'by the older rules the split wolf binds in two nights only',
  'split-wolf',
  t => {
    t.day()
      .refuses(0, 'split-wolf-bind', 3)
      .night()
      .act(0, 'split-wolf-bind', 3)
      .night()
      .refuses(0, 'split-wolf-bind', 4)
  },
  {flags: {}},
)

ruleCase('the corrupted cannot vote and die at dusk', 'corruptor werewolf', t => {
  t.act(0, 'corruptor-corrupt', 2)
    .voting()
    .dead()
    .refuses(2, 'game-vote', {voting: 'day-village', targetPlayerId: 'p0'})
    .night()
    .dead(2)
})
ruleCase('candy kills a night later, unless the victim is protected then', 'candy-wolf doctor', t => {
  t.refuses(0, 'candy-wolf-poison', 2)
    .night()
    .act(0, 'candy-wolf-poison', 2)
    .day()
    .dead()
    .sees(2, 'candy-wolf-self-poisoned', {day: 2})
  // Seat 2 was poisoned in the second night and is dead by the day after the third. Seat 3,
  // poisoned in the third, is due after the fourth, when the doctor protects it.
  t.night()
    .act(0, 'candy-wolf-poison', 3)
    .day()
    .dead(2)
    .night()
    .refuses(0, 'candy-wolf-poison', 4)
    .act(1, 'doctor-protect', 3)
    .day()
    .dead(2)
})

ruleCase('a gift that is given away kills; of two that are kept, one goes off', 'evil-santa werewolf', t => {
  t.day()
    .act(0, 'evil-santa-select', [2, 3])
    .night()
    .refuses(4, 'evil-santa-toggle-kill')
    .act(2, 'evil-santa-toggle-kill')
    .day()
    .dead(3)
  // Santa holds the other gift here, and seat 4, who tries to pass the death on, is the one who
  // dies.
  t.act(0, 'evil-santa-select', [0, 4]).night().act(4, 'evil-santa-toggle-kill').day().dead(3, 4)
  t.act(0, 'evil-santa-select', [5, 6]).day()
  // Neither holder toggled the kill, so the test fixes how many survive but not which seat.
  expect([5, 6].filter(seat => t.seat(seat).isAlive)).toHaveLength(1)
})

ruleCase('ribbons block until one gives their life, and spare werewolves', 'yule-wolf werewolf doctor', t => {
  t.day()
    .act(0, 'yule-wolf-select', [1, 2, 3])
    .day()
    .sees(2, 'yule-wolf-self-selected', {selectedPlayerIds: ['p1', 'p3']})
  // The block stops the doctor's ability but not the werewolf's vote, and a werewolf cannot give
  // its life for the others.
  t.night().refuses(2, 'doctor-protect', 4).vote(1, 5, 'werewolves').refuses(1, 'yule-wolf-self-sacrifice')
  t.act(3, 'yule-wolf-self-sacrifice').dead(3).act(2, 'doctor-protect', 4).refuses(0, 'yule-wolf-select', [4, 5, 6])
})

ruleCase('the president is known, out of reach of the pack, and must not be voted out', 'werewolf president', t => {
  t.knows(2, 1, 'president')
    .refuses(0, 'game-vote', {voting: 'werewolves', targetPlayerId: 'p1'})
    .lynch(1)
    .won('PRESIDENT_KILLED', 0)
})
