/** Roles that talk to the dead, visit them or revive them. */
import {chatLine, chatLines, written} from '~/game/protocol/chats'
import {command, count, day, event, id, ids, kept, state, toAll, toHolder, yes} from '~/game/protocol/kit'

/**
 * Chats come in two forms: the state of a role that talks to the dead carries the lines so far as
 * chatLines, and its chat-line event carries a single chatLine to add. The conjuror's list is
 * called msgs, the others' messages, so shared code cannot read one field for them all. A pumpkin
 * bucket is likewise told from two sides: the king's state counts with candyBucketCount, while the
 * holder's messages use countCandiesInBucket. The kept wrapper is chosen field by field: the
 * medium's target has it, the ritualist's does not.
 */
export const events = {
  'medium-state': state('medium', {revives: count, targetPlayerId: kept(id), day: kept(day), messages: chatLines}),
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
  'santa-state': state('santa', {hohohoCount: count, giftCount: count, usedDay: kept(day)}),
  'santa-hohoho-received': toAll(event('santa')),
  'santa-gift-received': toHolder(event('santa')),
  'easter-bunny-state': state('easter-bunny', {eggCount: count, usedDay: kept(day)}),
  'easter-bunny-hop-received': toHolder(event('easter-bunny')),
  'easter-bunny-egg-received': toHolder(event('easter-bunny')),
  'pumpkin-king-state': state('pumpkin-king', {candyBucketCount: count, targetPlayerId: kept(id)}),
  /** The own player, whatever the role, holds the bucket. */
  'pumpkin-king-own-bucket': toHolder(state('pumpkin-king', {countCandiesInBucket: count, targetPlayerId: id})),
  'pumpkin-king-bucket-sent': event('pumpkin-king'),
  'pumpkin-king-bucket-received': toHolder(event('pumpkin-king', {countCandiesInBucket: count})),
  'pumpkin-king-player-bucket-sent': toHolder(event('pumpkin-king')),
  'pumpkin-king-bucket-back': event('pumpkin-king', {countCandiesInBucket: count}),
}

/**
 * The chat commands start with "game-" and share the payload written, while the selecting ones
 * start with the role's name, so a role cannot be derived from the first word of a key; it is the
 * first argument of command that tells it. The ferryman's targets are a list, but ferryman-select
 * names one player, so two targets take two commands. Sending the bucket back needs no playerId,
 * in contrast to sending it on, so the receiver has to follow from where the bucket came from.
 */
export const commands = {
  'medium-select': command('medium', {playerId: id}),
  'game-medium-chat': command('medium', written),
  'conjuror-select': command('conjuror', {playerId: id}),
  'game-conjuror-chat': command('conjuror', written),
  'ritualist-select': command('ritualist', {playerId: id}),
  'game-ritualist-chat': command('ritualist', written),
  'ferryman-select': command('ferryman', {playerId: id}),
  'game-ferryman-chat': command('ferryman', written),
  'santa-hohoho': command('santa'),
  'santa-give-gift': command('santa', {playerId: id}),
  'easter-bunny-give-egg': command('easter-bunny', {playerId: id}),
  /** From the king or from whoever holds the bucket. */
  'pumpkin-king-send-bucket': command('pumpkin-king', {playerId: id}),
  'pumpkin-king-send-bucket-back': command('pumpkin-king'),
}
