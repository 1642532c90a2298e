/** What the abilities of role cards do in a game. Using one never counts as the player's action of the phase. */
import {config} from '~/base/config'
import type {GamePhase} from '~/game/protocol/ids'
import type {CommandPayload} from '~/game/protocol/messages'
import {stringKeys} from '~/game/protocol/systemLines'
import type {AbilityBaseId} from '~/rolecards/records/ability'
import {isTime} from './abilities.ts'
import {activeAbility} from './card.ts'
import {cleaned} from './chats.ts'
import {addEffect, traitOf} from './effects.ts'
import type {Game} from './game.ts'
import {sharedMemory} from './memory.ts'
import {sayToBoth} from './privateChat.ts'
import type {Rule} from './role.ts'
import type {Seat} from './seat.ts'
import {sync, syncStates} from './sync.ts'

/** In games whose settings give everybody a last will. */
const LAST_WILL_SAVES = 3
/** Of the discussion's full length. */
const DISCUSSION_SHARE = 0.25
/** Below it, the tier is the number of days. */
const FULL_HISTORY_TIER = 3
/**
 * From this tier on, the phase and day of death are told as well.
 */
const AUTOPSY_TIME_TIER = 2
/**
 * From this tier on, the killer's role is told as well.
 */
const AUTOPSY_ROLE_TIER = 3

const abilityOf = (game: Game, self: Seat, id: AbilityBaseId) => activeAbility(game.settings, self.hand.card, id)

/**
 * Switching the ability off removes only the card's share: with lastWillEnabled, the
 * LAST_WILL_SAVES remain. A card worth 2 then makes 5, and 4 after one save.
 */
function usesLeft(game: Game, {hand}: Seat, id: AbilityBaseId) {
  const granted = id === 'last-will' && game.settings.lastWillEnabled ? LAST_WILL_SAVES : 0
  const fromCard = activeAbility(game.settings, hand.card, id)?.value ?? 0
  return granted + fromCard - (hand.usesSpent[id] ?? 0)
}
/**
 * Does not check whether a use is left; callers do that first. What the inventory shows, such as
 * the last will or the day of the discussion change, has to be set before this call, because the
 * states are synced here.
 */
function spend(game: Game, self: Seat, id: AbilityBaseId) {
  self.hand.usesSpent[id] = (self.hand.usesSpent[id] ?? 0) + 1
  syncStates(game, self.id, false)
}
/**
 * Not for vote-when-dead, whose holder has to be dead.
 */
const canUseByDay = (game: Game, self: Seat, id: AbilityBaseId) =>
  self.isAlive && !game.isNight && !game.isOver && usesLeft(game, self, id) > 0
/**
 * Undefined for an unknown id, a dead player and the player themselves, so callers can refuse all
 * three with one check.
 */
function otherLivingPlayer(game: Game, self: Seat, playerId: string) {
  const target = game.seatOf(playerId)
  return target?.isAlive && target !== self ? target : undefined
}

/** Spends a highlight. Without one the line is said all the same, as a plain one. */
export function spendHighlight(game: Game, self: Seat) {
  if (!canUseByDay(game, self, 'highlight-chat-msg')) return false
  spend(game, self, 'highlight-chat-msg')
  return true
}

function whisper(game: Game, self: Seat, {targetPlayerId, msg}: CommandPayload<'whisper-to-player'>) {
  const target = otherLivingPlayer(game, self, targetPlayerId)
  const text = cleaned(msg)
  // Everything is checked before anything is said or spent, so a refused whisper costs nothing.
  if (!target || !text || !canUseByDay(game, self, 'whisper')) return false
  if (traitOf(game, self, 'mutes') || traitOf(game, self, 'garbles')) return false
  sayToBoth(game, self, target, text, {
    toKey: stringKeys.STRING_GAME_ROLE_CARD_ABILITY_WHISPER_USED_TO,
    fromKey: stringKeys.STRING_GAME_ROLE_CARD_ABILITY_WHISPER_USED_FROM,
  })
  spend(game, self, 'whisper')
  return true
}

function saveLastWill(game: Game, self: Seat, {msg}: CommandPayload<'save-last-will'>) {
  // The length is measured before trimming, so blanks at the ends count towards the limit.
  if (msg.length > config.lastWillMaxLength || !canUseByDay(game, self, 'last-will')) return false
  // A later save replaces the earlier text and costs another use.
  self.hand.lastWill = msg.trim()
  spend(game, self, 'last-will')
  return true
}

/** Once a day. */
const changeDiscussion = (direction: 1 | -1) => (game: Game, self: Seat) => {
  const id = 'discussion-time-increase-decrease'
  if (!isTime(game, 'discussion') || !canUseByDay(game, self, id)) return false
  // Kept on the hand, so turning back time to the same day does not allow a second change.
  if (self.hand.discussionChangedOn === game.day) return false
  // A share of the configured length and not of the time left: with 60 seconds it is 15, however
  // late it is used.
  const change = game.settings.dayDiscussionDurationInMs * DISCUSSION_SHARE
  self.hand.discussionChangedOn = game.day
  spend(game, self, id)
  const text = direction > 0 ? 'game_ability_discussion_increased' : 'game_ability_discussion_decreased'
  game.report('all', 'villager', text, Math.round(change / 1000))
  // What remains of the phase, moved by the change and kept from going below zero: with 10 seconds
  // left, a decrease of 15 ends at 0.
  game.setTimeLeft(Math.max(0, game.phaseEndsAt - game.clock.now() + direction * change))
  return true
}

/** The finished days, as everybody saw their votes: a secret vote stays secret. */
function tellVotingHistory(game: Game, self: Seat) {
  const tier = abilityOf(game, self, 'voting-history')?.tier
  if (!tier) return false
  // A negative start takes the last days: tier 2 of three finished days gives the second and
  // third. From FULL_HISTORY_TIER on, the slice starts at 0 and takes them all.
  const days = votedDays(game).days.slice(tier < FULL_HISTORY_TIER ? -tier : 0)
  // The recorded votes keep the ids of their day, even after a seat has been taken over, so
  // replaced players are searched as well. An id that matches nobody, or a missing one, becomes
  // '?'.
  const labelOf = (id: string | undefined) =>
    [...game.seats, ...game.replaced].find(seat => seat.id === id)?.label ?? '?'
  const votingHistory = days.map(day => {
    const votes = Object.entries(game.backups.get(day)?.votes ?? {})
    // Only the first target is read, so a voter with extra votes still appears once. The first day
    // is sent as day 0.
    return {day: day - 1, votes: votes.map(([voterId, [targetId]]) => [labelOf(voterId), labelOf(targetId)])}
  })
  game.tell([self], 'role-card-voting-history', {votingHistory})
  return true
}

function giveVote(game: Game, self: Seat, {targetPlayerId}: CommandPayload<'vote-when-dead'>) {
  const target = otherLivingPlayer(game, self, targetPlayerId)
  // The giver has to be dead, but not by leaving the game.
  if (!target || self.isAlive || self.hasFled || !isTime(game, 'day')) return false
  if (usesLeft(game, self, 'vote-when-dead') <= 0) return false
  // Two records with different lifetimes: the effect makes the vote count and lasts for this day,
  // while extraVotes is the running number that the recipient is shown.
  addEffect(game, {kind: 'voteOfTheDead', target, during: 'day', extraVotes: 1})
  target.hand.extraVotes++
  spend(game, self, 'vote-when-dead')
  game.report([target], 'villager', 'game_ability_vote_when_dead_recipient_description')
  // spend passes only the giver's id on, and the recipient has a new count to see too.
  sync(game)
  return true
}

/**
 * Each command returns false when it is refused and true when it was accepted. Highlighting is not
 * among them, since it is spent through spendHighlight; 'card-perk-used' changes nothing and is
 * accepted from whoever has a card.
 */
export const cardCommands = {
  'whisper-to-player': whisper,
  'save-last-will': saveLastWill,
  'discussion-time-increase': changeDiscussion(1),
  'discussion-time-decrease': changeDiscussion(-1),
  'get-voting-history': tellVotingHistory,
  'vote-when-dead': giveVote,
  'card-perk-used': (_game: Game, self: Seat) => !!self.hand.card,
}

/**
 * Recorded in full at each death, whatever cards are in play; autopsyResults cuts it down to the
 * viewer's tier.
 */
interface Autopsy {
  readonly suicide: boolean
  readonly villageKill?: boolean
  readonly phaseOfDeath: GamePhase
  readonly dayOfDeath: number
  readonly roleCauseOfDeath?: string | undefined
}
const autopsies = sharedMemory('autopsies', (): Record<string, Autopsy> => ({}))
const votedDays = sharedMemory('voted-days', (): {days: number[]} => ({days: []}))

function autopsyResults(game: Game, tier: number) {
  const results = game.seats.flatMap(({id, isAlive}) => {
    const autopsy = autopsies(game)[id]
    // A player who is alive again still has the record of their earlier death, which must not be
    // shown.
    if (isAlive || !autopsy) return []
    // What is left in cause is suicide and villageKill, the part that every tier is told.
    const {phaseOfDeath, dayOfDeath, roleCauseOfDeath, ...cause} = autopsy
    const result = {
      ...cause,
      ...(tier >= AUTOPSY_TIME_TIER && {phaseOfDeath, dayOfDeath}),
      ...(tier >= AUTOPSY_ROLE_TIER && {roleCauseOfDeath}),
    }
    return [[id, result] as const]
  })
  return Object.fromEntries(results)
}

/** An ability that is switched off stays listed where the app's dialog explains that; the others are left out. */
function inventoryOf(game: Game, self: Seat) {
  const {card, lastWill, discussionChangedOn} = self.hand
  const onCard = card?.abilities ?? {}
  // False while the ability is switched off, unlike a look at onCard, which ignores the settings.
  // Which of the two a field below uses decides whether it stays listed.
  const isActive = (id: AbilityBaseId) => !!abilityOf(game, self, id)
  /** Also while it is switched off, so that its button opens the explanation. */
  const countOnCard = (id: AbilityBaseId) => (onCard[id]?.value ?? 0) - (self.hand.usesSpent[id] ?? 0)
  return {
    roleCardId: card?.id,
    whisperEnabled: isActive('whisper'),
    whisperCount: usesLeft(game, self, 'whisper'),
    highlightChatMsgEnabled: !!onCard['highlight-chat-msg'],
    highlightChatMsgCount: countOnCard('highlight-chat-msg'),
    lastWillEnabled: isActive('last-will') || !!game.settings.lastWillEnabled,
    lastWillMsg: lastWill,
    lastWillSaveCount: usesLeft(game, self, 'last-will'),
    discussionTimeIncreaseDecreaseEnabled: !!onCard['discussion-time-increase-decrease'],
    discussionTimeIncreaseDecreaseCount: countOnCard('discussion-time-increase-decrease'),
    discussionTimeIncreaseDecreaseUsedDay: discussionChangedOn,
    votingHistoryEnabled: !!onCard['voting-history'],
    votingHistoryTier: onCard['voting-history']?.tier,
    voteWhenDeadEnabled: isActive('vote-when-dead'),
    voteWhenDeadCount: usesLeft(game, self, 'vote-when-dead'),
    chatStatsEnabled: !!onCard['chat-stats'],
    chatStatsTier: onCard['chat-stats']?.tier,
    playerNoteEnabled: !!onCard['player-note'],
    playerNoteTier: onCard['player-note']?.tier,
    autopsyResultsEnabled: isActive('autopsy-results'),
    autopsyResultsTier: onCard['autopsy-results']?.tier,
  }
}

export const cardRule: Rule = {
  // The phase, the day and the killer's role are written down at once, because all of them can
  // change later in the game. A second death of the same player replaces the first record.
  onDeath(game, {target, cause, by}) {
    const suicide = cause === 'SUICIDE'
    autopsies(game)[target.id] = {
      suicide,
      ...(!suicide && {villageKill: cause === 'VILLAGE_VOTE' || by?.team === 'VILLAGER'}),
      phaseOfDeath: game.phase,
      dayOfDeath: game.day,
      roleCauseOfDeath: by?.role,
    }
  },
  // A day enters the history only when its voting has ended, so a running vote cannot be looked
  // up.
  onVotingEnd: game => votedDays(game).days.push(game.day),
  view(game, viewer) {
    // Whoever has left the game is dead as well, but their will stays secret.
    const testators = game.seats.filter(({isAlive, hasFled, hand}) => !isAlive && !hasFled && hand.lastWill)
    const lastWills = Object.fromEntries(testators.map(({id, hand}) => [id, hand.lastWill!]))
    const forEverybody = testators.length ? {'role-card-last-wills': {lastWills}} : {}
    // Without a viewer there is no hand to read, so only what everybody may know is returned.
    if (!viewer) return forEverybody
    const {card, extraVotes} = viewer.hand
    const autopsy = abilityOf(game, viewer, 'autopsy-results')
    // A condition that fails spreads to nothing, so the key is missing altogether and not sent
    // with an empty value.
    return {
      ...forEverybody,
      ...(!!(card || game.settings.lastWillEnabled) && {'role-card-abilities': inventoryOf(game, viewer)}),
      ...(extraVotes > 0 && {'role-card-extra-votes': {extraVoteCount: extraVotes}}),
      ...(autopsy && {'role-card-autopsy-results': {results: autopsyResults(game, autopsy.tier)}}),
    }
  },
}
