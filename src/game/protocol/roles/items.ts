/** Roles that hand out items for other players to use. */
import {table} from '~/base/record'
import {command, count, day, event, id, ids, kept, optional, state, toAll, toHolder, yes} from '~/game/protocol/kit'

export const events = {
  'forger-state': state('forger', {
    playerShieldIds: ids,
    playerSwordIds: ids,
    forgedShieldsCount: count,
    forgedSwordsCount: count,
    lastForgeStartedDay: day,
    targetPlayerIdShield: id,
    targetPlayerIdSword: id,
  }),
  'forger-finished': event('forger', {forgedShieldsCount: count, forgedSwordsCount: count}),
  'forger-shield-given': event('forger', {targetPlayerId: id}),
  'forger-sword-given': event('forger', {targetPlayerId: id}),
  /** What the own player, whatever the role, has from a forger. */
  'forger-own-items': toHolder(state('forger', {shield: yes, shieldUsed: yes, sword: yes, swordUsed: yes})),
  'forger-shield-received': toHolder(event('forger')),
  'forger-shield-used': toHolder(event('forger', {used: yes})),
  'forger-sword-received': toHolder(event('forger')),
  'fortune-teller-state': state('fortune-teller', {cardsRemaining: count, cardTargets: ids}),
  /** The own player, whatever the role, has been given a card. */
  'fortune-teller-card-received': toHolder(event('fortune-teller', {randomRole: optional(id)})),
  'fortune-teller-card-used': toHolder(event('fortune-teller')),
  'fortune-teller-own-card': toHolder(state('fortune-teller', {card: yes, cardUsed: yes, randomRole: id})),
  'baker-state': state('baker', {breadOwners: ids, targetPlayerId: kept(id), day: kept(day)}),
  /** How many breads the own player holds, whatever the role. */
  'baker-own-bread': toHolder(state('baker', {breadCount: count})),
  'rainmaker-state': state('rainmaker', {abilityUses: count, usedStickPlayerMap: table(yes)}),
  'rainmaker-rain-started': toAll(event('rainmaker')),
  'pumpkin-dealer-state': state('pumpkin-dealer', {selectionDay: day, selectedPlayerId: id}),
  /** What the own player, whatever the role, has to do with a dealer. */
  'pumpkin-dealer-own-deal': toHolder(state('pumpkin-dealer', {dealDay: day, ownsBullet: yes, bulletUsed: yes})),
  'pumpkin-dealer-deal-received': toHolder(event('pumpkin-dealer', {day})),
  'pumpkin-dealer-deal-withdrawn': toHolder(event('pumpkin-dealer')),
  'pumpkin-dealer-bullet-received': toHolder(event('pumpkin-dealer')),
  'pumpkin-dealer-deal-made': event('pumpkin-dealer'),
}

export const commands = {
  'forger-forge-shield': command('forger'),
  'forger-forge-sword': command('forger'),
  'forger-give-shield': command('forger', {playerId: id}),
  'forger-give-sword': command('forger', {playerId: id}),
  'forger-use-sword': command('forger', {playerId: id}),
  'fortune-teller-give-card': command('fortune-teller', {playerId: id}),
  /** Whoever holds a card shows the own role or the card's; without a choice, the card's if it has one. */
  'fortune-teller-use-card': toAll(command('fortune-teller', {role: optional(id)})),
  'baker-give-bread': command('baker', {playerId: id}),
  'rainmaker-give-stick': command('rainmaker', {playerId: id}),
  'pumpkin-dealer-offer': command('pumpkin-dealer', {playerId: id}),
  'pumpkin-dealer-accept': command('pumpkin-dealer'),
  'pumpkin-dealer-decline': command('pumpkin-dealer'),
  'pumpkin-dealer-use-bullet': command('pumpkin-dealer', {playerId: id}),
}
