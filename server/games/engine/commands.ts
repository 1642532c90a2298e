/** What every player can do, whatever the role. A command that is not possible gives false and changes nothing. */
import {gamePhases, votingIds, type VotingId} from '~/game/protocol/ids'
import type {Command, GivenTo} from '~/game/protocol/messages'
import {cast} from '../roles/cast.ts'
import {doubled} from './award.ts'
import {cleaned, withoutOthersPId} from './chats.ts'
import type {Game} from './game.ts'
import type {Seat} from './seat.ts'
import {votesSeenBy} from './view.ts'

type Common = {readonly [C in Command]?: (game: Game, self: Seat, given: GivenTo<C>) => boolean}
const {NIGHT, DAY_DISCUSSION, DAY_VOTING} = gamePhases

/** When a voting is open, who votes in it, and for whom. */
const ballots: {
  readonly [id: string]:
    | {readonly phase: string; votes(self: Seat): boolean; isTarget(target: Seat): boolean}
    | undefined
} = {
  [votingIds.VOTING_DAY_VILLAGE]: {phase: DAY_VOTING, votes: () => true, isTarget: () => true},
  [votingIds.VOTING_WEREWOLVES]: {phase: NIGHT, votes: self => self.isWerewolf, isTarget: target => !target.isWerewolf},
  [votingIds.VOTING_SERIAL_KILLER]: {phase: NIGHT, votes: ({role}) => role === 'serial-killer', isTarget: () => true},
}

/** The app shows a vote before it is told. One that came too late is taken back there by how the voting stands. */
function vote(game: Game, self: Seat, given: GivenTo<'game-vote'>) {
  const counts = castVote(game, self, given)
  const voting = counts ? undefined : game.votings.get(given.voting as VotingId)
  const seen = voting && votesSeenBy(game, self.id, voting)
  if (seen) game.tell([self], 'game-votes', {votings: {[given.voting]: seen}})
  return counts
}
function castVote(game: Game, self: Seat, {voting: id, targetPlayerId}: GivenTo<'game-vote'>) {
  const ballot = Object.hasOwn(ballots, id) ? ballots[id] : undefined
  const target = game.seatOf(targetPlayerId)
  if (
    !ballot ||
    !game.isOpen ||
    game.phase !== ballot.phase ||
    !self.isAlive ||
    !ballot.votes(self) ||
    game.isLocked(self)
  )
    return false
  const voting = game.voting(id as VotingId)
  if (targetPlayerId === undefined) {
    if (!voting.takeBack(self.id)) return false
  } else if (!target?.isAlive || target === self || !ballot.isTarget(target)) return false
  else voting.set(self.id, target.id, cast[self.role]?.votes?.(game, self, id) ?? 1)
  for (const each of game.audience) {
    const seen = votesSeenBy(game, each, voting)
    if (seen) game.tell([each], 'game-votes', {votings: {[id]: seen}})
  }
  return true
}

/** Enough who have heard enough, and the vote begins. */
function skip(game: Game, self: Seat, {vote: wants}: GivenTo<'vote-to-skip'>) {
  if (!game.settings.discussionSkipEnabled || !game.isOpen || game.phase !== DAY_DISCUSSION || !self.isAlive)
    return false
  if (wants) game.skippers.add(self.id)
  else game.skippers.delete(self.id)
  game.tell([self], 'game-voted-to-skip', {voted: wants})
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
/** By day the living talk, and the dead among themselves and with those who watch at any time. */
export function talk(
  game: Game,
  self: Pick<Seat, 'id' | 'isAlive'>,
  {msg, pId, highlight}: GivenTo<'game-chat-public-msg'>,
) {
  const text = cleaned(msg)
  if (!text || (self.isAlive && !game.isOver && game.phase === NIGHT)) return false
  const line = game.line({msg: text, authorId: self.id, authorAlive: self.isAlive, pId, ...(highlight && {highlight})})
  game.say('public', line, self.isAlive || game.isOver ? undefined : amongTheDead(game))
  if (!self.isAlive)
    for (const seat of game.living) cast[seat.role]?.hearsTheDead?.(game, seat, withoutOthersPId(line, seat.id))
  return true
}
function howl(game: Game, self: Seat, {msg, pId}: GivenTo<'game-chat-werewolves-msg'>) {
  const text = cleaned(msg)
  if (!text || game.isOver || game.phase !== NIGHT || !self.isAlive || !self.isWerewolf || game.isLocked(self))
    return false
  game.say(
    'werewolves',
    game.line({msg: text, authorId: self.id, authorAlive: true, pId}),
    game.werewolves.map(({id}) => id),
  )
  return true
}

/** The living who flee die; their role stays hidden, since somebody may take it over. */
function leave(game: Game, self: Seat) {
  if (game.replaced.includes(self)) return false
  if (!game.isOver) game.kill(self, 'SUICIDE')
  game.setConnected(self.id, false)
  return true
}

const isAmount = (amount: number) => Number.isInteger(amount) && amount > 0 && amount <= 1000
/** Everybody sees what the living give by day; other roses are between the two. */
function giveRoses(game: Game, self: Seat, {targetPlayerId, amount}: GivenTo<'roses-for-player'>) {
  if (
    !isAmount(amount) ||
    targetPlayerId === self.id ||
    !(game.seatOf(targetPlayerId) ?? game.spectators.has(targetPlayerId))
  )
    return false
  const rose = {fromPlayerId: self.id, targetPlayerId, amount}
  game.roses.push(rose)
  game.tell(self.isAlive && game.phase !== NIGHT ? game.audience : [self.id, targetPlayerId], 'game-roses-given', rose)
  return true
}
function giveRosesToAll(game: Game, self: Seat, {amount}: GivenTo<'roses-for-all'>) {
  if (!isAmount(amount)) return false
  const bouquet = {fromPlayerId: self.id, amount}
  game.roses.push(bouquet)
  game.tellAll('game-roses-given-to-all', bouquet)
  return true
}

/** One for each player, once the game is over for them. */
function honor(game: Game, self: Seat, {targetPlayerId}: GivenTo<'honor-player'>) {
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
  self.hasHonored = true
  game.tell([target], 'game-honor-received', {awardedHonor: 1})
  return true
}
function doubleAward(game: Game, self: Seat) {
  const award = game.awards.get(self.id)
  const more = award && doubled(award)
  if (!more) return false
  game.tell([self], 'game-finished-award', {playerAward: game.reward(more)})
  return true
}

export const everybodysCommands: Common = {
  'game-vote': vote,
  'vote-to-skip': skip,
  'game-chat-public-msg': talk,
  'game-chat-werewolves-msg': howl,
  'game-chat-jailer': (game, self, written) =>
    game.seats.some(
      seat =>
        seat.isAlive &&
        !!cast[seat.role]?.answersFromJail &&
        game.isOpen &&
        cast[seat.role]!.locksUp!(game, seat, self) &&
        cast[seat.role]!.answersFromJail!(game, seat, self, written),
    ),
  surrender: leave,
  leave: leave,
  'roses-for-player': giveRoses,
  'roses-for-all': giveRosesToAll,
  'honor-player': honor,
  'game-over-double-xp': doubleAward,
  'game-feedback': () => true,
  /** Seen by those who would hear the player now. */
  'show-emoji'(game, self, {id}) {
    const see = game.isOver
      ? game.audience
      : !self.isAlive
        ? amongTheDead(game)
        : game.phase !== NIGHT
          ? game.audience
          : self.isWerewolf && !game.isLocked(self)
            ? game.werewolves
            : [self]
    game.tell(see, 'emoji-shown', {gridIdx: self.gridIdx, id})
    return true
  },
}
