/** What the reveal of the own role tells about the deal. */
import type {Query} from '~/base/store'
import {NEWCOMER_GAMES} from '~/core/records/player'
import {talismansById} from '~/core/state/catalogue'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {ownInventory} from '~/inventory/state/inventory'
import {wheelSlots, type Slot} from '~/game/reveal/wheelSlots'
import {selectList} from '~/game/state/lists'
import {KEY_APPLIED_TALISMANS} from '~/game/state/ownRole'
import {ownRole} from '~/game/state/queries/ownPlayer'
import {playerCountOfConnectedAndNotSpectating} from '~/game/state/queries/people'
import {participatingRoles} from '~/game/state/queries/roles'
import {startGameDelayInMs} from '~/game/state/queries/status'
import {KEY_GAME_SETTINGS, KEY_IS_TUTORIAL} from '~/game/state/status'

/** Until the first night. */
export const secondsTillStart: Query<number> = state => Math.round((startGameDelayInMs(state) ?? 0) / 1000)

const playerCount: Query<number> = state =>
  Math.min(playerCountOfConnectedAndNotSpectating(state), participatingRoles(state).length)
/** Talismans change the chances among the roles that are really dealt: at a table that is not full, those are the first ones. */
const talismansCount: Query<boolean> = state =>
  !!KEY_GAME_SETTINGS(state)?.talismansEnabled &&
  !KEY_IS_TUTORIAL(state) &&
  !!ownInventory(state) &&
  !!talismansById(state)
const rolesForTalismans = selectList([participatingRoles, playerCount, talismansCount], (all, count, onlyDealt) =>
  onlyDealt ? all.slice(0, count) : all,
)
const isNewcomer: Query<boolean> = state => (KEY_PLAYER(state)?.finishedGamesCount ?? NEWCOMER_GAMES) < NEWCOMER_GAMES

export const slotsOfWheel = selectList(
  [ownRole, participatingRoles, rolesForTalismans, playerCount, KEY_APPLIED_TALISMANS, isNewcomer],
  (own, all, weighed, count, talismans, isNew): readonly Slot[] =>
    own ? wheelSlots({own, roles: all, weighed, playerCount: count, talismans, isNewcomer: isNew}) : [],
)

/** For players who had a talisman with them, whether or not it had a say. */
export const showsTalismans: Query<boolean> = state =>
  !KEY_IS_TUTORIAL(state) &&
  (KEY_APPLIED_TALISMANS(state).length > 0 ||
    !!ownInventory(state)?.ownedTalismans.some(({equipped, count = 0}) => equipped && count > 0))
