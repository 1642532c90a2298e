/*
 * Shows the rain sticks on the control bar, on the seats and in the night text. The bar button and
 * the seat targets share giveStick, while a second piece on the same seat works with
 * takeStickBack; their target tests exclude each other. Sticks already handed out are read from
 * the map of holders, which decides the seat icon and part of the text.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {fromNight} from '~/game/roles/kit/gates'
import {ExplainedIcon} from '~/game/roles/kit/SeatIcon'
import {Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice, SeatTargets} from '~/game/roles/kit/SeatChoice'
import * as rain from '~/game/roles/rainmaker/state'
import {isDay} from '~/game/state/queries/status'
import {roleHintIds} from '~/intros/ids'

const RainmakerControlBarItem = () => (
  <AbilityButton ability={rain.giveStick} image="rainmaker_stick" label={strings.role_rainmaker_stick} />
)

const RainmakerSeat = ({playerId}: SeatPieceProps) => (
  <>
    <SeatTargets
      ability={rain.giveStick}
      playerId={playerId}
      image="rainmaker_stick"
      label={strings.role_rainmaker_seat_give}
    />
    <SeatChoice ability={rain.takeStickBack} playerId={playerId} image="rainmaker_stick" />
  </>
)

/**
 * An intact stick gets its icon by day, since at night takeStickBack reports the holder as
 * selected. A broken one shows in either phase.
 */
function RainmakerSeatIcon({playerId}: SeatPieceProps) {
  const isBroken = useQuery(rain.playerUsedStick(playerId))
  const isHeldByDay = useQuery(state => isDay(state) && rain.holdsIntactStick(playerId)(state))
  if (!isBroken && !isHeldByDay) return null
  return (
    <ExplainedIcon
      imgSrc={isBroken ? 'rainmaker_stick_broken' : 'rainmaker_stick'}
      hintTitle={strings.role_rainmaker_stick_hint_title}
      hintMsg={isBroken ? strings.role_rainmaker_stick_hint_msg_used : strings.role_rainmaker_stick_hint_msg}
      gameGridHintId={roleHintIds.RAINMAKER_SELECTION_HINT}
      alwaysClickable
    />
  )
}

/**
 * The order matters: the first night comes before the sticks, and sticks in hand before lent ones.
 * With 0 left and one holder at false, the text for sticks all given appears; once that entry is
 * true, there is no action left.
 */
function RainmakerNightControlView() {
  const hasBegun = useQuery(fromNight(2))
  const sticksLeft = useQuery(rain.KEY_ABILITY_USES_LEFT)
  // Looks for false, because a broken stick is stored as true and cannot be taken back.
  const hasLentSticks = useQuery(state => Object.values(rain.KEY_USED_STICK_PLAYER_MAP(state)).includes(false))
  if (!hasBegun) return strings.role_night_no_action_night_one
  if (sticksLeft) return <Invitation invites={strings.role_rainmaker_night_view} />
  if (hasLentSticks) return <Invitation invites={strings.role_rainmaker_night_view_all_given} />
  return strings.role_night_no_action
}

export const rainmaker: RoleViews = {
  controlItem: RainmakerControlBarItem,
  seatOverlay: RainmakerSeat,
  seatIcon: RainmakerSeatIcon,
  nightText: RainmakerNightControlView,
}
