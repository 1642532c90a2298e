/*
 * Shows the astronomer's two abilities as buttons and the meteor shower also on the seats. The
 * shower's button arms it, and a tap on a seat then picks the victim through the same ability
 * object. The new moon needs no seat, so its button is all there is. The night text follows the
 * shower alone, because the new moon belongs to the day.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {meteorShower, newMoon, target} from '~/game/roles/astronomer/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {KEY_DAY} from '~/game/state/phase'
import {introIds} from '~/intros/ids'

const AstronomerControlBarItemMeteorShower = () => (
  <AbilityButton
    ability={meteorShower}
    image="astronomer_action_button_meteor_shower"
    label={strings.role_astronomer_meteors}
  />
)

const AstronomerControlBarItemNewMoon = () => (
  <AbilityButton
    ability={newMoon}
    image="astronomer_action_button_newmoon"
    label={strings.board_new_moon}
    introId={introIds.ASTRONOMER_NEW_MOON_VISITED}
  />
)

const AstronomerSeat = ({playerId}: SeatPieceProps) => (
  <SeatTargets
    ability={meteorShower}
    playerId={playerId}
    image="astronomer_grid_overlay_meteor_shower"
    label={strings.role_seat_kill}
  />
)

function AstronomerNightControlView() {
  // Both queries come before the first return, because hooks must not be skipped on some renders.
  const hasMeteors = useQuery(meteorShower.isEnabled)
  const isFirstNight = useQuery(state => KEY_DAY(state) === 1)
  // The shower opens on night 2, so the first night has its own text whatever the count says.
  if (isFirstNight) return strings.role_night_no_action_night_one
  // Used only while no target is chosen; afterwards the text names the target.
  const invites = hasMeteors ? strings.role_astronomer_use_meteor_shower : strings.role_night_no_action
  return <ChoiceText target={target.targetId} invites={invites} tells={strings.role_astronomer_selected_target} />
}

export const astronomer: RoleViews = {
  controlItem: [AstronomerControlBarItemMeteorShower, AstronomerControlBarItemNewMoon],
  seatOverlay: AstronomerSeat,
  nightText: AstronomerNightControlView,
}
