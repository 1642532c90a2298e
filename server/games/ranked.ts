/** What a ranked table reports of its players. */
import {GameModeCategory, gameModeToGameModeCategory, gameModeToLanguage} from '~/play/records/gameModes'
import type {Table} from './table.ts'

export const isRankedMode = (gameMode: string) => gameModeToGameModeCategory(gameMode) === GameModeCategory.RANKED

/** For a player who has fled, or whose game is over. Nothing before that, and in other games. */
export function settleRanked({id: gameId, kind, gameMode, game, village}: Table, playerId: string) {
  const seat = game?.seatOf(playerId)
  if (kind !== 'match' || !isRankedMode(gameMode) || !game || !seat) return undefined
  const {result} = game
  if (!result && !seat.hasFled) return undefined

  let outcome: 'win' | 'loss' | 'tie' | 'flight' = 'loss'
  if (seat.hasFled) outcome = 'flight'
  else if (result?.winners.includes(seat)) outcome = 'win'
  else if (!result?.winners.length) outcome = 'tie'
  const language = gameModeToLanguage(gameMode) ?? ''
  return village.settleRanked(playerId, {
    gameId,
    language,
    roleId: seat.role,
    team: seat.team,
    outcome,
    resultStatus: result?.status,
  })
}
