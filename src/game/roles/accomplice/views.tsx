/*
 * Shows on each seat the bandit's vote, the own choice and a mark for the bandit, and tells the
 * own choice in the night text. Each piece asks the state about the player of its seat. Seat and
 * text both rest on `target`, which `ambush` uses as its choice, so they follow one stored value.
 */
import {strings} from '~/base/texts/strings'
import {GangVote} from '~/game/roles/accomplice/GangVote'
import {ambush, isAccomplicesBandit, isVotedByBandit, target} from '~/game/roles/accomplice/state'
import {KillerText} from '~/game/roles/kit/KillerText'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'
import {SeatGreetingWhen} from '~/game/roles/kit/SeatGreeting'

const AccompliceSeat = ({playerId}: SeatPieceProps) => (
  <>
    <GangVote when={isVotedByBandit(playerId)} image="bandit_select_kill" />
    <SeatChoice ability={ambush} playerId={playerId} image="accomplice_select_kill" label={strings.role_seat_kill} />
    <SeatGreetingWhen when={isAccomplicesBandit(playerId)} image="icon_bandit_filled" />
  </>
)

const AccompliceNightText = () => (
  <KillerText>
    <ChoiceText
      target={target.targetId}
      invites={strings.role_witch_select_target_only_kill_left}
      tells={strings.role_killer_selected_target}
    />
  </KillerText>
)

export const accomplice: RoleViews = {seatOverlay: AccompliceSeat, nightText: AccompliceNightText}
