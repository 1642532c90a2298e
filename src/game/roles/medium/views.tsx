/*
 * Shows the medium's revive button, seat overlay and night text, in one of two modes.
 * `hasQuickSelection` picks the mode for seats and text alike, while the button leaves that
 * decision to `reviveButton`. A tap on a seat goes through `quickRevive` or `revive`, which share
 * the choice that the night text reports.
 */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice, SeatTargets} from '~/game/roles/kit/SeatChoice'
import {hasQuickSelection, KEY_REVIVE_COUNT, quickRevive, revive, reviveButton, spirit} from '~/game/roles/medium/state'
import {playerIsConnected} from '~/game/state/queries/people'
import {introIds} from '~/intros/ids'

const MediumControlBarItem = () => (
  <AbilityButton
    ability={reviveButton}
    image="medium_heart"
    label={strings.common_revive}
    introId={introIds.MEDIUM_REVIVE_VISITED}
  />
)

function MediumSeat({playerId}: SeatPieceProps) {
  const isQuick = useQuery(hasQuickSelection)
  const isConnected = useQuery(playerIsConnected(playerId))
  const seat = {playerId, image: 'medium_heart_sticker', label: strings.role_medium_seat_revive} as const
  // The ability has to fit the overlay: `quickRevive` works without arming, while `revive` waits
  // for the button.
  const target = isQuick ? <SeatChoice ability={quickRevive} {...seat} /> : <SeatTargets ability={revive} {...seat} />
  return isConnected ? target : <View style={styles.offline}>{target}</View>
}

function MediumNightText() {
  const isQuick = useQuery(hasQuickSelection)
  const revivesLeft = useQuery(KEY_REVIVE_COUNT)
  // A count of 0 ends here, so the text of a chosen player is not shown once the revive is spent.
  if (!revivesLeft) return strings.role_medium_night_spent
  const invites = isQuick ? strings.role_medium_night_quick : strings.role_medium_night_armed
  return <ChoiceText target={spirit.targetId} invites={invites} tells={strings.role_medium_night_chosen} />
}

/**
 * With 'box-none' the faded wrapper takes no touches itself but lets its children take them, so an
 * offline player can still be tapped.
 */
const styles = StyleSheet.create({
  offline: {position: 'absolute', inset: 0, opacity: 0.5, pointerEvents: 'box-none'},
})

export const medium: RoleViews = {
  controlItem: MediumControlBarItem,
  seatOverlay: MediumSeat,
  nightText: MediumNightText,
}
