/*
 * Follows items from the player who makes them to the one who uses them, and checks when they may
 * be handed over, how often they work and what ends them. Seats follow the role list from 0, with
 * villagers behind it. An item belongs to its holder, so most steps after the handover are taken
 * by a seat other than the maker's. Preparation usually needs a night of its own, which is why
 * several cases start with a refusal and a change of phase.
 */
import {expect} from 'vitest'
import {ruleCase} from '../ruleCase.ts'

ruleCase('a shield takes a night to forge and stops one attack', 'werewolf forger', t => {
  // Only one item is forged in a night, and it cannot be given away before the next.
  t.act(1, 'forger-forge-shield').refuses(1, 'forger-forge-sword').refuses(1, 'forger-give-shield', 2)
  t.night().act(1, 'forger-give-shield', 2).bite(2).dead().told('forger-shield-used', [2])
  t.bite(2).dead(2)
})
ruleCase('a sword outlasts its forger and kills once', 'werewolf forger', t => {
  // The forger dies in the night of the handover, and the sword still works for seat 2.
  t.act(1, 'forger-forge-sword').night().act(1, 'forger-give-sword', 2).bite(1)
  t.sees(2, 'forger-own-items', {sword: true, swordUsed: false}).refuses(3, 'forger-use-sword', 4)
  t.act(2, 'forger-use-sword', 3).refuses(2, 'forger-use-sword', 4).dead(1, 3)
})

ruleCase('a card shows a villager’s true role, and lets a werewolf lie', 'werewolf fortune-teller seer', t => {
  t.refuses(1, 'fortune-teller-give-card', 2).night()
  t.act(1, 'fortune-teller-give-card', 2).refuses(1, 'fortune-teller-give-card', 2)
  t.act(1, 'fortune-teller-give-card', 0).refuses(1, 'fortune-teller-give-card', 3).bite(1)
  // The seer may not claim another role. Used without a role, the card shows the true one.
  t.refuses(2, 'fortune-teller-use-card', {role: 'villager'}).act(2, 'fortune-teller-use-card')
  t.refuses(2, 'fortune-teller-use-card')
  // The game draws the role a werewolf may claim, so the test reads it from the card.
  const coverRole = t.game.snapshot('p0')['fortune-teller-own-card']!.randomRole
  t.act(0, 'fortune-teller-use-card', {role: coverRole})
  t.sees(3, 'game-fortune-teller-cards-used', {revealedPlayerRoles: {p0: coverRole, p2: 'seer'}})
})

ruleCase('bread is worth a second vote for one day', 'werewolf baker', t => {
  t.act(1, 'baker-give-bread', 2).voting().sees(2, 'baker-own-bread', {breadCount: 1})
  // Four voters give five votes among nine living players, since the bread of seat 2 counts once
  // more.
  t.vote(2, 8).vote(3, 8).vote(4, 8).vote(5, 8).night().dead(8)
  t.day().sees(2, 'baker-own-bread', {breadCount: undefined})
})

ruleCase('sticks can be taken back, and a broken one reveals the killer', 'werewolf rainmaker', t => {
  t.refuses(1, 'rainmaker-give-stick', 2).night()
  t.act(1, 'rainmaker-give-stick', 2).act(1, 'rainmaker-give-stick', 3).refuses(1, 'rainmaker-give-stick', 4)
  // Giving to 3 again takes that stick back. The one with 2 breaks at the bite and shows the
  // killer to everybody, which leaves one of the two uses.
  t.act(1, 'rainmaker-give-stick', 3).bite(2).knows(5, 0, 'werewolf')
  t.sees(1, 'rainmaker-state', {abilityUses: 1, usedStickPlayerMap: {p2: true}})
})
ruleCase('by day a death is announced before its rain', 'werewolf rainmaker gunner', t => {
  t.night().act(1, 'rainmaker-give-stick', 3).day().act(2, 'gunner-shoot', 3)
  const lines = t.events.filter(({to, event}) => to === 'p5' && event === 'public-chat-line')
  // The last three lines are compared in order: the death, the victim's role, and only then the
  // role of the shooter.
  const lastKeys = lines.slice(-3).map(({payload}) => payload.msgKey)
  expect(lastKeys).toEqual(['game-player-died', 'game-role-result', 'game-role-shown'])
})

ruleCase(
  'a deal’s bullet costs the shooter’s life only if it kills a villager',
  'werewolf pumpkin-dealer werewolf',
  t => {
    t.act(1, 'pumpkin-dealer-offer', 3).day().refuses(4, 'pumpkin-dealer-accept').act(3, 'pumpkin-dealer-accept')
    // The bullet kills a werewolf, so the shooter lives, but there is no second one. Below, seat 4
    // shoots a villager and dies as well.
    t.act(3, 'pumpkin-dealer-use-bullet', 2).refuses(3, 'pumpkin-dealer-use-bullet', 0).dead(2)
    t.night().act(1, 'pumpkin-dealer-offer', 4).day().act(4, 'pumpkin-dealer-accept')
    t.act(4, 'pumpkin-dealer-use-bullet', 5).dead(2, 4, 5)
  },
)
ruleCase('a deal ends when it is declined or the dealer dies', 'werewolf pumpkin-dealer', t => {
  t.act(1, 'pumpkin-dealer-offer', 2).day().act(2, 'pumpkin-dealer-decline').refuses(2, 'pumpkin-dealer-accept')
  // A new offer can follow a declined one, but it lapses when the dealer is bitten before the
  // answer.
  t.night().act(1, 'pumpkin-dealer-offer', 2).bite(1).refuses(2, 'pumpkin-dealer-accept')
})

ruleCase('at night a shield or a jail stops a deal’s bullet', 'werewolf pumpkin-dealer forger jailer', t => {
  t.act(1, 'pumpkin-dealer-offer', 4).act(2, 'forger-forge-shield').day().act(4, 'pumpkin-dealer-accept').night()
  t.act(1, 'pumpkin-dealer-offer', 5).act(2, 'forger-give-shield', 6).day().act(5, 'pumpkin-dealer-accept')
  // Two bullets are ready by now. Seat 6 has the shield and seat 7 sits in jail, so each shot
  // meets a different obstacle and nobody dies.
  t.act(3, 'jailer-select', 7).night()
  t.act(4, 'pumpkin-dealer-use-bullet', 6).told('forger-shield-used', [6])
  t.act(5, 'pumpkin-dealer-use-bullet', 7).dead()
})

ruleCase('under a new moon a werewolf’s bullet fails', 'werewolf pumpkin-dealer astronomer', t => {
  // The new moon is called by day and takes effect in the night that follows, when the werewolf
  // fires.
  t.act(1, 'pumpkin-dealer-offer', 0).day().act(0, 'pumpkin-dealer-accept').act(2, 'astronomer-new-moon')
  t.night().act(0, 'pumpkin-dealer-use-bullet', 3).dead()
})
