/*
 * Checks who survives an attack when protection, or a way past it, is in play. In most cases seat
 * 0 is of the pack and seat 1 holds the role under test. A protecting move is made during the
 * night, then bite lets the pack attack and carries the game on to the morning, where dead shows
 * the outcome. The seats given to told are exactly the players who received the message. The day
 * number goes up at nightfall, so the second night already counts as day 2.
 */
import {ruleCase} from '../ruleCase.ts'

ruleCase('the doctor saves the victim', 'werewolf doctor', t => t.act(1, 'doctor-protect', 2).bite(2).dead())
ruleCase('the doctor takes a choice back', 'werewolf doctor', t => {
  // Naming seat 2 moves the protection away from seat 3, and naming seat 2 again removes it, so
  // the bite kills.
  t.act(1, 'doctor-protect', 3).act(1, 'doctor-protect', 2).act(1, 'doctor-protect', 2).bite(2).dead(2)
})
ruleCase('the bodyguard survives the first attack, not the second', 'werewolf bodyguard', t => {
  t.act(1, 'bodyguard-protect', 2).bite(2).dead()
  // The second attack kills the bodyguard in place of the guarded player, so seat 2 is still
  // alive.
  t.night().act(1, 'bodyguard-protect', 2).bite(2).dead(1)
})
ruleCase('the witch protects once', 'werewolf witch', t => {
  t.act(1, 'witch-protect', 2).bite(2).dead().told('witch-state', [1], {protectionsLeft: 0})
  t.night().refuses(1, 'witch-protect', 2)
})
ruleCase('the witch kills once, from the second night on', 'werewolf witch', t => {
  // The witch is bitten in the same night in which she kills. Both deaths count, since her move
  // was made before the attack.
  t.refuses(1, 'witch-kill', 2).night().act(1, 'witch-kill', 2).refuses(1, 'witch-kill', 3).bite(1).dead(1, 2)
})

ruleCase('a frenzy kills the victim and the protectors, for one night', 'werewolf-berserk doctor doctor', t => {
  // A frenzy is chosen by day for the coming night. At night the command is refused.
  t.refuses(0, 'werewolf-berserk-frenzy').day().act(0, 'werewolf-berserk-frenzy').night()
  // The doctor at seat 1 dies along with seat 3. A night later the other doctor's protection holds
  // again, so the frenzy is over and cannot be repeated.
  t.told('werewolf-berserk-frenzy', [0], {day: 2}).act(1, 'doctor-protect', 3).bite(3).dead(1, 3)
  t.refuses(0, 'werewolf-berserk-frenzy').night().act(2, 'doctor-protect', 4).bite(4).dead(1, 3)
})
ruleCase('a cancelled frenzy comes back', 'werewolf-berserk doctor', t => {
  // The second command cancels the first, so the doctor's protection works that night and
  // frenzyCount is still 1.
  t.day().act(0, 'werewolf-berserk-frenzy').act(0, 'werewolf-berserk-frenzy')
  t.night().act(1, 'doctor-protect', 3).bite(3).dead().sees(0, 'werewolf-berserk-state', {frenzyCount: 1})
})
ruleCase(
  'without its flag a frenzy cannot be cancelled',
  'werewolf-berserk',
  t => t.day().act(0, 'werewolf-berserk-frenzy').refuses(0, 'werewolf-berserk-frenzy'),
  {flags: {}},
)
ruleCase('the ghost lady is bound to the player she saves, and dies with them', 'werewolf ghost-lady seer', t => {
  // Nobody attacked seat 3 during the first visit, so no bond came of it and she may visit seat 2.
  // The bond starts with an attack that she stops.
  t.act(1, 'ghost-lady-visit', 3).day().night().act(1, 'ghost-lady-visit', 2).bite(2).dead()
  // Both sides learn the other's role. Once bound she cannot visit anybody else, and the next bite
  // on seat 2 kills both.
  t.knows(1, 2, 'seer').knows(2, 1, 'ghost-lady').night().refuses(1, 'ghost-lady-visit', 3).bite(2).dead(1, 2)
})
ruleCase('the night watchman pays once a night, and can move the last protection', 'werewolf night-watchman', t => {
  // The second call takes the protection back, and its cost is returned: all 3 are still there.
  t.act(1, 'night-watchman-protect', 2).act(1, 'night-watchman-protect', 2)
  t.sees(1, 'night-watchman-state', {remainingProtections: 3})
  // Nights one, two and three use up the 3 protections. Moving the last one from seat 2 to seat 3
  // within the third night costs nothing more, and the fourth night is refused.
  t.act(1, 'night-watchman-protect', 2).night().act(1, 'night-watchman-protect', 2).night()
  t.act(1, 'night-watchman-protect', 2).act(1, 'night-watchman-protect', 3).bite(3).dead()
  t.sees(1, 'night-watchman-protected', {protectedPlayers: ['p3']})
  t.night().refuses(1, 'night-watchman-protect', 2)
})
ruleCase('jelly stops one kill by the village, but not the pack', 'jelly-wolf witch witch jelly-wolf', t => {
  // Seat 4 dies in spite of jelly because the attack comes from the pack. Seat 0 keeps its own
  // jelly for the next night.
  t.act(0, 'jelly-wolf-protect', 0).act(3, 'jelly-wolf-protect', 4).bite(4).dead(4)
  // The first witch's kill uses up the jelly on seat 0. The second witch is needed because a witch
  // kills once.
  t.night().refuses(0, 'jelly-wolf-protect', 3).act(1, 'witch-kill', 0).day().dead(4)
  t.sees(0, 'jelly-wolf-state', {protectedPlayerId: undefined}).night().act(2, 'witch-kill', 0).day().dead(0, 4)
})
ruleCase('meat protects, and takes the vote of the next day', 'werewolf butcher', t => {
  t.refuses(1, 'butcher-give-meat', 2).night()
  // Four pieces are given and the fifth is refused. Naming seat 5 again takes that piece back,
  // which is why seat 5 can vote later while seat 2 cannot.
  for (const seat of [2, 3, 4, 5]) t.act(1, 'butcher-give-meat', seat)
  t.refuses(1, 'butcher-give-meat', 6).act(1, 'butcher-give-meat', 5).bite(2).dead()
  t.told('game-day-effects', [2, 3, 4], {butcherFeeding: 2})
  t.voting().vote(5, 0).refuses(2, 'game-vote', {voting: 'day-village', targetPlayerId: 'p0'})
})
ruleCase('poison given by day pierces protection that night', 'toxic-wolf doctor werewolf', t => {
  // Seat 2 is refused as a fellow werewolf.
  t.refuses(0, 'toxic-wolf-poison', 3).day().refuses(0, 'toxic-wolf-poison', 2).act(0, 'toxic-wolf-poison', 3)
  t.night().told('toxic-wolf-poisoned', [0, 2], {day: 2}).act(1, 'doctor-protect', 3).bite(3).dead(3)
  // Poison lasts for the coming night only: after one more night has passed, the doctor can save
  // seat 4.
  t.act(0, 'toxic-wolf-poison', 4).night().night().act(1, 'doctor-protect', 4).bite(4).dead(3)
})
ruleCase(
  'under the older rules poison is given at night, from the second on',
  'toxic-wolf doctor',
  t => {
    // The poison is given and takes effect within the same night, so the doctor cannot save seat
    // 3.
    t.refuses(0, 'toxic-wolf-poison', 3).day().refuses(0, 'toxic-wolf-poison', 3)
    t.night().act(0, 'toxic-wolf-poison', 3).act(1, 'doctor-protect', 3).bite(3).dead(3)
  },
  {flags: {}},
)
ruleCase('each dog stays and stops its own enemy; two attacks tire both', 'werewolf watchdog serial-killer', t => {
  // The dog at seat 4 watches for solo killers, so it does not stop the pack.
  t.act(1, 'watchdog-guard-from-werewolves', 3).act(1, 'watchdog-guard-from-solo-killers', 4).bite(4).dead(4)
  // The dog at seat 3 was not placed again, yet it stops this bite, while the other dog stops the
  // serial killer at seat 5. With one attack stopped by each, no uses remain.
  t.night().act(1, 'watchdog-guard-from-solo-killers', 5).vote(2, 5, 'serial-killer').bite(3).dead(4)
  t.sees(1, 'watchdog-state', {remainingAbilityUses: 0, wwDogTargetPlayerIds: []})
  t.night().refuses(1, 'watchdog-guard-from-werewolves', 3).bite(3).dead(3, 4)
})
ruleCase('the snow angel saves two different players', 'werewolf snow-angel', t => {
  // Guarding seat 3 while seat 5 is bitten saves nobody, so it does not count as one of the two
  // saves.
  t.act(1, 'snow-angel-protect', 2).bite(2).dead().night().act(1, 'snow-angel-protect', 3).bite(5)
  // Seat 2 has been saved before, and seat 3 was guarded the night before. Saving seat 4 is the
  // second save, after which the angel is refused again.
  t.night().refuses(1, 'snow-angel-protect', 2).refuses(1, 'snow-angel-protect', 3)
  t.act(1, 'snow-angel-protect', 4).bite(4).dead(5).night().refuses(1, 'snow-angel-protect', 3)
})
ruleCase(
  'the stubborn werewolf survives one kill, but no vote',
  'stubborn-werewolf witch witch stubborn-werewolf',
  t => {
    // The first kill only wounds, and just the wounded player is told.
    t.night().act(1, 'witch-kill', 0).day().dead().told('game-stubborn-werewolf-wounded', [0], {active: true})
    // Seat 3 was never wounded and still dies by the vote. The second witch's kill then finds seat
    // 0 with nothing left to absorb it.
    t.lynch(3).dead(3).act(2, 'witch-kill', 0).day().dead(0, 3)
  },
)
