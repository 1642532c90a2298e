/*
 * Shows the loudmouth's choice of a player: a button arms the ability, the seats then offer the
 * targets, and an icon marks the one chosen. All pieces read the `select` ability, so arming it
 * swaps the icon for the targets. The night text uses the same ability to tell whether a choice is
 * possible.
 */
import {not} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {ArmedTargets} from '~/game/roles/kit/ArmedTargets'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SecondNightText} from '~/game/roles/kit/SecondNightText'
import {matchingAll} from '~/game/roles/kit/targets'
import {hasSelectedPlayer, select} from '~/game/roles/loudmouth/state'
import {introIds} from '~/intros/ids'

const LoudmouthControlBarItem = () => (
  <AbilityButton
    ability={select}
    image="loudmouth_select"
    label={strings.role_loudmouth_select}
    introId={introIds.LOUDMOUTH_SELECT_VISITED}
  />
)

const LoudmouthSeat = ({playerId}: SeatPieceProps) => (
  <ArmedTargets ability={select} playerId={playerId} image="loudmouth_select_sticker" />
)

/**
 * While the ability is armed, the seat overlay draws the same sticker on the targets, so the icon
 * steps aside and returns when it is disarmed. The second test ignores the player id: it holds for
 * all seats or for none.
 */
const isMarked = matchingAll(select.playerIsSelected, () => not(select.isActive))
const LoudmouthSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={isMarked}
    imgSrc="loudmouth_select_sticker"
    hintTitle={strings.role_loudmouth_name}
    hintMsg={strings.role_loudmouth_reveal_player_selected_hint}
  />
)

/**
 * Gets the queries themselves, not their values, so the text can follow a choice made or taken
 * back during the night.
 */
const LoudmouthNightControlView = () => (
  <SecondNightText
    canSelect={select.isEnabled}
    hasSelected={hasSelectedPlayer}
    invites={strings.role_loudmouth_night}
  />
)

export const loudmouth: RoleViews = {
  controlItem: LoudmouthControlBarItem,
  seatOverlay: LoudmouthSeat,
  seatIcon: LoudmouthSeatIcon,
  nightText: LoudmouthNightControlView,
}
