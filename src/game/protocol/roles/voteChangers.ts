/** Roles that change the village's vote or its verdict. */
import {list, or, table} from '~/base/record'
import {command, count, day, event, id, ids, kept, optional, state, toAll, toHolder, yes} from '~/game/protocol/kit'

/**
 * The ghost wolf's hidden vote is the exception in shape: its payload is a bare list of ids, with
 * [] as the alternative, not an object with fields, so code that expects a named field finds none.
 * In deadVote the key is the dead voter and the value the player voted for: {a: 'c', b: 'c'} is
 * two votes against c. The assassin's immunity is told twice, in the assassin's own state with the
 * number of immunities left, and through toAll without it; the day is called immuneDay in the
 * first and day in the second.
 */
export const events = {
  'flower-child-state': state('flower-child', {protectCount: count, targetPlayerId: kept(id), day: kept(day)}),
  'flower-child-protection-used': event('flower-child'),
  'guardian-wolf-state': state('guardian-wolf', {protectCount: count, targetPlayerId: id, day}),
  'guardian-wolf-protection-used': event('guardian-wolf'),
  'resolutionist-state': state('resolutionist', {abilityUsed: yes}),
  'gentlewolf-state': state('gentlewolf', {targetPlayerIdIncrease: id, targetPlayerIdDecrease: id, increaseUses: count, decreaseUses: count}),
  'wolffluencer-state': state('wolffluencer', {influencedPlayerId: id, influencedDay: day, voteTargetId: kept(id)}),
  'storm-wolf-state': state('storm-wolf', {canShuffle: yes, hideVotesCount: count, canClearChat: yes, abilityCount: count}),
  'swamp-wolf-state': state('swamp-wolf', {floodAbilityUses: count, fakeAbilityUses: count, fakeTargetPlayer: id, day}),
  'swamp-wolf-fake-vote-targets': toAll(state('swamp-wolf', {targetPlayerIds: ids, day})),
  /** The own vote went elsewhere. */
  'swamp-wolf-vote-faked': toHolder(state('swamp-wolf', {day, targetPlayerId: id})),
  /** Dead ghost wolves whose vote nobody sees. */
  'ghost-wolf-hidden-vote': toAll(state('ghost-wolf', or(list(id), []))),
  'ghost-wolf-dead-vote-disabled': state('ghost-wolf', {disabled: yes}),
  'assassin-state': state('assassin', {
    immunities: count,
    targetPlayerIds: ids,
    immunePlayerIds: ids,
    playersImmuneByCrown: ids,
    immuneDay: day,
    deadVote: table(id),
  }),
  'assassin-immune-players': toAll(state('assassin', {immunePlayerIds: ids, day, playersImmuneByCrown: ids})),
  /** Dead voters and whom they voted for. */
  'assassin-dead-vote': toAll(state('assassin', {deadVote: table(id)})),
}

/**
 * One gentlewolf command serves both of its powers: increase true concerns targetPlayerIdIncrease,
 * false targetPlayerIdDecrease, so the flag has to be sent even when playerId is left out. The two
 * wolffluencer commands look the same but fill different fields, the player influenced and the
 * target of that player's vote, and swapping their names would still give a valid message. The
 * storm wolf's commands have no fields at all, so the name is the whole request.
 */
export const commands = {
  'flower-child-protect': command('flower-child', {playerId: id}),
  'guardian-wolf-protect': command('guardian-wolf', {playerId: id}),
  'gentlewolf-select': command('gentlewolf', {playerId: optional(id), increase: yes}),
  'wolffluencer-influence': command('wolffluencer', {playerId: id}),
  'wolffluencer-set-vote': command('wolffluencer', {playerId: id}),
  'storm-wolf-shuffle-players': command('storm-wolf'),
  'storm-wolf-hide-votes': command('storm-wolf'),
  'storm-wolf-clear-chat': command('storm-wolf'),
  'storm-wolf-use-ability': command('storm-wolf'),
  'swamp-wolf-fake-vote': command('swamp-wolf', {playerId: optional(id)}),
  'swamp-wolf-flood': command('swamp-wolf'),
  'assassin-give-immunity': command('assassin', {playerId: id}),
}
