/*
 * Checks the roles that kill or reveal by day: when a weapon may first be used, how often, and who
 * dies if it hits the wrong player. Seats follow the role list from 0, with villagers behind it.
 * Many refusals depend on the phase alone, so the same command is tried before and after a change
 * of phase. The dead lists add up over a case, and an empty one shows that a death is still
 * pending or was prevented.
 */
import {ruleCase} from '../ruleCase.ts'

ruleCase('the gunner has two shots, one a day, after the first discussion', 'werewolf gunner', t => {
  // On the first day the shot has to wait for the voting; on the second it is accepted from the
  // start of the day.
  t.day().refuses(1, 'gunner-shoot', 2).voting().act(1, 'gunner-shoot', 2).refuses(1, 'gunner-shoot', 3)
  t.knows(0, 1, 'gunner').day().act(1, 'gunner-shoot', 3).day().refuses(1, 'gunner-shoot', 4).dead(2, 3)
})
ruleCase('holy water kills a werewolf, or the priest', 'werewolf werewolf priest priest', t => {
  // The first priest hits a werewolf. The second hits villager 4, who lives while the priest dies.
  t.voting().act(2, 'priest-throw-holy-water', 0).act(3, 'priest-throw-holy-water', 4).dead(0, 3)
})
ruleCase('a mark can be shot from the next night on, and a new mark waits again', 'werewolf werewolf marksman', t => {
  t.act(2, 'marksman-mark', 0).refuses(2, 'marksman-shoot').day().refuses(2, 'marksman-shoot')
  // Marking 1 restarts the wait, though the mark on 0 was old enough to shoot by now.
  t.night().act(2, 'marksman-mark', 1).refuses(2, 'marksman-shoot')
  t.night().act(2, 'marksman-shoot').refuses(2, 'marksman-shoot').dead(1).sees(2, 'marksman-state', {bullets: 1})
})
ruleCase('a shot at a villager kills the marksman', 'werewolf marksman', t => {
  t.act(1, 'marksman-mark', 2).night().day().act(1, 'marksman-shoot').dead(1)
})
ruleCase('the vigilante reveals or shoots, once each', 'werewolf werewolf vigilante', t => {
  t.voting()
    .act(2, 'vigilante-reveal', 0)
    .knows(2, 0, 'werewolf')
    .knows(3, 0, undefined)
    .refuses(2, 'vigilante-shoot', 0)
  // The reveal blocked the shot on the same day only, while the reveal itself stays spent.
  t.day().refuses(2, 'vigilante-reveal', 1).act(2, 'vigilante-shoot', 0).dead(0)
})
ruleCase('the grave robber takes over the role of the target', 'werewolf werewolf grave-robber', t => {
  // The game picks the target itself, so the test has to read it from the robber's own state.
  const target = t.game.seatOf(t.game.snapshot('p2')['grave-robber-state']!.targetPlayerId)!
  t.lynch(target.gridIdx).knows(2, 2, target.role)
})
ruleCase('a green potion and a second red one kill when the day ends', 'werewolf alchemist', t => {
  t.act(1, 'alchemist-give-green-potion', 2).refuses(1, 'alchemist-give-red-potion', 2)
  // Nobody is dead by day. At nightfall the green potion kills 2, while 3 is only remembered as an
  // owner of a red one.
  t.act(1, 'alchemist-give-red-potion', 3).day().told('alchemist-potion-received', [2, 3]).dead()
  t.night()
    .dead(2)
    .sees(1, 'alchemist-state', {redOwners: ['p3'], redTargetId: undefined})
  t.act(1, 'alchemist-give-red-potion', 3).night().dead(2, 3)
})
ruleCase('the doctor keeps a potion away', 'werewolf alchemist doctor', t => {
  t.act(1, 'alchemist-give-green-potion', 3).act(2, 'doctor-protect', 3).night().dead()
})
ruleCase('a rock blocks until the morning, a second one kills', 'werewolf bully doctor', t => {
  t.voting().act(1, 'bully-throw-rock', 2).refuses(1, 'bully-throw-rock', 2)
  // The rock takes away the vote and also the ability in the night that follows; a night later the
  // doctor can act again.
  t.refuses(2, 'game-vote', {voting: 'day-village', targetPlayerId: 'p1'}).night().refuses(2, 'doctor-protect', 3)
  t.night().act(2, 'doctor-protect', 3).day().act(1, 'bully-throw-rock', 2).dead(2)
})
ruleCase('a conviction kills the guilty, or else the judge', 'werewolf werewolf judge', t => {
  // The sentence is carried out at the end of the day, hence the empty list right after it. Seat 3
  // is a villager, so the second one falls on the judge.
  t.day().act(2, 'judge-select', 0).dead().night().dead(0).day().act(2, 'judge-select', 3).night().dead(0, 2)
})
ruleCase('the judge keeps the hammer when the village is quicker', 'werewolf judge', t => {
  // The village lynches the convicted player first, and the hammer is not used up.
  t.day().act(1, 'judge-select', 2).lynch(2).dead(2).sees(1, 'judge-state', {hammerCount: 2})
})
ruleCase('the party wolf kills once, and is seen', 'party-wolf', t => {
  t.day().refuses(0, 'party-wolf-kill', 1).voting().act(0, 'party-wolf-kill', 1).knows(2, 0, 'party-wolf')
  t.day().refuses(0, 'party-wolf-kill', 2).dead(1)
})
