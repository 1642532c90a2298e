/*
 * Checks the pack's informers and the roles that falsify what others see. Most cases ask the same
 * question from two seats, one in the pack and one in the village, because the difference between
 * the two answers is the rule under test. Seats follow the role list from 0, with villagers behind
 * it. Disguises have a start and an end, so the steps move through the phases to show an effect
 * before, during and after its time.
 */
import {ruleCase} from '../ruleCase.ts'

ruleCase('the sorcerer hears the pack, but cannot write or vote', 'werewolf sorcerer', t => {
  t.act(0, 'game-chat-werewolves-msg', {msg: 'hi', pId: 'a'}).told('werewolves-chat-line', [0, 1], {msg: 'hi'})
  t.refuses(1, 'game-chat-werewolves-msg', {msg: 'hi', pId: 'b'})
  t.refuses(1, 'game-vote', {voting: 'werewolves', targetPlayerId: 'p2'})
})

/**
 * Shared by the cases below: the same vote is refused before resigning and accepted after it.
 */
const bite = {voting: 'werewolves', targetPlayerId: 'p5'}

ruleCase(
  "the sorcerer's mark shows a checked role to the pack, and resigning makes a werewolf",
  'werewolf sorcerer doctor',
  t => {
    // A member of the pack is no valid target. The check alone stays with the sorcerer, so the
    // werewolf still knows nothing of 2 by day.
    t.refuses(1, 'sorcerer-check', 0)
      .act(1, 'sorcerer-check', 2)
      .refuses(1, 'sorcerer-resign')
      .day()
      .knows(0, 2, undefined)
    // Only a checked player can be marked, and only once. The mark is what shows the role to the
    // pack, while the village sees no change.
    t.refuses(1, 'sorcerer-mark', 3).act(1, 'sorcerer-mark', 2).refuses(1, 'sorcerer-mark', 2)
    t.knows(0, 2, 'doctor')
      .knows(3, 2, undefined)
      .told('game-sorcerer-marks', [0, 1], {markDays: {p2: 1}})
    t.night().act(1, 'sorcerer-resign').knows(1, 1, 'werewolf').act(1, 'game-vote', bite)
  },
)

ruleCase('the wolf seer sees for the pack, and hunts only after resigning', 'werewolf wolf-seer doctor', t => {
  // Unlike the sorcerer's check, this one reaches the pack at once, without a mark.
  t.act(1, 'wolf-seer-check', 2).refuses(1, 'wolf-seer-check', 3).knows(0, 2, 'doctor').knows(3, 2, undefined)
  t.told('game-werewolf-info', [0]).refuses(1, 'game-vote', bite).refuses(1, 'wolf-seer-resign')
  t.night().act(1, 'wolf-seer-resign').refuses(1, 'wolf-seer-check', 3).act(1, 'game-vote', bite)
})
ruleCase('the last werewolf hunts without resigning', 'werewolf wolf-seer', t => {
  // With the only hunter gone, the wolf seer loses its checks and gains the bite.
  t.lynch(0).refuses(1, 'wolf-seer-check', 3).bite(2).dead(0, 2)
})

ruleCase('the blind werewolf learns two kinds a night', 'werewolf blind-werewolf seer serial-killer fool', t => {
  t.act(1, 'blind-werewolf-view', 2).refuses(1, 'blind-werewolf-view', 2).act(1, 'blind-werewolf-view', 3)
  // The results name the kind of role, not the role, in the order of viewing, and the pack is not
  // shown them.
  t.sees(1, 'blind-werewolf-state', {results: ['random-village-strong', 'random-killer']}).knows(0, 2, undefined)
  t.refuses(1, 'blind-werewolf-view', 4).night().act(1, 'blind-werewolf-view', 4).act(1, 'blind-werewolf-view', 5)
  t.sees(1, 'blind-werewolf-state', {results: ['random-voting', 'random-village-normal']})
})

ruleCase(
  "the shaman's latest spell fools the village for one night, but not the pack",
  'wolf-shaman wolf-seer seer seer',
  t => {
    // The second spell replaces the first, so only seat 4 looks like a werewolf that night.
    t.day().act(0, 'wolf-shaman-enchant', 5).act(0, 'wolf-shaman-enchant', 4).night()
    t.act(2, 'seer-check', 4).knows(2, 4, 'werewolf').act(3, 'seer-check', 5).knows(3, 5, 'villager')
    t.act(1, 'wolf-seer-check', 4).knows(1, 4, 'villager').sees(0, 'wolf-shaman-state', {targetPlayerId: 'p4', day: 1})
    // With the flag a member of the pack can be enchanted, and then looks like a villager to the
    // seer. The spell on 4 is over by now.
    t.day().act(0, 'wolf-shaman-enchant', 1).night()
    t.act(3, 'seer-check', 4).knows(3, 4, 'villager').act(2, 'seer-check', 1).knows(2, 1, 'villager')
  },
  {flags: {season37RoleQOLRoles: ['wolf-shaman']}},
)
ruleCase(
  'without the flags the shaman enchants no werewolf, and not as the last one',
  'wolf-shaman werewolf',
  t => {
    // Two separate refusals: first because the target is a werewolf, then because the shaman is
    // the only wolf left.
    t.day().refuses(0, 'wolf-shaman-enchant', 1).lynch(1).day().refuses(0, 'wolf-shaman-enchant', 2)
  },
  {flags: {}},
)

ruleCase('the trickster swaps appearances with the dead, once', 'wolf-trickster werewolf seer doctor', t => {
  // The swap works once the target is dead: the village sees the doctor as the trickster, and the
  // seer sees the trickster as a doctor.
  t.day().refuses(0, 'wolf-trickster-select', 1).act(0, 'wolf-trickster-select', 3).lynch(3)
  t.knows(4, 3, 'wolf-trickster').act(2, 'seer-check', 0).knows(2, 0, 'doctor')
  t.told('wolf-trickster-disguised', [0, 1], {disguisedPlayers: {p3: 'doctor'}})
    .day()
    .refuses(0, 'wolf-trickster-select', 4)
})

ruleCase("the confusion wolf hides one night's dead from the village", 'confusion-wolf doctor', t => {
  // The village learns no role for this night's victim, while the wolf is told the true one. The
  // victim of the next bite is shown again, and one use is left.
  t.act(0, 'confusion-wolf-hide-night-kills')
    .refuses(0, 'confusion-wolf-hide-night-kills')
    .bite(1)
    .knows(2, 1, undefined)
  t.told('confusion-wolf-roles-of-hidden-players', [0], {playerRoleMap: {p1: 'doctor'}})
  t.bite(2).knows(3, 2, 'villager').sees(0, 'confusion-wolf-state', {hideNightKillsUsages: 1})
})

ruleCase('an obituary counts in the next night only, and is spent when read', 'wolf-scribe doctor serial-killer', t => {
  t.day().refuses(0, 'wolf-scribe-write', {playerId: 'p3', role: 'seer'}).refuses(0, 'wolf-scribe-write', 3)
  // A lynching by day does not read the obituary, so the true role appears and the text for 3 is
  // wasted.
  t.act(0, 'wolf-scribe-write', {playerId: 'p3', role: 'doctor'}).lynch(3).knows(4, 3, 'villager')
  // The bitten doctor is announced as a villager killed by the serial killer, so both role and
  // cause are false.
  t.day().act(0, 'wolf-scribe-write', {playerId: 'p1', role: 'villager', cause: 'serial-killer'}).bite(1)
  t.told('game-victims', [0, 1, 2, 3, 4, 5, 6, 7, 8], {
    victims: [{targetPlayerId: 'p1', targetPlayerRole: 'villager', cause: 'SERIAL_KILLER'}],
  })
  t.sees(0, 'wolf-scribe-state', {abilityUses: 1, targetPlayerId: undefined})
})

ruleCase(
  'the shapeshifter looks like the latest victim, and wins alone',
  'werewolf shapeshifter seer doctor',
  t => {
    t.act(1, 'shapeshifter-select', 3).night().act(2, 'seer-check', 1).knows(2, 1, 'doctor')
    // Each night costs the chosen player's life, so after 3, 0 and 2 the shapeshifter is the only
    // one of four seats left.
    t.act(1, 'shapeshifter-select', 0).night().act(1, 'shapeshifter-select', 2).day().won('SHAPESHIFTER', 1)
  },
  {seats: 4},
)
