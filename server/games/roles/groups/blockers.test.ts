/*
 * Plays short games through a table helper to pin down how jails, sleep and mutes work together
 * with kills, guards and chats. A case names the roles of the first seats, and numbers in the
 * calls are seats counted from zero, so seat 2 is player p2. Calls are chained and run in order,
 * and most cases go over several days because the limits under test, such as uses and repeated
 * targets, show only on a later turn.
 */
import {findEffects, removeEffects} from '../../engine/effects.ts'
import {ruleCase, type TestTable} from '../ruleCase.ts'

ruleCase('a prisoner is safe', 'werewolf jailer', t => t.day().act(1, 'jailer-select', 2).bite(2).dead())
ruleCase('a jailed werewolf cannot hunt, and the pack sees it', 'werewolf jailer werewolf', t => {
  t.day().act(1, 'jailer-select', 0).night().refuses(0, 'game-vote', {voting: 'werewolves', targetPlayerId: 'p3'})
  t.told('jailer-jailed-team-member', [2]).sees(2, 'jailer-state', {jailedTeamMemberId: 'p0'})
})
ruleCase('the jailer talks without a name', 'werewolf jailer', t => {
  t.day().act(1, 'jailer-select', 2).night().refuses(3, 'game-chat-jailer', {msg: 'hi', pId: 'a'})
  // The prisoner sees the author as jailer and not as p1, which keeps the seat secret.
  t.act(1, 'game-chat-jailer', {msg: 'Well?', pId: 'b'}).told('jailer-chat-line', [1, 2], {authorId: 'jailer'})
  t.act(2, 'game-chat-jailer', {msg: 'No', pId: 'c'}).told('jailer-chat-line', [1], {pId: 'b'})
})
ruleCase('the jailer executes once, past any guard', 'werewolf jailer doctor', t => {
  // The doctor guards the prisoner first, so the death shows that the execution goes past the
  // guard. The second prisoner proves that the use is gone and not just blocked for that night.
  t.day().act(1, 'jailer-select', 3).night().act(2, 'doctor-protect', 3).act(1, 'jailer-execute').day().dead(3)
  t.act(1, 'jailer-select', 4).night().refuses(1, 'jailer-execute')
})

const line = {msg: 'hello', pId: 'a'}
/**
 * Starts a new day, fills both places and stops at night. It returns the table so that a case can
 * go on from there.
 */
const lockUp = (t: TestTable, warden: number, first: number, second: number) =>
  t.day().act(warden, 'warden-select', first).act(warden, 'warden-select', second).night()
function giveWeapon(t: TestTable, warden: number) {
  t.act(warden, 'warden-give-weapon').refuses(warden, 'warden-give-weapon')
  // Either prisoner may get the weapon, so the holder is read from the event, where p3 becomes 3.
  // The last event is taken because a case may give the weapon twice.
  return Number(t.events.findLast(({event}) => event === 'warden-weapon-given')!.to.slice(1))
}

ruleCase("the warden's prisoners are safe and blocked, and only the warden listens", 'werewolf warden doctor', t => {
  lockUp(t, 1, 2, 3).refuses(2, 'doctor-protect', 4).refuses(1, 'game-chat-warden-msg', line)
  t.act(3, 'game-chat-warden-msg', line).told('warden-chat-line', [1, 2, 3], {msg: 'hello'}).bite(3).dead()
  // By now it is day again, as bite plays on to the morning. Seat 2 was jailed last night and is
  // refused; 4 and 5 fill the places, so 6 is one too many.
  t.refuses(1, 'warden-select', 2).act(1, 'warden-select', 4).act(1, 'warden-select', 5).refuses(1, 'warden-select', 6)
  t.act(1, 'warden-select').sees(1, 'warden-state', {targetPlayerIds: [], previousJailedPlayerIds: ['p2', 'p3']})
})
ruleCase('the weapon backfires between villagers, and is gone once used', 'werewolf warden', t => {
  const holder = giveWeapon(lockUp(t, 1, 2, 3), 1)
  // The prisoners are 2 and 3, so 5 - holder is the cellmate, who has no weapon to use.
  t.refuses(5 - holder, 'warden-use-weapon').act(holder, 'warden-use-weapon')
  lockUp(t, 1, 4, 5).dead(holder).refuses(1, 'warden-give-weapon')
})
ruleCase('an unused weapon returns; used, it kills a cellmate outside the village', 'werewolf warden fool fool', t => {
  // Nobody fires this first weapon. Giving one again on the next night works only because it came
  // back.
  giveWeapon(lockUp(t, 1, 4, 5), 1)
  const holder = giveWeapon(lockUp(t, 1, 2, 3), 1)
  t.act(holder, 'warden-use-weapon')
    .day()
    .dead(5 - holder)
})
ruleCase('a werewolf breaks out and kills the warden, but not at new moon', 'werewolf warden werewolf werewolf', t => {
  const holder = giveWeapon(lockUp(t, 1, 0, 2), 1)
  t.sees(3, 'warden-jailed-team-members', {targetPlayerIds: ['p0', 'p2']}).told('warden-jailed-team-members', [0, 2, 3])
  t.effect(undefined, {kind: 'newMoon', during: 'now'}).refuses(holder, 'warden-use-weapon')
  // The new moon has to be lifted by hand, or the use below would be refused as well.
  removeEffects(t.game, findEffects(t.game, {kind: 'newMoon'}))
  t.act(holder, 'warden-use-weapon').day().dead(1)
})
ruleCase('nobody sits in two jails', 'werewolf warden jailer', t => {
  // The jailer picks seat 3 after the warden did and gets the prisoner; the warden is left with
  // seat 4.
  t.day().act(1, 'warden-select', 3).act(1, 'warden-select', 4).act(2, 'jailer-select', 3).night()
  t.sees(2, 'jailer-state', {jailedPlayerId: 'p3'}).sees(1, 'warden-state', {targetPlayerIds: ['p4']})
})

ruleCase('grandma mutes for one day, from night 2, and not her last choice', 'werewolf grumpy-grandma', t => {
  t.refuses(1, 'grumpy-grandma-mute', 2).night().act(1, 'grumpy-grandma-mute', 2).bite(8)
  t.refuses(2, 'game-chat-public-msg', line).sees(3, 'chat-muted-players', {playerIds: ['p2']})
  t.night().refuses(1, 'grumpy-grandma-mute', 2).day().act(2, 'game-chat-public-msg', line)
  // Seat 2 is still refused, since nobody was muted the night before. Seat 3 is then chosen and
  // withdrawn, so they can talk by day, yet that is enough to open seat 2 again on the last night.
  t.night().refuses(1, 'grumpy-grandma-mute', 2).act(1, 'grumpy-grandma-mute', 3).act(1, 'grumpy-grandma-mute', 3)
  t.bite(7).act(3, 'game-chat-public-msg', line).night().act(1, 'grumpy-grandma-mute', 2)
})

const NIGHTMARE = 'nightmare-werewolf-put-to-sleep'
ruleCase('a nightmare blocks for a night, twice, and does not protect', 'nightmare-werewolf doctor werewolf', t => {
  t.refuses(0, NIGHTMARE, 1).day().refuses(0, NIGHTMARE, 2).act(0, NIGHTMARE, 1)
  // Choosing seat 3 twice withdraws the sleep, and the doctor can act that night. The use is not
  // lost: the same seat is put to sleep a day later, and only then is a further target refused.
  t.night().refuses(1, 'doctor-protect', 3).day().act(0, NIGHTMARE, 3).act(0, NIGHTMARE, 3)
  t.night().act(1, 'doctor-protect', 4).day().act(0, NIGHTMARE, 3).bite(3).dead(3).refuses(0, NIGHTMARE, 4)
})
ruleCase('a sleeping jailer jails nobody', 'nightmare-werewolf jailer', t => {
  // The jailer chose before falling asleep, so the case shows that sleep also cancels a choice
  // already made.
  t.day().act(1, 'jailer-select', 2).act(0, NIGHTMARE, 1).bite(2).dead(2)
})
ruleCase('voodoo: one sleep, and two mutes that are not the same player in a row', 'voodoo-werewolf doctor', t => {
  t.act(0, 'voodoo-werewolf-mute', 2).day().refuses(2, 'game-chat-public-msg', line)
  t.act(0, 'voodoo-werewolf-put-to-sleep', 1).night().refuses(1, 'doctor-protect', 3)
  t.refuses(0, 'voodoo-werewolf-mute', 2).act(0, 'voodoo-werewolf-mute', 3).day()
  // Seat 4 was never muted, so the last refusal comes from the two spent mutes and not from the
  // rule about repeats.
  t.refuses(0, 'voodoo-werewolf-put-to-sleep', 4).night().refuses(0, 'voodoo-werewolf-mute', 4)
})
