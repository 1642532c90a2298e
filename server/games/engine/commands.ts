/** The commands of every player, whatever the role. A refused command returns false and changes nothing. */
import {gamePhases, type VotingId} from '~/game/protocol/ids'
import type {Command, CommandPayload} from '~/game/protocol/messages'
import {selectAdvancedRole} from './advancedRoles.ts'
import {doubled} from './award.ts'
import {cardCommands, spendHighlight} from './cardAbilities.ts'
import {cleaned} from './chats.ts'
import {kill} from './deaths.ts'
import {isBlocked, traitOf} from './effects.ts'
import type {Game} from './game.ts'
import {runHook} from './hooks.ts'
import {huntsWithPack} from './pack.ts'
import {talkPrivately} from './privateChat.ts'
import {roseFrom} from './rose.ts'
import type {Seat} from './seat.ts'
import {honorOf} from './view.ts'
import {syncVotes} from './sync.ts'
import {castVote} from './voting.ts'

/**
 * Each handler's payload type follows from its command name. The keys are optional, so a command
 * may be absent from this table.
 */
type CommonCommands = {readonly [C in Command]?: (game: Game, self: Seat, payload: CommandPayload<C>) => boolean}
const {NIGHT, DAY_DISCUSSION} = gamePhases

/** The app shows a vote optimistically, so a refusal is answered with the current votes. */
function vote(game: Game, self: Seat, {voting: id, targetPlayerId}: CommandPayload<'game-vote'>) {
  const voting = game.votings.get(id as VotingId)
  // An id that names no voting is refused without a sync, as there are no votes to send back.
  if (!voting) return false
  const isAccepted = castVote(game, self, voting.id, targetPlayerId)
  // An accepted vote is synced to the whole audience, a refused one only to the voter, whose app
  // must drop what it showed. The last argument is true for the voter's own sync alone.
  for (const viewerId of isAccepted ? game.audience : [self.id]) syncVotes(game, viewerId, voting, viewerId === self.id)
  return isAccepted
}

/** The discussion ends once a majority wants to skip it. */
function skip(game: Game, self: Seat, {vote: wants}: CommandPayload<'vote-to-skip'>) {
  if (!game.settings.discussionSkipEnabled || !game.isOpen || game.phase !== DAY_DISCUSSION || !self.isAlive)
    return false
  if (wants) game.skippers.add(self.id)
  else game.skippers.delete(self.id)
  game.tell([self], 'game-voted-to-skip', {voted: wants})
  // Only the living count, so a skipper who has since died stays in the set without effect. More
  // than half is needed: of 6 living, 3 are too few (6 > 6 fails) and 4 are enough (8 > 6).
  if (game.living.filter(({id}) => game.skippers.has(id)).length * 2 > game.living.length) {
    game.announce('game-discussion-skipped', {})
    game.endPhase()
  }
  return true
}

const amongTheDead = (game: Game) => [
  ...game.seats.filter(seat => !seat.isAlive).map(({id}) => id),
  ...(game.settings.disableSpecSeeingDeathChat ? [] : game.spectators.keys()),
]
/**
 * Swaps each character that is not white space for a symbol, so word lengths still show: "hi you"
 * becomes two symbols, a space and three symbols. Drawing from `game.random` rather than
 * `Math.random` keeps a seeded game repeatable.
 */
const garble = (game: Game, text: string) => text.replace(/\S/gu, () => game.random.pick([...'#%&*?~'])!)

/** Undefined for everybody. */
function readersOf(game: Game, speaker: Seat | undefined) {
  if (game.isOver) return undefined
  // A spectator has no seat, so `speaker` is undefined and the line goes where the lines of the
  // dead go.
  if (!speaker?.isAlive) return amongTheDead(game)
  // The first rule that defines `hearers` decides alone. If there is none, or it returns
  // undefined, everybody hears the line.
  const hearers = game.rules.find(rule => rule.hearers)?.hearers?.(game, speaker)
  return hearers && [...new Set(hearers)]
}

/** The living talk by day. The dead talk at any time, among themselves and with spectators. */
export function talk(game: Game, authorId: string, {msg, pId, highlight}: CommandPayload<'game-chat-public-msg'>) {
  const seat = game.seatOf(authorId)
  const authorAlive = !!seat?.isAlive
  let text = cleaned(msg)
  if (!text) return false
  // Night, muting and garbling concern only the living in a running game. The dead, spectators and
  // everybody after the end skip this block.
  if (seat && authorAlive && !game.isOver) {
    if (game.isNight || traitOf(game, seat, 'mutes')) return false
    if (traitOf(game, seat, 'garbles')) text = garble(game, text)
  }
  // This comes after every refusal, so a line that is turned down does not reach `spendHighlight`.
  const isHighlighted = highlight && seat && spendHighlight(game, seat)
  const line = game.line({msg: text, authorId, authorAlive, ...(isHighlighted && {highlight})})
  // `pId` is added only here. The `line` that the hook below receives stays without it.
  game.say({...line, pId}, readersOf(game, seat))
  if (seat) seat.messagesSent++
  if (!authorAlive && !game.isOver) runHook(game, 'onDeadChat', line)
  return true
}

/** An emoji is shown to those who could read the player's chat lines now. */
function emojiAudience(game: Game, self: Seat) {
  if (game.isOver) return game.audience
  if (!self.isAlive) return amongTheDead(game)
  if (!game.isNight) return game.audience
  // At night a pack member who is not blocked shows the emoji to the pack; any other living player
  // sees only their own.
  return huntsWithPack(game, self) && !isBlocked(game, self) ? game.pack : [self]
}

function leave(game: Game, self: Seat) {
  if (game.replaced.includes(self)) return false
  if (!game.isOver) {
    self.leftOn = game.day
    // `SUICIDE` bypasses `preventsDeath`, so no hook can hold the player back. For somebody
    // already dead `kill` returns false, which is ignored, and they are still disconnected.
    kill(game, self, 'SUICIDE')
  }
  game.setConnected(self.id, false)
  return true
}

export const isAmount = (amount: number) => Number.isInteger(amount) && amount > 0 && amount <= 1000
/** Everybody sees what the living give by day; other roses are between the two. */
function giveRoses(game: Game, self: Seat, {targetPlayerId, amount}: CommandPayload<'roses-for-player'>) {
  if (
    !isAmount(amount) ||
    targetPlayerId === self.id ||
    !(game.seatOf(targetPlayerId) ?? game.spectators.has(targetPlayerId))
  )
    return false
  const rose = {...roseFrom(self.person), targetPlayerId, amount}
  const seenBy = self.isAlive && game.phase !== NIGHT ? undefined : [self.id, targetPlayerId]
  game.roses.push({rose, seenBy})
  game.tell(seenBy ?? game.audience, 'game-roses-given', rose)
  return true
}
function giveRosesToAll(game: Game, self: Seat, {amount}: CommandPayload<'roses-for-all'>) {
  if (!isAmount(amount)) return false
  const bouquet = {...roseFrom(self.person), amount}
  game.roses.push({rose: bouquet})
  game.tellAll('game-roses-given-to-all', bouquet)
  return true
}

/** Once per player, after their death or the end of the game. */
function honor(game: Game, self: Seat, {targetPlayerId}: CommandPayload<'honor-player'>) {
  const target = game.seatOf(targetPlayerId)
  if (
    (!game.isOver && self.isAlive) ||
    !game.settings.honorEnabled ||
    !target ||
    target === self ||
    target.hasFled ||
    self.hasHonored
  )
    return false
  // Set only after all the checks, so a refused attempt does not use up the player's one honor.
  self.hasHonored = true
  target.receivedHonor++
  game.tell([target], 'game-honor-received', {awardedHonor: 1})
  game.tell([self], 'game-honor', honorOf(self))
  return true
}
function doubleAward(game: Game, self: Seat) {
  // Without an award, or when `doubled` returns nothing, the command is refused. An award of 85
  // becomes 170 once, and a second request gets false.
  const award = game.awards.get(self.id)
  const doubledAward = award && doubled(award)
  if (!doubledAward) return false
  game.tell([self], 'game-finished-award', {playerAward: game.reward(doubledAward)})
  return true
}

/**
 * The card commands are spread first, so an entry below with the same name would replace one of
 * them.
 */
export const commonCommands: CommonCommands = {
  ...cardCommands,
  'select-advanced-role': selectAdvancedRole,
  'game-vote': vote,
  'vote-to-skip': skip,
  'game-chat-public-msg': (game, self, payload) => talk(game, self.id, payload),
  'game-chat-private-msg': talkPrivately,
  surrender: leave,
  leave,
  'roses-for-player': giveRoses,
  'roses-for-all': giveRosesToAll,
  'honor-player': honor,
  'game-over-double-xp': doubleAward,
  'game-feedback': () => true,
  'show-emoji'(game, self, {id}) {
    game.tell(emojiAudience(game, self), 'emoji-shown', {gridIdx: self.gridIdx, id})
    self.emojisShown++
    return true
  },
}
