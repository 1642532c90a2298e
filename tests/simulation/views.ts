/** What one player may know of a game, in the same words twice: as the world has it, and as the app has understood it. */
import type {RootState} from '~/base/store'
import {ownId} from '~/core/state/ownPlayer'
import type {ChatLine} from '~/game/protocol/chats'
import {INFO_AUTHOR_ID} from '~/game/records/chatMessage'
import * as bodyguard from '~/game/roles/bodyguard/state'
import * as doctor from '~/game/roles/doctor/state'
import {selectors as seer} from '~/game/roles/seer/state'
import {gameSelectors as ask} from '~/game/state/gameSelectors'
import type {Game} from '../../server/games/engine/game.ts'
import {roleSeenBy, votesSeenBy} from '../../server/games/engine/view.ts'

interface Line extends ChatLine {
  readonly preliminary?: boolean
}
/** Own lines stand where they were written, which may be earlier than where the others have read them. */
function chat(lines: readonly Line[], own: string) {
  const said = lines
    .filter(({preliminary, authorId}) => !preliminary && authorId !== INFO_AUTHOR_ID)
    .map(({id, authorId, msg, msgKey}) => ({authorId, text: `${id} ${authorId}: ${msg ?? msgKey}`}))
  return {
    others: said.filter(({authorId}) => authorId !== own).map(({text}) => text),
    own: said.filter(({authorId}) => authorId === own).map(({text}) => text),
  }
}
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

export function worldsView(game: Game, me: string) {
  const self = game.seatOf(me)
  const {isOver, phase} = game
  const state = self ? game.roleState(self) : {}
  const nightVoting = self?.role === 'zombie' ? 'zombies' : 'werewolves'
  const voting = game.voting(phase === 'night' ? nightVoting : 'day-village')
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
    roses: game.roses.map(rose).sort(),
    publicChat: chat(game.publicChat.historyFor(me), me),
    werewolvesChat: chat(self?.isWerewolf ? game.werewolvesChat.historyFor(me) : [], me),
    result: game.result && {
      status: game.result.status,
      winners: game.result.winners.map(({id}) => id).sort(),
      xp: game.awards.get(me)?.awardedTotalXp,
    },
  }
}

export function appsView(state: RootState): ReturnType<typeof worldsView> {
  const read = <T>(query: (state: RootState) => T) => query(state)
  const me = ownId(state)!
  const isOver = read(ask.gameIsOver)
  const result = read(ask.gameResult)
  const role = read(ask.ownRole)?.id
  return {
    game: read(ask.gameId)!,
    status: read(ask.gameState)!,
    ...(!isOver && {phase: read(ask.phase)!, day: read(ask.day)}),
    players: Object.fromEntries(
      read(ask.playersAsArray).map(({id, gridIdx, isAlive, role, revealedRole, killedCause, connectionStatus}) => [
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
    spectators: Object.keys(read(ask.spectators)).sort(),
    victims: read(ask.victims).map(({targetPlayerId, cause}) => `${targetPlayerId} ${cause}`),
    votes: openVotes([...(read(ask.activeVoting)?.votes ?? [])]),
    hasSkipped: read(ask.isDayDiscussionOnly) && !isOver && read(ask.votedToSkip),
    role: {
      name: role as never,
      protections: role === 'bodyguard' ? read(bodyguard.KEY_PROTECTS_LEFT) : undefined,
      checked: read(ask.playersAsArray)
        .flatMap(({id}) => (read(seer.playerWasCheckedBefore(id!)) ? [id!] : []))
        .sort(),
      ...(!isOver && {
        target: read(doctor.target.targetId) ?? read(bodyguard.target.targetId) ?? read(seer.targetId),
        found: read(seer.targetRoleId),
      }),
    },
    roses: [...read(ask.rosesForPlayer), ...read(ask.rosesForAll)].map(rose).sort(),
    publicChat: chat(read(ask.publicChat), me),
    werewolvesChat: chat(read(ask.werewolvesChat), me),
    result: result && {
      status: result.status as string,
      winners: Object.keys(read(ask.winners)).sort(),
      xp: read(ask.gameFinishedAward)?.awardedTotalXp,
    },
  }
}
