/** The left half of the control bar, in its order: the game itself and what the own role can do. */
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import {not, type Query} from '~/base/store'
import {secondsText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {MODAL_CHALLENGES} from '~/challenges/dialogIds'
import {hasChallenges} from '~/challenges/state'
import {ownLevel} from '~/core/state/ownPlayer'
import {ControlBarItemAbilities} from '~/game/abilities/controlItems'
import {
  ControlBarItemAdminEndPhase,
  ControlBarItemAdminRoleRotation,
  ControlBarItemAdminRoles,
} from '~/game/controls/adminItems'
import {ControlBarItemChatsSecondary, ControlBarItemRowChat} from '~/game/controls/chatItems'
import {ControlBarItemSkip} from '~/game/controls/ControlBarItemSkip'
import {ControlBarItemVoice} from '~/game/controls/ControlBarItemVoice'
import {controlItems, type ControlItem, type ControlPiece} from '~/game/controls/ControlItems'
import {MODAL_START_GAME_VOTING} from '~/game/controls/dialogIds'
import {SpectateButton} from '~/game/controls/SpectateButton'
import {showParticipatingRolesModal} from '~/game/operations/rolesOverview'
import {RoleControlItems} from '~/game/roles/pieces'
import * as potato from '~/game/state/hotPotato'
import {canPassHotPotato, hotPotatoIsBombHolder, isPassingHotPotato} from '~/game/state/queries/hotPotato'
import {selfIsSpectator} from '~/game/state/queries/ownPlayer'
import * as status from '~/game/state/queries/status'
import {canVoteToSkip, showStartGameVotingButton} from '~/game/state/queries/voting'
import {KEY_IS_TUTORIAL} from '~/game/state/status'
import {introIds} from '~/intros/ids'
import {featureFlag} from '~/settings/featureFlags/state'

const {gameIsStarting, gameIsRunning} = status

const ControlBarItemRolesOverview: ControlItem = {
  // Wide windows have the role board.
  isNarrowOnly: true,
  // In a ranked game the button appears only once the game runs; in others it is there before and
  // after as well.
  when: state => gameIsRunning(state) || !status.isRanked(state),
  disabled: gameIsStarting,
  icon: 'theater-masks',
  // A function, so that the text is read at each drawing and not once when this table is built.
  label: () => strings.roles_in_game,
  caption: () => strings.control_roles,
  introId: introIds.ROLE_MENU_IN_GAME_VISITED,
  press: showParticipatingRolesModal,
}
const ControlBarItemVoteToStart: ControlItem = {
  when: showStartGameVotingButton,
  // A spectator who gets to see the button finds it grey.
  disabled: state => gameIsStarting(state) || selfIsSpectator(state),
  icon: 'crown',
  label: () => strings.vote_to_start,
  caption: () => strings.control_start,
  press: () => showModal(MODAL_START_GAME_VOTING),
}
/**
 * The text for the corner of the button. It has to be undefined when nothing is left to wait for,
 * since `ControlBarItemCommon` draws a badge for any other value, 0 included: 12 gives the text
 * for 12 seconds, 0 or no countdown gives no badge.
 */
const secondsToPass: Query<string | undefined> = state => {
  const seconds = potato.KEY_HOT_POTATO_CAN_SELECT_ANOTHER_PLAYER_COUNTDOWN(state) ?? 0
  return seconds > 0 ? secondsText(seconds) : undefined
}
/**
 * `disableTextAnimation` is not set, so the picture glows whenever the text of the countdown
 * changes.
 */
const ControlBarItemHotPotatoSelectAnotherPlayer: ControlItem = {
  // Only the holder has the button. While passing is not allowed yet it stays in its place, grey,
  // with the seconds on it.
  when: state => status.isHotPotatoEnabled(state) && hotPotatoIsBombHolder(state),
  disabled: not(canPassHotPotato),
  highlight: isPassingHotPotato,
  text: secondsToPass,
  imageSrc: 'hot_potato_select_another_player_button',
  label: () => strings.hot_potato_pass,
  caption: () => strings.control_pass,
  introId: introIds.HOT_POTATO_SELECT_ANOTHER_PLAYER_VISITED,
  // Asks the state at the moment of the press, so it turns round what holds then and not what was
  // last drawn: a second press ends the selection.
  press: () => (dispatch, getState) =>
    dispatch(potato.hotPotatoSelectionActiveSet({selected: !isPassingHotPotato(getState())})),
}
const ControlBarItemSpectate: ControlPiece = {
  Piece: SpectateButton,
  // Whoever already spectates keeps the button below the minimum level too. For the others the
  // level itself is enough: with a minimum of 5, level 5 has it and level 4 does not.
  when: state =>
    status.gameStatusIsLobbyOrIntro(state) &&
    (selfIsSpectator(state) || ownLevel(state) >= config.minLevelForSpectating) &&
    !KEY_IS_TUTORIAL(state),
}
export const ControlBarItemChallenges: ControlItem = {
  // `featureFlag` gives a query, which is asked with the same state as the others. All five have
  // to agree, or the button takes no room.
  when: state =>
    status.gameStatusIsLobbyOrIntro(state) &&
    !KEY_IS_TUTORIAL(state) &&
    !selfIsSpectator(state) &&
    hasChallenges(state) &&
    featureFlag('season31ChangesEnabled')(state),
  disabled: gameIsStarting,
  icon: 'scroll',
  // With no caption given, the label stands under the picture too, cut off after one line.
  label: () => strings.common_challenges,
  press: () => showModal(MODAL_CHALLENGES),
}
/**
 * `when` asks only whether the game has voice. Whether it is connected yet is the piece's own
 * matter: until then it shows a spinner in this place.
 */
export const voiceItem: ControlPiece = {
  Piece: ControlBarItemVoice,
  when: status.hasVoice,
}

/**
 * The order here is the order on the screen. A row's place in this list is also its React key, so
 * buttons that come and go don't remount their neighbours. A piece whose `when` turns false is
 * unmounted and loses its own state, such as the rest after a vote to skip.
 */
export const ControlBarItemsLeft = controlItems([
  ControlBarItemRolesOverview,
  {Piece: RoleControlItems, when: gameIsRunning},
  ControlBarItemAdminRoles,
  ControlBarItemAdminRoleRotation,
  ControlBarItemAdminEndPhase,
  ControlBarItemVoteToStart,
  {Piece: ControlBarItemSkip, when: canVoteToSkip},
  ControlBarItemHotPotatoSelectAnotherPlayer,
  ControlBarItemSpectate,
  voiceItem,
  ControlBarItemRowChat,
  ControlBarItemChatsSecondary,
  ControlBarItemAbilities,
  ControlBarItemChallenges,
])
