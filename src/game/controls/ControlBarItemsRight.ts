/** The right half of the control bar: what players have for each other. */
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {
  ControlBarItemMiniGameOpenNewGame,
  ControlBarItemMiniGameToggleRunningGameOverlay,
} from '~/game/minigames/controlItems'
import {ownInventory} from '~/inventory/state/inventory'
import {ownLevel, playerHasLevelForTalismansInLobby} from '~/core/state/ownPlayer'
import {ControlBarItemAdminAllVote, ControlBarItemAdminKillDummies} from '~/game/controls/adminItems'
import {controlItems, type ControlItem} from '~/game/controls/ControlItems'
import {MODAL_TALISMAN_GAME} from '~/game/controls/dialogIds'
import {showConsumeRoseModal} from '~/game/operations/roses'
import {selfIsBlockedByRoleAction, selfIsMuted} from '~/game/state/queries/effects'
import {selfIsSpectator} from '~/game/state/queries/ownPlayer'
import {gameIsInDrafting, gameIsOver, gameIsRunning, gameIsStarting} from '~/game/state/queries/status'
import {KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID} from '~/game/state/roses'
import {KEY_GAME_SETTINGS, KEY_IS_TUTORIAL} from '~/game/state/status'
import {introIds} from '~/intros/ids'
import {MODAL_GAME_EMOJI} from '~/ui/chat/dialogIds'
import {hideKeyboard} from '~/ui/inputs/hideKeyboard'

/**
 * Wider than its name: the start of the game counts too, so the buttons that use it are also grey
 * then.
 */
const isSilenced: Query<boolean> = state =>
  gameIsStarting(state) || selfIsBlockedByRoleAction(state) || selfIsMuted(state)

export const ControlBarItemTalismans: ControlItem = {
  // What remains is the time before the game. Settings that have not arrived count as talismans
  // being off.
  when: state =>
    !selfIsSpectator(state) &&
    !gameIsRunning(state) &&
    !gameIsOver(state) &&
    playerHasLevelForTalismansInLobby(state) &&
    !!KEY_GAME_SETTINGS(state)?.talismansEnabled,
  disabled: gameIsStarting,
  imageSrc: 'lobby_talisman',
  label: () => strings.common_talismans,
  introId: introIds.TALISMAN_IN_GAME_VISITED,
  press() {
    hideKeyboard()
    // The action has to be returned, because `Item` dispatches whatever `press` gives back.
    return showModal(MODAL_TALISMAN_GAME)
  },
}
const ControlBarItemRoses: ControlItem = {
  // The minimum level is included: with a minimum of 10, level 10 sees the button and level 9 does
  // not.
  when: state => !KEY_IS_TUTORIAL(state) && !gameIsInDrafting(state) && ownLevel(state) >= config.minLevelForRoses,
  disabled: isSilenced,
  // Lit as long as any package is waiting for a player to be chosen; only undefined means that
  // none is.
  highlight: state => KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID(state) !== undefined,
  icon: 'rose',
  label: () => strings.common_roses,
  press: showConsumeRoseModal,
}
const ControlBarItemEmojis: ControlItem = {
  // An inventory that is not loaded hides the button just as one without emojis does.
  when: state => !KEY_IS_TUTORIAL(state) && !selfIsSpectator(state) && !!ownInventory(state)?.ownedEmojis.length,
  // Unlike the roses, emojis are also switched off once the game is over.
  disabled: state => isSilenced(state) || gameIsOver(state),
  icon: 'grin-beam',
  label: () => strings.common_emojis,
  // The empty data matters: without `handleSendEmojiMessage` the dialog sends the chosen emoji to
  // the game itself and not to a chat.
  press: () => showModal(MODAL_GAME_EMOJI, {}),
}

/**
 * Drawn in this order. The last entry is a list of rows and therefore spread.
 */
export const ControlBarItemsRight = controlItems([
  ControlBarItemMiniGameOpenNewGame,
  ControlBarItemMiniGameToggleRunningGameOverlay,
  ControlBarItemTalismans,
  ControlBarItemRoses,
  ControlBarItemEmojis,
  ControlBarItemAdminKillDummies,
  ...ControlBarItemAdminAllVote,
])
