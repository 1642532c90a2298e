/*
 * Runs scripted nights and days for roles that set traps, stay elsewhere or look for killers. The
 * role string fills the seats from 0, so in most cases the werewolf is `p0` and the tested role
 * acts as seat 1. A case first gives the role's command, then lets a bite or a vote happen, and at
 * last compares the dead or the state shown to that seat. Because a trap or a finding depends on
 * the night it was made in, moving a `night()` call changes what is tested.
 */
import {expect} from 'vitest'
import {ruleCase} from '../ruleCase.ts'

ruleCase("the beast hunter's trap does nothing in its first night", 'werewolf beast-hunter', t => {
  t.act(1, 'beast-hunter-place-trap', 2).bite(2).dead(2)
})
// The night in between finishes the trap. The bite on seat 2 then kills the werewolf in seat 0
// while the target lives, and the undefined `playerId` shows the trap used up.
ruleCase("the beast hunter's finished trap kills a werewolf and is gone", 'werewolf beast-hunter', t => {
  t.act(1, 'beast-hunter-place-trap', 2).night().sees(1, 'beast-hunter-trap', {finished: true})
  t.bite(2).dead(0).sees(1, 'beast-hunter-trap', {playerId: undefined})
})
ruleCase('a trap only turns a lone killer away', 'werewolf beast-hunter serial-killer', t => {
  t.act(1, 'beast-hunter-place-trap', 3).night().vote(2, 3, 'serial-killer').day().dead()
})

// A trap that is merely placed protects nobody, so seat 2 dies in the second night. Its trap goes
// with the player, leaving `p3`.
ruleCase("the trapper's traps work once they are activated", 'werewolf trapper', t => {
  t.refuses(1, 'trapper-activate-traps')
    .act(1, 'trapper-set-trap', 2)
    .night()
    .act(1, 'trapper-set-trap', 3)
    .bite(2)
    .dead(2)
  t.sees(1, 'trapper-state', {trapsPlaced: ['p3']})
    .night()
    .act(1, 'trapper-activate-traps')
  // After activation no further trap can be set that night. The bite on seat 3 kills the werewolf,
  // which adds seat 0 to the earlier death of seat 2.
  t.refuses(1, 'trapper-set-trap', 4).bite(3).dead(0, 2)
})
ruleCase('activating includes the trap chosen in the same night', 'werewolf trapper', t => {
  t.act(1, 'trapper-set-trap', 2).night().act(1, 'trapper-set-trap', 3).act(1, 'trapper-activate-traps')
  t.sees(1, 'trapper-state', {trapsActivated: ['p2', 'p3'], trappedSelected: []})
    .bite(3)
    .dead(0)
})
// Seat 2 had an active trap until a new one was set on seat 3, so the bite there is deadly again.
ruleCase('a new trap takes up the active ones', 'werewolf trapper', t => {
  t.act(1, 'trapper-set-trap', 2).night().act(1, 'trapper-activate-traps').night()
  t.act(1, 'trapper-set-trap', 3).bite(2).dead(2)
})

// In the first night the bite finds seat 1 away. In the second it hits the host, and both die.
ruleCase('the harlot is not at home, but dies with her host', 'werewolf harlot', t => {
  t.act(1, 'harlot-visit', 2).bite(1).dead().night().act(1, 'harlot-visit', 2).bite(2).dead(1, 2)
})
ruleCase('the harlot is home again by day', 'werewolf harlot', t => t.act(1, 'harlot-visit', 2).lynch(2).dead(2))

ruleCase('the tough guy sees the attacker and dies after the day', 'werewolf tough-guy', t => {
  t.act(1, 'tough-guy-protect', 2).bite(2).dead().knows(1, 0, 'werewolf').night().dead(1)
})

for (const [sheriffReworkActive, count] of [
  [true, 3],
  [false, 2],
] as const)
  ruleCase(
    `the sheriff has the killer among ${count} suspects, for one day`,
    'werewolf sheriff',
    t => {
      // Both seats 3 and 2 are watched, but only 2 is bitten, so the result names `p2` alone. The
      // killer is expected first among the suspects under both settings of the flag.
      t.act(1, 'sheriff-watch', 3).act(1, 'sheriff-watch', 2).bite(2)
      const {suspectIds, resultPlayerIds} = t.game.snapshot('p1')['sheriff-state']!
      expect([suspectIds!.length, suspectIds![0], resultPlayerIds]).toEqual([count, 'p0', ['p2']])
      t.night().act(1, 'sheriff-watch', 3).bite(4).sees(1, 'sheriff-state', {suspectIds: []})
    },
    {flags: {sheriffReworkActive}},
  )

// Two players can be watched in a night and a third is refused. The answer is undefined until the
// day: false after a night without a kill, and true once the pack has bitten seat 4.
ruleCase('the spirit seer sees a kill, not a werewolf', 'werewolf spirit-seer villager jailer', t => {
  t.sees(1, 'game-jailing-players', {aliveCount: 1})
  t.act(1, 'spirit-seer-watch', 0).act(1, 'spirit-seer-watch', 2).refuses(1, 'spirit-seer-watch', 3)
  t.sees(1, 'spirit-seer-state', {killed: undefined}).day().sees(1, 'spirit-seer-state', {killed: false})
  t.night().act(1, 'spirit-seer-watch', 0).bite(4).sees(1, 'spirit-seer-state', {killed: true})
})

ruleCase('a poisoned bite counts for the whole pack too', 'toxic-wolf werewolf spirit-seer spirit-seer', t => {
  // The poison is given by day and the bite follows at night. Each seer watches a different wolf,
  // so both wolves must count as killers for both checks to hold.
  t.day().act(0, 'toxic-wolf-poison', 4).night().act(2, 'spirit-seer-watch', 0).act(3, 'spirit-seer-watch', 1).bite(4)
  t.sees(2, 'spirit-seer-state', {killed: true}).sees(3, 'spirit-seer-state', {killed: true})
})

// Seat 4 was voted out, so there is no killer to look for and the request is refused. The suspects
// for seat 2 are the werewolf and one of the other living players, 5 to 8. The second body has to
// wait for the next night.
ruleCase('the mortician examines one victim of a killer each night, once', 'werewolf mortician', t => {
  t.bite(2).night().bite(3).lynch(4).refuses(1, 'mortician-examine', 4).act(1, 'mortician-examine', 2)
  t.sees(1, 'mortician-state', {suspectIds: ['p0', expect.stringMatching(/p[5-8]/)]}).refuses(1, 'mortician-examine', 3)
  t.night().refuses(1, 'mortician-examine', 2).act(1, 'mortician-examine', 3)
})

ruleCase(
  "the journalist learns the killer's row or column",
  'journalist villager villager villager villager werewolf',
  t => {
    // With three seats in a row, seat 5 lies in row 2 and column 3, counted from 1. One of the two
    // is told and the other is -1, so either pair is right.
    t.bite(1).night().act(0, 'journalist-investigate', 1)
    const {row, column} = t.game.snapshot('p0')['journalist-state']!
    expect([
      [2, -1],
      [-1, 3],
    ]).toContainEqual([row, column])
  },
  {settings: {is9PlayerGame: true}},
)

ruleCase("the apprentice inherits the spirit seer's findings", 'werewolf spirit-seer seer-apprentice', t => {
  t.act(1, 'spirit-seer-watch', 0).bite(1)
  t.sees(2, 'seer-apprentice-results', {results: [expect.objectContaining({targetPlayerId: 'p0', isSus: true})]})
})
