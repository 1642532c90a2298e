/*
 * Two control bar buttons that are never offered together: without a running mini game one opens
 * the list of games, and during a running one the other hides or shows its overlay.
 */
import {showModal} from '~/base/modals'
import {strings} from '~/base/texts/strings'
import type {ControlItem} from '~/game/controls/ControlItems'
import {MODAL_MINI_GAMES} from '~/game/minigames/dialogIds'
import {
  hasRunningGame,
  KEY_OPEN_GAMES,
  KEY_RUNNING_GAME_OVERLAY_VISIBLE,
  miniGamesEnabled,
  runningMiniGameVisibleSet,
} from '~/game/minigames/state'

export const ControlBarItemMiniGameOpenNewGame: ControlItem = {
  when: state => miniGamesEnabled(state) && !hasRunningGame(state),
  icon: 'gamepad-alt',
  label: () => strings.mini_games_title,
  caption: () => strings.mini_games_caption,
  // Without an open game of a known type the count is 0, which || turns into undefined, so that no
  // 0 is handed on as text.
  text: state => KEY_OPEN_GAMES(state).filter(({knownType}) => knownType).length || undefined,
  disableTextAnimation: true,
  press: () => showModal(MODAL_MINI_GAMES),
}

export const ControlBarItemMiniGameToggleRunningGameOverlay: ControlItem = {
  when: hasRunningGame,
  icon: 'gamepad-alt',
  label: () => strings.mini_games_toggle,
  caption: () => strings.mini_games_caption,
  press: () => (dispatch, getState) =>
    dispatch(runningMiniGameVisibleSet({visible: !KEY_RUNNING_GAME_OVERLAY_VISIBLE(getState())})),
}
