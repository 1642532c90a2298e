/*
 * Checks roles that change sides or gather a team of their own. The cases follow a conversion from
 * the move to its result: who learns of it, what the new member may do, and who shares the win.
 * The seats after the team in won are all the winners, and they can include dead players. Where
 * the game picks the recruits itself, the script reads them from a snapshot and works out the
 * remaining seats from them.
 */
import {ruleCase, type TestTable} from '../ruleCase.ts'

const HELLO = {msg: 'Hello'}
/**
 * Reads the team from the instigator's own view, because the recruits are not fixed by the seat
 * order. The first entry is left out as it is the instigator, and an id such as p2 becomes seat 2.
 */
const recruitsOf = (t: TestTable) =>
  t.game
    .snapshot('p0')
    ['instigator-team']!.playerIds!.slice(1)
    .map(id => Number(id.slice(1)))

ruleCase('a bitten cursed human joins the pack, and both sides learn of it', 'werewolf cursed-human', t => {
  // The bite turns the victim instead of killing, and an outsider at seat 2 learns nothing of it.
  t.bite(1).dead().knows(2, 1, undefined)
  t.told('game-role-revealed', [0], {playerId: 'p1'}).told('game-role-revealed', [1], {playerId: 'p0'})
})
ruleCase('a poisoned cursed human turns too', 'toxic-wolf cursed-human', t => {
  // Poison gets past protection, but it does not turn the conversion into a death.
  t.day().act(0, 'toxic-wolf-poison', 1).bite(1).dead().knows(0, 1, 'werewolf')
})
ruleCase("after the kitten's death one victim is converted", 'werewolf kitten-wolf', t => {
  // The pack sees that the bite of day 2 will convert, while the coming victim at seat 2 does not.
  t.lynch(1)
    .sees(0, 'game-day-effects', {kittenConversion: 2})
    .sees(2, 'game-day-effects', {kittenConversion: undefined})
  // The conversion is used up by seat 2, so the bite on seat 3 kills as usual.
  t.bite(2).dead(1).knows(0, 2, 'werewolf').bite(3).dead(1, 3)
})
ruleCase(
  'the werewolf fan hears no growl before the pack has found them',
  'alpha-werewolf werewolf werewolf-fan',
  t => {
    // The fan has picked nobody yet and is left out. After choosing a werewolf they are among the
    // listeners on the next day.
    t.day().act(0, 'alpha-werewolf-growl', HELLO).told('public-chat-line', [0, 1], HELLO)
    t.night().act(2, 'werewolf-fan-select', 1).day().act(0, 'alpha-werewolf-growl', HELLO)
    t.told('public-chat-line', [0, 1, 2], HELLO)
  },
)
ruleCase('only werewolves hear a growl', 'alpha-werewolf werewolf', t => {
  t.refuses(0, 'alpha-werewolf-growl', HELLO)
    .day()
    .act(0, 'alpha-werewolf-growl', HELLO)
    .act(0, 'alpha-werewolf-growl', HELLO)
  // With seat 1 voted out no other werewolf is left to hear a growl, and it is refused.
  t.told('public-chat-line', [0, 1], HELLO).lynch(1).day().refuses(0, 'alpha-werewolf-growl', HELLO)
})
ruleCase(
  'in row wars the pack may choose a victim from the own row, and the junior one from another',
  'werewolf junior-werewolf villager villager president',
  t => t.refuses(1, 'junior-werewolf-select', 2).act(1, 'junior-werewolf-select', 4).bite(2).dead(2),
  {settings: {isRowWars: true}},
)
ruleCase(
  'by the older rules the alpha growls once a day',
  'alpha-werewolf werewolf',
  t => {
    t.day()
      .act(0, 'alpha-werewolf-growl', HELLO)
      .refuses(0, 'alpha-werewolf-growl', HELLO)
      .sees(0, 'alpha-werewolf-state', {canGrowl: false})
  },
  {flags: {}},
)

ruleCase('the bitten rise a night later; werewolves resist', 'zombie werewolf', t => {
  // The first morning lists seat 2 as bitten, but their role is still villager.
  t.vote(0, 2, 'zombies')
    .day()
    .sees(0, 'game-zombies', {bittenPlayerIds: ['p2']})
    .knows(2, 2, 'villager')
  // A night later seat 2 has risen and knows the zombie. The empty bitten list shows that the
  // attack on the werewolf left no mark.
  t.night()
    .vote(0, 1, 'zombies')
    .day()
    .knows(2, 0, 'zombie')
    .sees(2, 'game-zombies', {zombiePlayerIds: ['p0', 'p2'], bittenPlayerIds: []})
})

ruleCase(
  'members know the leader, cannot shoot them, hear them and die with them',
  'sect-leader gunner werewolf',
  t => {
    t.act(0, 'sect-leader-convert', 1)
      .day()
      .knows(1, 0, 'sect-leader')
      .act(0, 'sect-leader-msg', HELLO)
      .told('public-chat-line', [0, 1], HELLO)
    // The converted gunner cannot shoot the leader. When the leader is voted out, the member dies
    // too.
    t.voting().refuses(1, 'gunner-shoot', 0).lynch(0).dead(0, 1)
  },
)
ruleCase('werewolves and the protected are not converted', 'sect-leader werewolf doctor', t => {
  // Both attempts are accepted as moves and fail without a refusal: seat 1 is a werewolf, and seat
  // 3 is guarded by the doctor.
  t.act(0, 'sect-leader-convert', 1).night().act(0, 'sect-leader-convert', 3).act(2, 'doctor-protect', 3).day()
  t.sees(0, 'game-sect-members', {playerIds: []})
})
ruleCase(
  'a sacrifice costs a member, and the sect wins together',
  'sect-leader villager werewolf',
  t => {
    // The player given up must belong to the sect, so p2 cannot be the memberId.
    t.act(0, 'sect-leader-convert', 1)
      .night()
      .refuses(0, 'sect-leader-sacrifice', {memberId: 'p2', targetPlayerId: 'p1'})
    // Seat 1 dies for the kill on seat 2 and still shares the win.
    t.act(0, 'sect-leader-sacrifice', {memberId: 'p1', targetPlayerId: 'p2'}).day().dead(1, 2).won('SECT_LEADER', 0, 1)
  },
  {seats: 3},
)

ruleCase(
  'the bandit recruits, the gang kills once a night, and a dead accomplice is replaced',
  'bandit villager werewolf',
  t => {
    // The bandit cannot pick a victim before there is an accomplice.
    t.refuses(0, 'bandit-select-target', 3).act(0, 'bandit-select-accomplice', 1).night().knows(1, 0, 'bandit')
    // The accomplice may not aim at the bandit. Both then agree on seat 3.
    t.refuses(1, 'accomplice-select-target', 0).act(1, 'accomplice-select-target', 3).act(0, 'bandit-select-target', 3)
    // Seat 3 is killed by the gang in the night, and seat 1 falls to the vote. The bandit may then
    // recruit seat 4, who has the new role by the morning.
    t.sees(0, 'bandit-accomplice-vote', {targetPlayerId: 'p3'}).lynch(1).dead(1, 3)
    t.act(0, 'bandit-select-accomplice', 4).day().knows(4, 4, 'accomplice')
  },
)

ruleCase(
  'the instigator kills only once the recruits are dead, who are then exposed',
  'instigator werewolf werewolf',
  t => {
    // The recruits are one villager and one of the two werewolves. With the werewolves on seats 1
    // and 2, 3 - wolf is the one left out: 2 if wolf is 1.
    const [villager, wolf] = recruitsOf(t) as [number, number]
    // Recruits know one another, and while they live the instigator may not kill.
    t.knows(villager, wolf, 'werewolf').refuses(0, 'game-vote', {voting: 'instigator', targetPlayerId: `p${3 - wolf}`})
    t.lynch(villager).sees(3 - wolf, 'instigator-recruits-revealed', {playerIds: [`p${villager}`]})
    // With both recruits dead the instigator's own kill is open, and it takes the last werewolf.
    t.lynch(wolf)
      .vote(0, 3 - wolf, 'instigator')
      .day()
      .dead(1, 2, villager)
  },
)
ruleCase(
  'the band wins together, even without the instigator',
  'instigator werewolf villager villager',
  t => {
    // Seats 2 and 3 are the villagers and one of them is recruited, so 5 - villager is the other:
    // 3 if villager is 2. With that player dead only the two recruits are alive, and the dead
    // instigator wins with them.
    const [villager] = recruitsOf(t) as [number]
    t.lynch(0)
      .won(undefined)
      .bite(5 - villager)
      .won('INSTIGATORS', 0, 1, villager)
  },
  {seats: 4},
)

ruleCase(
  'the lurker survives the first attack and wins with the attacker',
  'serial-killer lurker villager',
  t => {
    // The attack does not kill but binds seat 1 to the attacker's team, so both win once seat 2 is
    // voted out.
    t.vote(0, 1, 'serial-killer')
      .day()
      .dead()
      .sees(0, 'game-converted-lurkers', {lurkerTeamMapping: {p1: 'SERIAL_KILLER'}})
    t.lynch(2).won('SERIAL_KILLER', 0, 1)
  },
  {seats: 3},
)
ruleCase('a lurker of the village knows only the visitor, and is no longer spared', 'werewolf lurker doctor', t => {
  // The doctor's visit already settles the lurker's side, so the later bite is an ordinary attack
  // and kills.
  t.act(2, 'doctor-protect', 1)
    .day()
    .sees(1, 'lurker-converter-team-members', {playerIds: ['p2']})
    .bite(1)
    .dead(1)
})

ruleCase('the soul binder binds two and talks to them from the grave', 'werewolf soulbinder', t => {
  const to = (seat: number) => ({...HELLO, targetPlayerId: `p${seat}`})
  // One binding a night: the second is refused even for the same player. Death does not end the
  // power, so seat 3 is bound after the bite, and a third player is refused.
  t.act(1, 'soulbinder-bind', 2)
    .refuses(1, 'soulbinder-bind', 2)
    .bite(1)
    .act(1, 'soulbinder-bind', 3)
    .refuses(1, 'soulbinder-bind', 4)
  // Messages run between the binder and a bound player. The two bound players cannot write to each
  // other.
  t.act(1, 'soulbinder-private-msg', to(2))
    .act(2, 'soulbinder-private-msg', to(1))
    .refuses(2, 'soulbinder-private-msg', to(3))
  t.told('public-chat-line', [1, 2], HELLO)
})
ruleCase('a fool who has joined the sect does not win by being voted out', 'sect-leader fool werewolf', t => {
  // Joining the sect replaces the fool's own goal, so the vote that would have won the game just
  // kills.
  t.act(0, 'sect-leader-convert', 1).lynch(1).dead(1).won(undefined)
})
