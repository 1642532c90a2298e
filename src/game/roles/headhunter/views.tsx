/*
 * Marks the headhunter's target on the board and names it in the night text. The target's seat
 * gets a greeting that turns into a badge, while the other seats may darken for a moment. All
 * pieces read the same target, so a change of target moves the mark and starts the darkening anew.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {showTargetPlayer, target} from '~/game/roles/headhunter/state'
import {usePlayerName} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatBadge} from '~/game/roles/kit/SeatBadge'
import {SeatGreeting} from '~/game/roles/kit/SeatGreeting'
import {Passing} from '~/game/board/overlays/Passing'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {roleHintIds} from '~/intros/ids'
import {featureFlag} from '~/settings/featureFlags/state'

function TargetMark() {
  const [isGreeted, setIsGreeted] = useState(false)
  // onGone swaps the greeting for the lasting badge. The flag lives in the component, so a mark
  // that is mounted anew greets again.
  if (!isGreeted) return <SeatGreeting image="headhunter_target" onGone={() => setIsGreeted(true)} />
  return (
    <SeatBadge
      image="headhunter_target"
      title={strings.role_headhunter_target}
      msg={strings.role_head_hunter_target_info}
      hintId={roleHintIds.HEAD_HUNTER_TARGET_HINT}
    />
  )
}

/** All other seats go dark once for each target, so that the eye finds it. */
function HeadhunterSeat({playerId}: SeatPieceProps) {
  const targetId = useQuery(target.targetId)
  const isShown = useQuery(showTargetPlayer(playerId))
  const darkens = useQuery(state => featureFlag('season41QOLEnabled')(state) && selfIsAlive(state))
  if (isShown) return <TargetMark />
  // The target's own seat is left out even when its mark is not shown. Without a target, with the
  // flag off or after the own death, no seat darkens.
  if (!targetId || targetId === playerId || !darkens) return null
  // A new target changes the key, so React mounts a fresh Passing; with the old one kept, the
  // effect would not start over.
  return (
    <Passing key={targetId} takes={2000} stays={4500} style={styles.seat}>
      <View style={styles.shade} />
    </Passing>
  )
}

function HeadhunterNightText() {
  // With no target the list is empty and its first item undefined, which leads to the text without
  // a name.
  const name = usePlayerName(state => target.selectedIds(state)[0])
  return name ? strings.formatString(strings.role_headhunter_night, name) : strings.role_night_no_action
}

export const headhunter: RoleViews = {seatOverlay: HeadhunterSeat, nightText: HeadhunterNightText}

/**
 * The shade covers the whole seat, and pointerEvents none lets taps through to what lies beneath.
 */
const styles = StyleSheet.create({
  seat: {position: 'absolute', inset: 0, pointerEvents: 'none'},
  shade: {flex: 1, borderRadius: 12, backgroundColor: 'rgba(14, 16, 48, 0.85)'},
})
