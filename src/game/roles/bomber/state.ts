/** Lays a line of bombs around a seat; a tap on its centre turns it. No new line while bombs are active. */
import {sameItems, type Operation, type Query} from '~/base/store'
import {bombPattern, ROTATIONS} from '~/game/roles/bomber/pattern'
import {playEffect} from '~/game/roles/kit/events'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {killablePlayer, listedIn, livingPlayer, matchingAll} from '~/game/roles/kit/targets'
import {rowNumber} from '~/game/screen/state'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {KEY_DAY} from '~/game/state/phase'
import {cannotKillTargetCauseOfGameStateWithoutAlive} from '~/game/state/queries/bonds'
import {canPerformNonVillagerKillingNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {playersAsGridIdxMap} from '~/game/state/queries/people'
import {isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {featureFlag} from '~/settings/featureFlags/state'
import {SOUNDS} from '~assets/out/sounds'

/**
 * An index into the directions of bombPattern; placeBomb keeps it from 0 to 3 by a remainder.
 */
export const KEY_ROTATE_STATE = game.key('bomber-rotate-state', 0)
export const KEY_SELECTED_GRID_IDX = game.key<number>('bomber-selected-grid-idx')
const KEY_PLACED_PLAYER_IDS = game.key('bomber-placed-player-ids', NO_IDS, sameItems)
const KEY_ACTIVE_PLAYER_IDS = game.key('bomber-active-player-ids', NO_IDS, sameItems)
const KEY_EXPLOSION_DAY = game.key<number>('bomber-explosion-day')

const setPattern = game.sets('BOMBER_PLACE_BOMB', {
  playerIds: KEY_PLACED_PLAYER_IDS,
  gridIdx: KEY_SELECTED_GRID_IDX,
  rotation: KEY_ROTATE_STATE,
})
const setActiveBombs = game.sets('BOMBER_BOMBS_ACTIVE', {
  playerIds: KEY_ACTIVE_PLAYER_IDS,
  explosionDay: KEY_EXPLOSION_DAY,
})

/**
 * Without the flag a single id in the list blocks a new line, even that of a dead carrier. With
 * it, the line is blocked while a carrier lives and throughout the day of the explosion: on day 5
 * an explosion day of 5 gives false even if no carrier is left.
 */
export const noBombActive: Query<boolean> = state => {
  const carrierIds = KEY_ACTIVE_PLAYER_IDS(state)
  if (!featureFlag('season33RoleQOLEnabled')(state)) return carrierIds.length === 0
  return KEY_EXPLOSION_DAY(state) !== KEY_DAY(state) && !carrierIds.some(id => livingPlayer(id)(state))
}
const bombCanBePlaced = allOf(canPerformNonVillagerKillingNightAction, noBombActive)

export const bombPlaced = matchingAll(listedIn(KEY_PLACED_PLAYER_IDS), killablePlayer)
export const bombActive = matchingAll(listedIn(KEY_ACTIVE_PLAYER_IDS), livingPlayer, () => selfIsAlive)

export const showBombPlacementMarker =
  (index: number): Query<boolean> =>
  state => {
    // Compared with undefined and not tested for truth, since 0 is a valid seat.
    const centre = KEY_SELECTED_GRID_IDX(state)
    return (
      centre !== undefined &&
      isNight(state) &&
      bombPattern(centre, KEY_ROTATE_STATE(state), rowNumber(state)).includes(index)
    )
  }

/** `playerId` is missing on an empty seat. */
export const canBeCentre =
  (playerId: string | undefined): Query<boolean> =>
  state => {
    if (!bombCanBePlaced(state)) return false
    // Opens empty seats and players who cannot be killed as centres too; placeBomb still leaves
    // them out of playerIds.
    if (featureFlag('bomberSelectAllActive')(state)) return true
    return !!playerId && livingPlayer(playerId)(state) && !cannotKillTargetCauseOfGameStateWithoutAlive(playerId)(state)
  }

export const placeBomb =
  (gridIdx: number): Operation =>
  (dispatch, getState) => {
    const state = getState()
    // A tap on the stored centre turns the line, and 3 + 1 comes round to 0. A tap elsewhere moves
    // the centre and keeps the rotation.
    const turns = gridIdx === KEY_SELECTED_GRID_IDX(state) ? 1 : 0
    const rotation = (KEY_ROTATE_STATE(state) + turns) % ROTATIONS
    // Empty seats and players who cannot be killed drop out here, so playerIds can be shorter than
    // the line, or empty. With line [7, 11, 3] and nobody on 11, at most the players on 7 and 3
    // remain.
    const playerIds = bombPattern(gridIdx, rotation, rowNumber(state))
      .flatMap(index => playersAsGridIdxMap(state)[index]?.id ?? [])
      .filter(id => killablePlayer(id)(state))
    // If the message was not sent, nothing is stored and no sound is played, so the board shows no
    // line the server did not get.
    if (!send('bomber-place-bombs', {playerIds, gridIdx, rotation})) return
    dispatch(setPattern({playerIds, gridIdx, rotation}))
    dispatch(playEffect(SOUNDS.ROLE_BOMBER_SELECT))
  }

/**
 * Once bombs are active the planned line is emptied: its marker goes, and with the centre
 * undefined the next tap starts a new line at rotation 0 instead of turning the old one.
 */
export const events = {
  'bomber-state': setPattern,
  'bomber-bombs-active': bombs => [
    setActiveBombs(bombs),
    setPattern({playerIds: NO_IDS, gridIdx: undefined, rotation: 0}),
  ],
} satisfies RoleState['events']
