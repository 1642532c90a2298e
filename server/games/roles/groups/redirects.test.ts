/*
 * Checks roles that undo, redirect or call off what others did. The scripts often run over several
 * days, because these powers need something to have happened first: a death, a vote or an earlier
 * choice. Here lynch takes the table through a vote that ends in a player's death, and bite
 * through a night attack, so chaining them advances the days. Expectations of undefined matter as
 * much as the others, since they show that a player has not learned something.
 */
import {ruleCase} from '../ruleCase.ts'

ruleCase('the time traveler goes back to the morning before, once', 'werewolf time-traveler gunner', t => {
  // Seats 3 and 4 die before the morning of day 2. The shot at seat 5 and the vote on seat 6 come
  // after it.
  t.bite(3).night().refuses(1, 'time-traveler-activate', {active: true}).bite(4).act(2, 'gunner-shoot', 5).lynch(6)
  // Going back revives seats 5, 6 and 8 and returns the gunner's bullet, but a player who left
  // stays gone, so seat 7 remains on the list.
  t.act(7, 'leave').act(1, 'time-traveler-activate', {active: true}).bite(8).dead(3, 4, 7)
  t.sees(0, 'game-state-update', {day: 2}).sees(2, 'gunner-state', {shotsRemaining: 2}).knows(0, 2, undefined)
  t.night().refuses(1, 'time-traveler-activate', {active: true})
})
ruleCase('the fan and the pack do not know each other', 'werewolf werewolf-fan', t => {
  t.knows(0, 1, undefined).knows(1, 0, undefined).told('werewolves-chat-line', [0])
  // The pack may kill the fan, as it does not count them as one of its own, and the fan does not
  // see its votes.
  t.bite(1).told('game-votes', [0]).dead(1)
})
ruleCase(
  'the pack learns of a fan who picks a werewolf, and only then',
  'werewolf werewolf-fan werewolf-fan werewolf',
  t => {
    t.refuses(1, 'werewolf-fan-select', 0).night().act(1, 'werewolf-fan-select', 0).act(2, 'werewolf-fan-select', 5)
    // The werewolf at seat 3 learns of the fan who picked seat 0. The fan does not learn what seat
    // 0 is, and seat 5, who is no werewolf, learns nothing.
    t.knows(3, 1, 'werewolf-fan').knows(3, 2, undefined).knows(1, 0, undefined).knows(5, 2, undefined)
    t.told('werewolf-fan-revealed', [0, 3]).refuses(2, 'werewolf-fan-select', 0)
  },
  {seats: 12},
)

ruleCase('the time-traveling wolf goes back at once, and once', 'wolf-time-traveler werewolf', t => {
  // The first use is refused while the whole pack is alive. After the vote on seat 1 and the bite
  // on seat 5 it is accepted, and both of them are alive again on day 2.
  t.bite(3).bite(4).refuses(0, 'wolf-time-traveler-use').lynch(1).bite(5).act(0, 'wolf-time-traveler-use').dead(3, 4)
  t.sees(0, 'game-state-update', {day: 2}).night().refuses(0, 'wolf-time-traveler-use')
})

/**
 * True marks the player the attack is led away from, false the one who receives it.
 */
const flag = (seat: number, redirectFrom: boolean) => ({playerId: `p${seat}`, redirectFrom})
ruleCase('the flagger sends the attack elsewhere, then rests a night', 'werewolf flagger', t => {
  // On the second night the receiver is refused because no player to lead the attack away from has
  // been chosen yet.
  t.refuses(1, 'flagger-select', flag(2, true)).night().refuses(1, 'flagger-select', flag(3, false))
  t.act(1, 'flagger-select', flag(2, true)).act(1, 'flagger-select', flag(3, false)).bite(2).dead(3)
  // The night after a redirect is refused. The one after that names a source without a receiver,
  // so the bite lands on seat 2. One finished redirect and one unfinished choice leave
  // redirectCount at 1.
  t.night().refuses(1, 'flagger-select', flag(2, true)).night().act(1, 'flagger-select', flag(2, true))
  t.bite(2).dead(2, 3).sees(1, 'flagger-state', {redirectCount: 1})
})

ruleCase("the violinist compares one player with the day's victim", 'werewolf violinist werewolf', t => {
  // A victim of the night gives nothing to compare with. Once seat 2 is voted out the comparison
  // works, one time for that victim.
  t.bite(3).night().refuses(1, 'violinist-select', 0).lynch(2).act(1, 'violinist-select', 0)
  t.sees(1, 'violinist-state', {hasDeadTeammate: true, resultTeam: 'WEREWOLF'}).refuses(1, 'violinist-select', 4)
})
ruleCase(
  'the violinist is not told a hidden team',
  'werewolf violinist werewolf',
  t => {
    // The answer that the two differ is still given, but the team is held back.
    t.lynch(2).act(1, 'violinist-select', 4).sees(1, 'violinist-state', {hasDeadTeammate: false, resultTeam: undefined})
  },
  {settings: {hideRoleOnDeath: true}},
)

ruleCase('the summoner revives one werewolf', 'wolf-summoner werewolf', t => {
  // Seat 2 is not a werewolf and cannot be revived. Seat 1 stays dead for the rest of the night
  // and returns in the morning.
  t.bite(2).lynch(1).refuses(0, 'wolf-summoner-revive', 2).act(0, 'wolf-summoner-revive', 1).dead(1, 2).day().dead(2)
  t.lynch(1).refuses(0, 'wolf-summoner-revive', 1)
})

ruleCase('a lock is found in the morning, outlasts its maker and stops one attack', 'werewolf locksmith', t => {
  // A second lock is refused while the first one stands. Destroying it frees the locksmith to
  // choose again in the same night.
  t.act(1, 'locksmith-lock', 3)
    .refuses(1, 'locksmith-lock', 2)
    .act(1, 'locksmith-destroy-lock')
    .act(1, 'locksmith-lock', 2)
  t.sees(2, 'locksmith-state', {hasLock: undefined}).bite(1).sees(2, 'locksmith-state', {hasLock: true})
  // The locksmith is already dead, yet the lock stops the first bite on seat 2. It is then used
  // up, and the second bite kills.
  t.told('locksmith-lock-received', [2]).bite(2).dead(1).bite(2).dead(1, 2)
})

ruleCase('the anarchist wins with the third villager voted out', 'werewolf anarchist werewolf', t => {
  // Seat 2 is a werewolf and does not count, so three votes have removed two villagers. Seat 5 is
  // the third.
  t.lynch(3).lynch(2).lynch(4).won(undefined).lynch(5).won('ANARCHIST', 1)
})
ruleCase('a revolt calls off one vote', 'werewolf anarchist', t => {
  t.act(1, 'anarchist-revolt').voting().refuses(2, 'game-vote', {voting: 'day-village', targetPlayerId: 'p1'})
  // The revolt covers day 1 only and cannot be repeated, so the next vote goes ahead.
  t.sees(2, 'anarchist-vote-blocked', {day: 1}).night().refuses(1, 'anarchist-revolt').lynch(2).dead(2)
})
