/*
 * Puts the shoot and reveal abilities on screen, each as a control bar button and as a seat
 * target. Button and seat piece receive the same ability object, so they agree on what is armed
 * and allowed without any state here.
 */
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {reveal, shoot} from '~/game/roles/vigilante/state'
import {introIds} from '~/intros/ids'

const VigilanteControlBarItemShoot = () => (
  <AbilityButton
    ability={shoot}
    image="gunner_bullet"
    label={strings.common_shoot}
    introId={introIds.VIGILANTE_SHOOT_VISITED}
    hideUses
  />
)

const VigilanteControlBarItemReveal = () => (
  <AbilityButton
    ability={reveal}
    image="vigilante_reveal_small"
    label={strings.common_reveal}
    introId={introIds.VIGILANTE_REVEAL_VISITED}
    hideUses
  />
)

/**
 * Both pieces are mounted for each seat; the seat does not choose between them but leaves that to
 * the abilities' own state.
 */
const VigilanteSeat = ({playerId}: SeatPieceProps) => (
  <>
    <SeatTargets ability={shoot} playerId={playerId} image="gunner_voting_shoot" label={strings.role_seat_shoot} />
    <SeatTargets ability={reveal} playerId={playerId} image="vigilante_reveal" label={strings.role_seat_reveal} />
  </>
)

export const vigilante: RoleViews = {
  controlItem: [VigilanteControlBarItemShoot, VigilanteControlBarItemReveal],
  seatOverlay: VigilanteSeat,
}
