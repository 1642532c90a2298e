/*
 * Connects the `bind` ability to a control button, to the seats and to an icon on the bound
 * player. The icon behaves in two ways, depending on a feature flag that the state module reads as
 * well. By the older rules it only has its hint, and by the newer ones a press opens `showBond`,
 * where the bond can be undone.
 */
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {ArmedTargets} from '~/game/roles/kit/ArmedTargets'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {bind, showBond} from '~/game/roles/splitWolf/state'
import {roleHintIds} from '~/intros/ids'
import {featureFlag} from '~/settings/featureFlags/state'

const SplitWolfControlBarItem = () => (
  <AbilityButton ability={bind} image="splitwolf_bind_bar" label={strings.role_bind_button} />
)

const SplitWolfSeat = ({playerId}: SeatPieceProps) => (
  <ArmedTargets ability={bind} playerId={playerId} image="splitwolf_bind_bar" label={strings.role_seat_bind} />
)

function SplitWolfSeatIcon({playerId}: SeatPieceProps) {
  const dispatch = useDispatch()
  // Sets both the permanent clickability and the press handler, so the two change together.
  // Without the flag `onPress` is undefined and `SeatIcon` is left with its hint.
  const isReworked = useQuery(featureFlag('splitWolfRework2Active'))
  return (
    <SeatIcon
      playerId={playerId}
      on={bind.playerIsSelected}
      imgSrc="splitwolf_bind_bar"
      hintTitle={strings.role_split_wolf_name}
      hintMsg={strings.role_split_wolf_bind_hint}
      gameGridHintId={roleHintIds.SPLIT_WOLF_BIND_HINT}
      alwaysClickable={isReworked}
      onPress={isReworked ? () => dispatch(showBond(playerId)) : undefined}
    />
  )
}

export const splitWolf: RoleViews = {
  controlItem: SplitWolfControlBarItem,
  seatOverlay: SplitWolfSeat,
  seatIcon: SplitWolfSeatIcon,
}
