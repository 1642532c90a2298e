/** What one player may know of a game, in the same words twice: as the world has it, and as the app has understood it. */
import type {RootState} from '~/base/store'
import {ownPlayerId} from '~/core/state/ownPlayer'
import type {ChatLine} from '~/game/protocol/chats'
import {INFO_AUTHOR_ID} from '~/game/records/chatMessage'
import * as bodyguard from '~/game/roles/bodyguard/state'
import * as doctor from '~/game/roles/doctor/state'
import {seerCheck} from '~/game/roles/seer/state'
import {KEY_HAS_LOCK} from '~/game/roles/locksmith/state'
import {KEY_SWAMP_WOLF_FLOOD_ACTIVE, KEY_YULE_WOLF_SELECTED} from '~/game/state/effects'
import {KEY_LOVER_PLAYER_IDS} from '~/game/state/teams'
import {KEY_MUTED_PLAYER_IDS, KEY_PUBLIC_CHAT, KEY_WEREWOLVES_CHAT} from '~/game/state/chats'
import {KEY_VICTIMS} from '~/game/state/deaths'
import {playersAsArray} from '~/game/state/queries/people'
import {ownRole} from '~/game/state/queries/ownPlayer'
import {activeVoting} from '~/game/state/queries/voting'
import {gameIsOver, isDayDiscussionOnly, gameId} from '~/game/state/queries/status'
import {KEY_GAME_RESULT, KEY_WINNERS, KEY_GAME_FINISHED_AWARD} from '~/game/state/results'
import {KEY_RECEIVED_ROSES_ALL, KEY_RECEIVED_ROSES_PLAYER} from '~/game/state/roses'
import {KEY_VOTED_TO_SKIP} from '~/game/state/votes'
import {KEY_SPECTATORS} from '~/game/state/players'
import {KEY_PHASE, KEY_DAY} from '~/game/state/phase'
import {KEY_GAME_STATUS} from '~/game/state/status'
import type {Game} from '../../server/games/engine/game.ts'
import {rosesSeenBy} from '../../server/games/engine/rose.ts'
import {roleSeenBy, roleStateFor, votesSeenBy} from '../../server/games/engine/view.ts'

/**
 * The mark is optional so that the lines of the world and those of the app both fit `chat`.
 */
interface Line extends ChatLine {
  readonly preliminary?: boolean
}
/** Own lines stand where they were written, which may be earlier than where the others have read them. */
function chat(lines: readonly Line[], own: string) {
  // Preliminary lines and those of the info author are dropped on both sides. A line with id 7 by
  // p1 becomes "7 p1: hello", or shows its key when it has no `msg`, so a difference in id, author
  // or words makes the two views differ.
  const spoken = lines
    .filter(({preliminary, authorId}) => !preliminary && authorId !== INFO_AUTHOR_ID)
    .map(({id, authorId, msg, msgKey}) => ({authorId, text: `${id} ${authorId}: ${msg ?? msgKey}`}))
  // Each half keeps its order. Only the way own lines mingle with the others is lost, so a line of
  // somebody else that is missing or misplaced still shows.
  return {
    others: spoken.filter(({authorId}) => authorId !== own).map(({text}) => text),
    own: spoken.filter(({authorId}) => authorId === own).map(({text}) => text),
  }
}
/**
 * A rose without a target goes to everybody: an amount of 3 from p1 becomes "3 from p1 to
 * everybody". The default replaces only `undefined`, not null.
 */
const rose = ({
  fromPlayerId,
  targetPlayerId = 'everybody',
  amount,
}: {
  readonly fromPlayerId: string
  readonly targetPlayerId?: string | undefined
  readonly amount: number
}) => `${amount} from ${fromPlayerId} to ${targetPlayerId}`

/** A hidden vote has no target. */
const openVotes = (votes: readonly (readonly [string, readonly string[]])[]) =>
  Object.fromEntries(votes.filter(([, targets]) => targets.length))

/**
 * Its result has to match that of `appsView` field by field, so a change to one belongs in the
 * other too. `me` may have no seat: then the role has no name and the werewolves' chat is empty.
 */
export function worldsView(game: Game, me: string) {
  const self = game.seatOf(me)
  const {isOver, phase} = game
  // An entry may be missing from this state. Further down it then becomes an empty list, false or
  // `undefined`, so that a player without that role or effect still has every field.
  const state = roleStateFor(game, self)
  // At night, roles other than the zombie, and viewers without a seat, ask about the werewolves'
  // vote. What they may see of it is left to `votesSeenBy`, and no answer from it counts as no
  // votes.
  const nightVoting = self?.role === 'zombie' ? 'zombies' : 'werewolves'
  const voting = game.voting(phase === 'night' ? nightVoting : 'day-village')
  // Once the game is over, phase, day, target and finding are left out, here and in `appsView`
  // alike. Replaced seats are listed after the present ones, so on an equal id the replaced one
  // would win. Spectators, checked players, roses and winners are sorted because their order means
  // nothing; victims and chat lines are not, so their order counts.
  return {
    game: game.id,
    status: isOver ? 'game-over' : 'running',
    ...(!isOver && {phase, day: game.day}),
    players: Object.fromEntries(
      [...game.seats, ...game.replaced].map(seat => [
        seat.id,
        {
          seat: seat.gridIdx,
          isAlive: seat.isAlive,
          role: roleSeenBy(game, self, seat),
          cause: seat.cause,
          isConnected: seat.isConnected,
        },
      ]),
    ),
    spectators: [...game.spectators.keys()].sort(),
    victims: game.victims.map(({targetPlayerId, cause}) => `${targetPlayerId} ${cause}`),
    votes: openVotes(Object.entries(votesSeenBy(game, me, voting) ?? {})),
    hasSkipped: phase === 'day-discussion' && !isOver && game.skippers.has(me),
    role: {
      name: self?.role,
      protections: state['bodyguard-state']?.protectionsRemaining,
      checked: [...(state['seer-state']?.checkedTargetIds ?? [])].sort(),
      ...(!isOver && {
        target:
          state['doctor-state']?.targetPlayerId ??
          state['bodyguard-state']?.targetPlayerId ??
          state['seer-state']?.playerId,
        found: state['seer-state']?.roleId,
      }),
    },
    standing: {
      mutedIds: state['chat-muted-players']?.playerIds ?? [],
      isFlooded: state['game-swamp-wolf-flood']?.active ?? false,
      isInRibbons: state['yule-wolf-self-selected']?.selected ?? false,
      hasLock: state['locksmith-state']?.hasLock ?? false,
      lovers: state['game-lovers']?.playerIds ?? [],
    },
    roses: Object.values(rosesSeenBy(me, game.roses)).flat().map(rose).sort(),
    publicChat: chat(game.publicChat.historyFor(me), me),
    werewolvesChat: chat(self?.isWerewolf ? game.werewolvesChat.historyFor(me) : [], me),
    result: game.result && {
      status: game.result.status,
      winners: game.result.winners.map(({id}) => id).sort(),
      xp: game.awards.get(me)?.awardedTotalXp,
    },
  }
}

/**
 * The return type is taken from `worldsView`, so a field added there and forgotten here does not
 * compile. The `never` casts exempt the players and the role's name from this check: a wrong shape
 * in these shows only when the views are compared.
 */
export function appsView(state: RootState): ReturnType<typeof worldsView> {
  // The keys are read like queries, by calling them with the state; the type of each value is
  // kept.
  const read = <T>(query: (state: RootState) => T) => query(state)
  // The state must already know its own player, since both chats are split by this id.
  const me = ownPlayerId(state)!
  const isOver = read(gameIsOver)
  const result = read(KEY_GAME_RESULT)
  // Protections are read for the bodyguard alone. Any other role gets `undefined`, whatever value
  // the state holds under that key.
  const role = read(ownRole)?.id
  // A revealed role goes before the known one. The app is asked about each player in turn whether
  // the seer has checked them, which rebuilds the world's list of checked ids. The target is
  // looked for in the same order as in `worldsView`: doctor, bodyguard, seer. The two lists of
  // roses are joined before sorting, so it does not matter which of them held a rose.
  return {
    game: read(gameId)!,
    status: read(KEY_GAME_STATUS)!,
    ...(!isOver && {phase: read(KEY_PHASE)!, day: read(KEY_DAY)}),
    players: Object.fromEntries(
      read(playersAsArray).map(({id, gridIdx, isAlive, role, revealedRole, killedCause, connectionStatus}) => [
        id,
        {
          seat: gridIdx,
          isAlive,
          role: (revealedRole ?? role)?.id,
          cause: killedCause,
          isConnected: connectionStatus === 'connected',
        },
      ]),
    ) as never,
    spectators: Object.keys(read(KEY_SPECTATORS)).sort(),
    victims: read(KEY_VICTIMS).map(({targetPlayerId, cause}) => `${targetPlayerId} ${cause}`),
    votes: openVotes([...(read(activeVoting)?.votes ?? [])]),
    hasSkipped: read(isDayDiscussionOnly) && !isOver && read(KEY_VOTED_TO_SKIP),
    role: {
      name: role as never,
      protections: role === 'bodyguard' ? read(bodyguard.KEY_PROTECTS_LEFT) : undefined,
      checked: read(playersAsArray)
        .flatMap(({id}) => (read(seerCheck.playerWasCheckedBefore(id!)) ? [id!] : []))
        .sort(),
      ...(!isOver && {
        target: read(doctor.target.targetId) ?? read(bodyguard.target.targetId) ?? read(seerCheck.KEY_TARGET_ID),
        found: read(seerCheck.result),
      }),
    },
    standing: {
      mutedIds: read(KEY_MUTED_PLAYER_IDS),
      isFlooded: read(KEY_SWAMP_WOLF_FLOOD_ACTIVE),
      isInRibbons: read(KEY_YULE_WOLF_SELECTED),
      hasLock: read(KEY_HAS_LOCK),
      lovers: read(KEY_LOVER_PLAYER_IDS),
    },
    roses: [...read(KEY_RECEIVED_ROSES_PLAYER), ...read(KEY_RECEIVED_ROSES_ALL)].map(rose).sort(),
    publicChat: chat(read(KEY_PUBLIC_CHAT), me),
    werewolvesChat: chat(read(KEY_WEREWOLVES_CHAT), me),
    result: result && {
      status: result.status as string,
      winners: Object.keys(read(KEY_WINNERS)).sort(),
      xp: read(KEY_GAME_FINISHED_AWARD)?.awardedTotalXp,
    },
  }
}
