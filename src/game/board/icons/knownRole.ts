/** What the own player knows of a seat's role, and what stands in its way. */
import type {Query} from '~/base/store'
import type {Seat} from '~/game/board/seats'
import {KEY_HIDDEN_PLAYERS} from '~/game/roles/confusionWolf/state'
import {KEY_WOLF_TRICKSTER_DISGUISED_PLAYERS, KEY_WOLF_TRICKSTER_TARGET_ROLE} from '~/game/roles/wolfTrickster/state'
import {KEY_CLEANED_PLAYER_ROLES} from '~/game/state/deaths'
import {KEY_UNREVEALED_FLED_PLAYERS} from '~/game/state/players'
import {werewolfPlayerIds} from '~/game/state/queries/bonds'
import {selfIsLover, selfIsWerewolf} from '~/game/state/queries/ownPlayer'
import {gameIsRunning} from '~/game/state/queries/status'
import {KEY_ORIGINAL_ROLES} from '~/game/state/results'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {KEY_LOVER_PLAYER_IDS, KEY_WEATHER_RAIN_REVEALED_PLAYERS, KEY_ZOMBIE_PLAYER_IDS} from '~/game/state/teams'
import type {Role} from '~/roles/records/role'
import {Roles} from '~/roles/records/roles'
import {setting} from '~/settings/state'

type Of<T> = (seat: Seat) => Query<T>
const among =
  ({playerId}: Seat, ids: Query<readonly string[]>): Query<boolean> =>
  state =>
    ids(state).includes(playerId(state) ?? '')

/** As it was dealt, for whoever ended up with another role. */
export const startingRole: Of<Role | undefined> =
  ({playerId, playerRole}) =>
  state => {
    const dealt = KEY_ORIGINAL_ROLES(state)[playerId(state) ?? '']
    return dealt === playerRole(state) ? undefined : dealt
  }

/** For players who like their pack without its roles. */
export const showPaw: Of<boolean> = seat => {
  const isOfPack = among(seat, werewolfPlayerIds)
  const isLover = among(seat, KEY_LOVER_PLAYER_IDS)
  const isWashed = among(seat, KEY_WEATHER_RAIN_REVEALED_PLAYERS)
  return state =>
    selfIsWerewolf(state) &&
    !setting('showWerewolfRolesOnGameGrid')(state) &&
    seat.isPlayerAlive(state) &&
    !seat.isSelf(state) &&
    isOfPack(state) &&
    seat.playerRole(state) !== Roles.WEREWOLF_FAN &&
    !(selfIsLover(state) && isLover(state)) &&
    !isWashed(state)
}
export const showZombie: Of<boolean> = seat => among(seat, KEY_ZOMBIE_PLAYER_IDS)

/** Gone before anybody knew their role. */
export const unrevealed: Of<boolean> = seat => {
  const hasFled = among(seat, KEY_UNREVEALED_FLED_PLAYERS)
  return state => !seat.playerRole(state) && hasFled(state)
}
/** Dead, and the village does not know what they were. */
export const cleaned: Of<boolean> = seat => {
  const hasFled = unrevealed(seat)
  const isCleaned = among(seat, KEY_CLEANED_PLAYER_ROLES)
  return state => {
    if (!gameIsRunning(state) || seat.playerId(state) === undefined) return false
    const isDead = !seat.isPlayerAlive(state)
    const isKnown = !!seat.playerRole(state)
    return isCleaned(state) || (isDead && (isKnown ? !!KEY_GAME_SETTINGS(state)?.hideRoleOnDeath : !hasFled(state)))
  }
}

/** What a wolf has hidden from the others and the own player knows. */
export const disguisedTrueRole: Of<Role | undefined> =
  ({playerId}) =>
  state =>
    KEY_WOLF_TRICKSTER_DISGUISED_PLAYERS(state)[playerId(state) ?? '']
export const hiddenTrueRole: Of<Role | undefined> =
  ({playerId}) =>
  state =>
    KEY_HIDDEN_PLAYERS(state)[playerId(state) ?? '']
/** On the own seat: as whom the wolf trickster goes. */
export const ownDisguise: Of<Role | undefined> =
  ({isSelf}) =>
  state =>
    isSelf(state) ? KEY_WOLF_TRICKSTER_TARGET_ROLE(state) : undefined

export const showRole: Of<boolean> = seat => {
  const hidden = [showPaw, showZombie, disguisedTrueRole, hiddenTrueRole].map(query => query(seat))
  return state => !!seat.playerRole(state) && !hidden.some(query => query(state))
}
