/*
 * Plays short scripted games with roles that deal with the dead, and checks who is alive, what is
 * refused and what players are shown. The role string fills the seats from 0, so the second role
 * named acts as seat 1 and has the id `p1`. Calls on the table are chained and move the game
 * forward, which makes their order part of the case. The seats given to `dead` are the whole list
 * of the dead, so an empty call expects everybody alive, which is how revivals are proved.
 */
import {ruleCase} from '../ruleCase.ts'

// Seat 2 is refused as a dead werewolf, while villager 3 is accepted and is back the next day,
// leaving 2 and 4 dead. The refusal of 4 a night later shows that the revival is spent.
ruleCase('the medium hears the dead and revives one villager', 'werewolf medium werewolf', t => {
  t.bite(3).lynch(2).act(3, 'game-chat-public-msg', {msg: 'Boo', pId: 'a'}).told('medium-chat-line', [1])
  t.refuses(1, 'medium-select', 2).act(1, 'medium-select', 3).bite(4).dead(2, 4)
  t.night().refuses(1, 'medium-select', 4)
})
// The choice of a dead werewolf, refused in the case above, is accepted here and also takes
// effect: by day nobody is dead.
ruleCase(
  'where roles are hidden, a refusal tells the medium nothing',
  'werewolf medium werewolf',
  t => t.lynch(2).act(1, 'medium-select', 2).day().dead(),
  {settings: {hideRoleOnDeath: true}},
)
ruleCase(
  'in row wars the medium revives a werewolf of the own row, but no villager of another',
  'werewolf medium werewolf villager villager',
  t => t.bite(4).lynch(2).refuses(1, 'medium-select', 4).act(1, 'medium-select', 2).day().dead(4),
  {settings: {isRowWars: true}},
)
ruleCase(
  'a recruited medium revives the band’s dead werewolf',
  'instigator medium werewolf serial-killer serial-killer',
  t => t.lynch(2).act(1, 'medium-select', 2).day().dead(),
  {seats: 5},
)

// The borrowed role arrives with the voting, not at the moment of choosing. The refusals cover a
// living player, a role already borrowed, a dead werewolf and a player who is no conjuror. Seat 1
// can still choose while being a gunner, so the command outlives the change of role.
ruleCase('the conjuror borrows each dead villager’s role once', 'werewolf conjuror gunner seer werewolf', t => {
  t.bite(2).refuses(1, 'conjuror-select', 3).act(1, 'conjuror-select', 2).knows(1, 1, 'conjuror')
  t.voting().knows(1, 1, 'gunner').act(1, 'gunner-shoot', 4)
  t.bite(3).refuses(1, 'conjuror-select', 2).refuses(1, 'conjuror-select', 4).refuses(5, 'conjuror-select', 3)
  t.act(1, 'conjuror-select', 3).voting().knows(1, 1, 'seer')
  t.sees(1, 'conjuror-state', {history: ['p2', 'p3']})
})
ruleCase(
  'without the buff the conjuror keeps the first role',
  'werewolf conjuror',
  t => t.bite(2).act(1, 'conjuror-select', 2).bite(3).refuses(1, 'conjuror-select', 3),
  {flags: {conjurorBuffActive: false}},
)

ruleCase('the ritual returns a victim of the night by the evening, once', 'werewolf ritualist', t => {
  t.act(1, 'ritualist-select', 2).bite(2).dead(2).sees(2, 'ritualist-reviving', {reviving: true})
  t.night().dead().sees(2, 'ritualist-reviving', {reviving: undefined}).refuses(1, 'ritualist-select', 3)
  t.bite(2).night().dead(2)
})
// Seat 2 is already dead when the ritualist is bitten, and is alive again in the last check, where
// only seat 1 is dead.
ruleCase('a begun ritual outlasts the ritualist', 'werewolf ritualist', t => {
  t.act(1, 'ritualist-select', 2).lynch(2).dead(2).bite(1).dead(1)
})
ruleCase('no ritual is spent on a player who leaves', 'werewolf ritualist', t => {
  t.act(1, 'ritualist-select', 2).act(2, 'leave').act(1, 'ritualist-select', 3)
})

// Two passengers fit in the first night and a third is refused. The bite on seat 2 kills nobody
// but leaves `abilityUses` at 1, so the next ferrying night allows seat 3 and refuses seat 2, who
// then dies.
ruleCase('an attacked passenger is wounded for a day and costs a crossing', 'werewolf ferryman', t => {
  t.act(1, 'ferryman-select', 2).act(1, 'ferryman-select', 3).refuses(1, 'ferryman-select', 4)
  t.bite(2).dead()
  t.sees(5, 'ferryman-wounded', {woundedPlayerIds: ['p2']}).sees(1, 'ferryman-state', {abilityUses: 1})
  t.night().sees(5, 'ferryman-wounded', {woundedPlayerIds: undefined})
  t.act(1, 'ferryman-select', 3).refuses(1, 'ferryman-select', 2).bite(2).dead(2)
})

ruleCase('santa and the bunny send one greeting a night, gifts only to the dead', 'werewolf santa easter-bunny', t => {
  t.refuses(1, 'santa-give-gift', 3).bite(3).lynch(4)
  t.act(1, 'santa-give-gift', 3).refuses(1, 'santa-hohoho').told('santa-gift-received', [3])
  t.act(2, 'easter-bunny-give-egg', 3).refuses(2, 'easter-bunny-give-egg', 4).told('easter-bunny-hop-received', [4])
  t.night().act(1, 'santa-hohoho').sees(1, 'santa-state', {hohohoCount: 1, giftCount: 3, usedDay: 3})
})

// The bucket is passed on by whoever holds it: from 1 to 2, then from 2 to 3. Having passed it on,
// seat 2 can no longer send it back, but seat 3 can. Two holders make two candies, and the owner
// may then send it out again.
ruleCase('the bucket collects a candy from each holder and comes home', 'werewolf pumpkin-king', t => {
  t.bite(2).refuses(1, 'pumpkin-king-send-bucket', 3).act(1, 'pumpkin-king-send-bucket', 2)
  t.bite(3).refuses(1, 'pumpkin-king-send-bucket', 3).act(2, 'pumpkin-king-send-bucket', 3)
  t.day().refuses(2, 'pumpkin-king-send-bucket-back').act(3, 'pumpkin-king-send-bucket-back')
  t.told('pumpkin-king-bucket-back', [1], {countCandiesInBucket: 2}).act(1, 'pumpkin-king-send-bucket', 2)
})

// Here the target dies after the ritualist, so no ritual has begun. Back in the game, the
// ritualist has the one revival unspent and no target.
ruleCase('a revived ritualist is not tied to a player who died meanwhile', 'werewolf ritualist medium', t => {
  t.act(1, 'ritualist-select', 3).bite(1).lynch(3)
  t.act(2, 'medium-select', 1).day().dead(3).sees(1, 'ritualist-state', {revives: 1, targetPlayerId: undefined})
})
