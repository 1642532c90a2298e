/*
 * Draws on each seat what the bandit can do there and what the gang has chosen. Both abilities are
 * always mounted, and their opposite conditions in the state module decide which one is open. The
 * night text speaks of the accomplice and not of the victim.
 */
import {strings} from '~/base/texts/strings'
import {GangVote} from '~/game/roles/accomplice/GangVote'
import {ambush, candidate, isAccomplice, isVotedByAccomplice, recruit} from '~/game/roles/bandit/state'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'
import {SeatGreetingWhen} from '~/game/roles/kit/SeatGreeting'

const BanditSeat = ({playerId}: SeatPieceProps) => (
  <>
    <GangVote when={isVotedByAccomplice(playerId)} image="accomplice_select_kill" />
    <SeatChoice ability={recruit} playerId={playerId} image="bandit_select_accomplice" />
    <SeatChoice ability={ambush} playerId={playerId} image="bandit_select_kill" label={strings.role_seat_kill} />
    <SeatGreetingWhen when={isAccomplice(playerId)} image="icon_bandit_accomplice" />
  </>
)

/**
 * Takes the first selected id, which is undefined when there is no candidate, and the invitation
 * shows then.
 */
const BanditNightControlView = () => (
  <ChoiceText
    target={state => candidate.selectedIds(state)[0]}
    invites={strings.role_bandit_select}
    tells={strings.role_bandit_selected_accomplice}
  />
)

export const bandit: RoleViews = {seatOverlay: BanditSeat, nightText: BanditNightControlView}
