/** The row of small buttons above the lobby's chat field. */
import {useEffect, useState} from 'react'
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ControlBarItemCommon} from '~/game/controls/ControlBarItemCommon'
import {ControlBarItemChallenges, voiceItem} from '~/game/controls/ControlBarItemsLeft'
import {ControlBarItemTalismans} from '~/game/controls/ControlBarItemsRight'
import {controlItems} from '~/game/controls/ControlItems'
import {spectate} from '~/game/controls/operations'
import {gameModalIds} from '~/game/dialogIds'
import {setSpectate} from '~/game/operations/lobby'
import {showParticipatingRolesModal} from '~/game/operations/rolesOverview'
import {MODAL_SWITCH_AVATAR} from '~/game/screen/dialogIds'
import {selfIsSpectator} from '~/game/state/queries/ownPlayer'
import {playerCountOfConnectedAndNotSpectating} from '~/game/state/queries/people'
import {gameIsStarting} from '~/game/state/queries/status'
import {changeAvatarSlotAvailable} from '~/inventory/state/slots'
import {hideKeyboard} from '~/ui/inputs/hideKeyboard'

/** Locked for a few seconds after each tap. */
function SpectateButton() {
  const dispatch = useDispatch()
  const isSpectator = useQuery(selfIsSpectator)
  const isStarting = useQuery(gameIsStarting)
  const [isLocked, setLocked] = useState(false)
  useEffect(() => {
    if (!isLocked) return
    const timer = setTimeout(() => setLocked(false), config.spamProtectionBarButtonIconInSeconds * 1000)
    return () => clearTimeout(timer)
  }, [isLocked])
  const toggle = () => {
    setLocked(true)
    dispatch(isSpectator ? setSpectate(false) : spectate())
  }
  return (
    <ControlBarItemCommon
      icon={isSpectator ? 'gamepad' : 'glasses'}
      label={isSpectator ? strings.lobby_take_seat : strings.common_spectate}
      caption={isSpectator ? strings.lobby_take_seat_short : undefined}
      disabled={isStarting || isLocked}
      onPress={toggle}
    />
  )
}

const always = () => true
export const LobbyControls = controlItems([
  {
    when: always,
    icon: 'theater-masks',
    label: () => strings.roles_in_game,
    caption: () => strings.control_roles,
    press: showParticipatingRolesModal,
  },
  {
    when: changeAvatarSlotAvailable,
    icon: 'tshirt',
    label: () => strings.common_outfit,
    press: () => showModal(MODAL_SWITCH_AVATAR),
  },
  {
    when: state => playerCountOfConnectedAndNotSpectating(state) > 1 && !gameIsStarting(state),
    icon: 'rose',
    label: () => strings.common_roses,
    press() {
      hideKeyboard()
      return showModal(gameModalIds.MODAL_CONSUME_ROSES, {
        isLobby: true,
      })
    },
  },
  ControlBarItemTalismans,
  {Piece: SpectateButton, when: always},
  ControlBarItemChallenges,
  voiceItem,
])
