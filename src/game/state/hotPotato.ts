/** The bomb that goes from hand to hand. */
import {set} from '~/base/store'
import {game} from '~/game/state/slice'

/**
 * The time may be absent while the holder is known; without a holder there is no object at all.
 */
export interface PotatoHolder {
  readonly playerId: string
  readonly remainingTimeInSec?: number | undefined
}
/**
 * The setter below builds a new object each time, so the two fields are compared instead of the
 * objects. Two missing holders are equal as well.
 */
export const KEY_HOT_POTATO_CURRENT_HOLDER = game.key<PotatoHolder | undefined>(
  'hot-potato-current-holder',
  undefined,
  (a, b) => a?.playerId === b?.playerId && a?.remainingTimeInSec === b?.remainingTimeInSec,
)
export const KEY_HOT_POTATO_CAN_SELECT_ANOTHER_PLAYER = game.key('hot-potato-can-select-another-player', false)
/** In seconds. */
export const KEY_HOT_POTATO_CAN_SELECT_ANOTHER_PLAYER_COUNTDOWN = game.key<number>(
  'hot-potato-can-select-another-player-countdown',
)
/** The holder is choosing who gets it next. */
export const KEY_HOT_POTATO_SELECT_ANOTHER_PLAYER_SELECTION_ACTIVE = game.key(
  'hot-potato-select-another-player-selection-active',
  false,
)

/**
 * Without an id there is no holder, and a time sent along is dropped with it.
 */
export const hotPotatoHolderSet = game.on<{
  holderPlayerId?: string | undefined
  remainingTimeInSec?: number | undefined
}>('GAME_SET_HOT_POTATO_CURRENT_HOLDER_AND_TIMER', (state, {holderPlayerId: playerId, remainingTimeInSec}) =>
  set(state, KEY_HOT_POTATO_CURRENT_HOLDER, playerId ? {playerId, remainingTimeInSec} : undefined),
)
/**
 * Permission and countdown travel in one action, so no state shows one of them new and the other
 * old.
 */
export const hotPotatoCanSelectPlayerSet = game.sets('GAME_SET_HOT_POTATO_CAN_SELECT_ANOTHER_PLAYER', {
  canSelectAnotherPlayer: KEY_HOT_POTATO_CAN_SELECT_ANOTHER_PLAYER,
  canSelectAnotherPlayerCountdown: KEY_HOT_POTATO_CAN_SELECT_ANOTHER_PLAYER_COUNTDOWN,
})
export const hotPotatoSelectionActiveSet = game.sets('GAME_SET_HOT_POTATO_SELECTION_ACTIVE', {
  selected: KEY_HOT_POTATO_SELECT_ANOTHER_PLAYER_SELECTION_ACTIVE,
})
