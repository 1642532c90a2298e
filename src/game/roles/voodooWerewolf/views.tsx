/*
 * Puts the sleep and mute abilities on screen, each with a control bar button and a seat target.
 * The pieces only pass the ability objects on, so the day and night limits, remaining uses and
 * allowed targets all come from the state module.
 */
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {mute, putToSleep} from '~/game/roles/voodooWerewolf/state'
import {introIds} from '~/intros/ids'

const VoodooWerewolfControlBarItemAsleep = () => (
  <AbilityButton
    ability={putToSleep}
    image="icon_voodoo_werewolf_sleep_small"
    label={strings.role_voodoo_werewolf_asleep}
    caption={strings.role_asleep_caption}
    introId={introIds.NIGHTMARE_WEREWOLF_ASLEEP}
  />
)

const VoodooWerewolfControlBarItemMute = () => (
  <AbilityButton
    ability={mute}
    image="icon_voodoo_werewolf_mute_small"
    label={strings.role_voodoo_werewolf_mute}
    introId={introIds.NIGHTMARE_WEREWOLF_ASLEEP}
  />
)

/**
 * Mute and sleep pieces are both mounted on the seat, and each follows its own ability, so neither
 * needs to know about the other.
 */
const VoodooWerewolfSeat = ({playerId}: SeatPieceProps) => (
  <>
    <SeatTargets
      ability={mute}
      playerId={playerId}
      image="icon_voodoo_werewolf_mute"
      label={strings.role_seat_silence}
    />
    <SeatTargets
      ability={putToSleep}
      playerId={playerId}
      image="icon_voodoo_werewolf_sleep"
      label={strings.role_seat_put_to_sleep}
    />
  </>
)

export const voodooWerewolf: RoleViews = {
  controlItem: [VoodooWerewolfControlBarItemAsleep, VoodooWerewolfControlBarItemMute],
  seatOverlay: VoodooWerewolfSeat,
}
