/** Who holds the bomb, and who can get it next. */
import type {Query} from '~/base/store'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {
  KEY_HOT_POTATO_CAN_SELECT_ANOTHER_PLAYER,
  KEY_HOT_POTATO_CURRENT_HOLDER,
  KEY_HOT_POTATO_SELECT_ANOTHER_PLAYER_SELECTION_ACTIVE,
} from '~/game/state/hotPotato'
import {selfIsBlockedByRoleAction} from '~/game/state/queries/effects'
import {isSelf, playerIsAlive} from '~/game/state/queries/people'

/**
 * While nobody holds the bomb the holder's id is undefined; without the first check an undefined
 * id would equal it and count as the holder.
 */
export const hotPotatoPlayerIsBombHolder =
  (playerId: string | undefined): Query<boolean> =>
  state =>
    playerId !== undefined && KEY_HOT_POTATO_CURRENT_HOLDER(state)?.playerId === playerId
export const hotPotatoIsBombHolder: Query<boolean> = state => hotPotatoPlayerIsBombHolder(ownPlayerId(state))(state)
/**
 * Sleep, concussion, corruption and frost stop the pass. Jail is not part of that check and does
 * not.
 */
export const canPassHotPotato: Query<boolean> = state =>
  hotPotatoIsBombHolder(state) && KEY_HOT_POTATO_CAN_SELECT_ANOTHER_PLAYER(state) && !selfIsBlockedByRoleAction(state)
/** The selection lasts only as long as its button can end it. */
export const isPassingHotPotato: Query<boolean> = state =>
  KEY_HOT_POTATO_SELECT_ANOTHER_PLAYER_SELECTION_ACTIVE(state) && canPassHotPotato(state)
/**
 * Asks for the running selection first, so no seat can be chosen outside it, even by the holder.
 */
export const hotPotatoCanSelectPlayer =
  (playerId: string | undefined): Query<boolean> =>
  state =>
    isPassingHotPotato(state) && playerIsAlive(playerId)(state) && !isSelf(playerId)(state)
