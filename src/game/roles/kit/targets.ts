/** Conditions on one player: whom an ability can target, whose seat gets an icon. */
import type {Query} from '~/base/store'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {cannotKillTargetCauseOfGameState, playerIsWerewolf} from '~/game/state/queries/bonds'
import {playerById, playerIsAlive} from '~/game/state/queries/people'

export type PlayerTest = (playerId: string) => Query<boolean>

export const matchingAll =
  (...tests: readonly PlayerTest[]): PlayerTest =>
  playerId =>
  state =>
    tests.every(test => test(playerId)(state))

export const except =
  (test: PlayerTest): PlayerTest =>
  playerId =>
  state =>
    !test(playerId)(state)

export const hasId =
  (id: Query<string | undefined>): PlayerTest =>
  playerId =>
  state =>
    id(state) === playerId

export const listedIn =
  (ids: Query<readonly string[]>): PlayerTest =>
  playerId =>
  state =>
    ids(state).includes(playerId)

export const livingPlayer: PlayerTest = playerIsAlive
/** For marks that show only at times: `{among: livingPlayerWhile(selfIsAlive)}`. */
export const livingPlayerWhile = (condition: Query<boolean>) => matchingAll(livingPlayer, () => condition)
export const otherLivingPlayer = matchingAll(livingPlayer, except(hasId(ownPlayerId)))
/** Another living player who is not known to be a werewolf. */
export const nonWerewolf = matchingAll(otherLivingPlayer, except(playerIsWerewolf))
export const deadPlayer: PlayerTest = playerId => state => playerById(playerId)(state)?.isAlive === false
/** Alive, and not bound to the own player as lover, recruit, sect leader or the like. */
export const killablePlayer = except(cannotKillTargetCauseOfGameState)
