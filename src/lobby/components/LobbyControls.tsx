/** The row of small buttons above the lobby's chat field. */
import {showModal} from '~/base/modals'
import {strings} from '~/base/texts/strings'
import {ControlBarItemChallenges, voiceItem} from '~/game/controls/ControlBarItemsLeft'
import {ControlBarItemTalismans} from '~/game/controls/ControlBarItemsRight'
import {controlItems} from '~/game/controls/ControlItems'
import {SpectateButton} from '~/game/controls/SpectateButton'
import {MODAL_CONSUME_ROSES} from '~/game/dialogIds'
import {showParticipatingRolesModal} from '~/game/operations/rolesOverview'
import {MODAL_SWITCH_AVATAR} from '~/game/screen/dialogIds'
import {playerCountOfConnectedAndNotSpectating} from '~/game/state/queries/people'
import {gameIsStarting} from '~/game/state/queries/status'
import {changeAvatarSlotAvailable} from '~/inventory/state/slots'
import {hideKeyboard} from '~/ui/inputs/hideKeyboard'

const always = () => true
/**
 * Entries with an icon describe a button, while those with a `Piece` bring their own component.
 * `when` is a query on the state, and the array gives the order.
 */
export const LobbyControls = controlItems([
  {
    when: always,
    icon: 'theater-masks',
    // Labels are functions so that the text is read when it is needed, not fixed while the module
    // loads.
    label: () => strings.roles_in_game,
    caption: () => strings.control_roles,
    press: showParticipatingRolesModal,
  },
  {
    when: changeAvatarSlotAvailable,
    icon: 'tshirt',
    label: () => strings.common_avatar,
    press: () => showModal(MODAL_SWITCH_AVATAR),
  },
  {
    // Spectators and disconnected players do not count: with one player left 1 > 1 is false, with
    // two the condition holds, until the game starts.
    when: state => playerCountOfConnectedAndNotSpectating(state) > 1 && !gameIsStarting(state),
    icon: 'rose',
    label: () => strings.common_roses,
    // The keyboard goes first, so that it does not stay open over the dialog. The result of
    // `showModal` has to be returned, as it takes effect only when dispatched.
    press() {
      hideKeyboard()
      return showModal(MODAL_CONSUME_ROSES, {
        isLobby: true,
      })
    },
  },
  ControlBarItemTalismans,
  {Piece: SpectateButton, when: always},
  ControlBarItemChallenges,
  voiceItem,
])
