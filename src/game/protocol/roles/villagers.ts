/** All other villagers: those who speak with the dead, bring gifts, change the day. */
import {table} from '~/base/record'
import {chatLine, chatLines, written} from '~/game/protocol/chats'
import {command, count, day, event, id, ids, state, text, toAll, toHolder, yes} from '~/game/protocol/kit'

/**
 * Many names here also stand in theDead.ts, reveals.ts and other role tables, and the shapes are
 * not always equal: medium-state has plain targetPlayerId and day here but kept ones in
 * theDead.ts, and so has usedDay of Santa and the Easter bunny. If two such tables are spread into
 * one object, the later entry replaces the earlier whole, kept or not. The rainmaker's
 * usedStickPlayerMap is a table of flags, not a list of ids, so look a player up by key. The
 * baker's breadOwners says who has bread, while baker-own-bread tells a holder how many.
 */
export const villagerEvents = {
  'medium-state': state('medium', {revives: count, targetPlayerId: id, day, messages: chatLines}),
  'medium-revived': event('medium'),
  'medium-chat-line': event('medium', chatLine),
  'conjuror-state': toHolder(state('conjuror', {targetPlayerId: id, history: ids, msgs: chatLines})),
  'conjuror-chat-line': event('conjuror', chatLine),
  'ritualist-state': state('ritualist', {revives: count, targetPlayerId: id, messages: chatLines}),
  /** Told to the player who comes back. */
  'ritualist-reviving': toHolder(state('ritualist', {reviving: yes})),
  'ritualist-chat-line': event('ritualist', chatLine),
  'ferryman-state': state('ferryman', {abilityUses: count, targetPlayerIds: ids, woundedPlayerIds: ids, day, messages: chatLines}),
  /** Told to everybody. */
  'ferryman-wounded': toAll(state('ferryman', {woundedPlayerIds: ids, day})),
  'ferryman-chat-line': event('ferryman', chatLine),

  'grumpy-grandma-state': state('grumpy-grandma', {targetPlayerId: id, day, lastTargetPlayerId: id}),
  'mayor-state': state('mayor', {revealed: yes}),
  'pacifist-state': state('pacifist', {revealed: yes}),
  'harlot-state': state('harlot', {targetPlayerId: id, day}),
  'cupid-state': state('cupid', {targetPlayerIds: ids}),
  'loudmouth-state': state('loudmouth', {targetPlayerId: id}),
  'grave-robber-state': state('grave-robber', {targetPlayerId: id}),
  'bellringer-state': state('bellringer', {used: yes, selection: ids, day}),
  'rainmaker-state': state('rainmaker', {abilityUses: count, usedStickPlayerMap: table(yes)}),
  'rainmaker-rain-started': toAll(event('rainmaker')),
  'time-traveler-state': state('time-traveler', {abilityUses: count, abilityActive: yes}),
  'nutcracker-state': state('nutcracker', {revealed: yes}),
  'nutcracker-march': toAll(state('nutcracker', {day})),
  'resolutionist-state': state('resolutionist', {abilityUsed: yes}),
  'soulbinder-state': state('soulbinder', {targetPlayerIds: ids, soulBinderIds: ids}),
  /** Told to the bound. */
  'soulbinder-bound': toHolder(state('soulbinder', {soulBinderIds: ids})),

  'santa-state': state('santa', {hohohoCount: count, giftCount: count, usedDay: day}),
  'santa-hohoho-received': toAll(event('santa')),
  'santa-gift-received': toHolder(event('santa')),
  'easter-bunny-state': state('easter-bunny', {eggCount: count, usedDay: day}),
  'easter-bunny-hop-received': toHolder(event('easter-bunny')),
  'easter-bunny-egg-received': toHolder(event('easter-bunny')),
  'baker-state': state('baker', {breadOwners: ids, targetPlayerId: id, day}),
  /** How many breads the own player holds, whatever the role. */
  'baker-own-bread': toHolder(state('baker', {breadCount: count})),
  'pumpkin-king-state': state('pumpkin-king', {candyBucketCount: count, targetPlayerId: id}),
  /** The own player, whatever the role, holds the bucket. */
  'pumpkin-king-own-bucket': toHolder(state('pumpkin-king', {countCandiesInBucket: count, targetPlayerId: id})),
  'pumpkin-king-bucket-sent': event('pumpkin-king'),
  'pumpkin-king-bucket-received': toHolder(event('pumpkin-king', {countCandiesInBucket: count})),
  'pumpkin-king-player-bucket-sent': toHolder(event('pumpkin-king')),
  'pumpkin-king-bucket-back': event('pumpkin-king', {countCandiesInBucket: count}),
}

/** Where a player is chosen until the phase ends, the same id sent again takes the choice back. */
export const villagerCommands = {
  'medium-select': command('medium', {playerId: id}),
  'game-medium-chat': command('medium', written),
  'conjuror-select': command('conjuror', {playerId: id}),
  'game-conjuror-chat': command('conjuror', written),
  'ritualist-select': command('ritualist', {playerId: id}),
  'game-ritualist-chat': command('ritualist', written),
  'ferryman-select': command('ferryman', {playerId: id}),
  'game-ferryman-chat': command('ferryman', written),

  'grumpy-grandma-mute': command('grumpy-grandma', {playerId: id}),
  'mayor-reveal': command('mayor'),
  'pacifist-reveal': command('pacifist', {playerId: id}),
  'harlot-visit': command('harlot', {playerId: id}),
  'cupid-select': command('cupid', {playerId: id}),
  'loudmouth-select': command('loudmouth', {playerId: id}),
  'bellringer-select': command('bellringer', {playerId: id}),
  'rainmaker-give-stick': command('rainmaker', {playerId: id}),
  'time-traveler-activate': command('time-traveler', {active: yes}),
  'nutcracker-reveal': command('nutcracker'),
  'soulbinder-bind': command('soulbinder', {playerId: id}),
  'soulbinder-private-msg': command('soulbinder', {msg: text, targetPlayerId: id}),

  'santa-hohoho': command('santa'),
  'santa-give-gift': command('santa', {playerId: id}),
  'easter-bunny-give-egg': command('easter-bunny', {playerId: id}),
  'baker-give-bread': command('baker', {playerId: id}),
  /** From the king or from whoever holds the bucket. */
  'pumpkin-king-send-bucket': command('pumpkin-king', {playerId: id}),
  'pumpkin-king-send-bucket-back': command('pumpkin-king'),
}
