/*
 * Gives the role its button and its text for the night, and plays an animation with sound for
 * everybody when time is turned back. The button works through `travel`, and the text reads the
 * same state to tell whether the decision is made, still possible or out of reach. The animation
 * depends on neither: it follows the time stamp of the last restored game, so it also runs for
 * players without the role.
 */
import {useEffect, useState} from 'react'
import {StyleSheet} from 'react-native'
import {useQuery} from '~/base/react'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import type {RoleViews} from '~/game/roles/kit/role'
import {KEY_ABILITY_ACTIVE, restoredDay, travel} from '~/game/roles/timeTraveler/state'
import {Passing} from '~/game/board/overlays/Passing'
import {KEY_BACKUP_RESTORE_TIMESTAMP} from '~/game/state/status'
import {VectorAnimation} from '~/ui/animation/VectorAnimation'
import {SOUNDS} from '~assets/out/sounds'

const TimeTravelerControlBarItem = () => (
  <AbilityButton
    ability={travel}
    image="time_traveler_action_button"
    label={strings.role_time_traveler_ability_hint_title}
    caption={strings.role_time_traveler_caption}
  />
)

function TimeTravelerNightControlView() {
  const isActive = useQuery(KEY_ABILITY_ACTIVE)
  const isEnabled = useQuery(travel.isEnabled)
  const day = useQuery(restoredDay)
  // An active decision is told first, whatever the button allows at that moment. Asked the other
  // way round, a decision already made could read as one still open.
  if (isActive) return strings.formatString(strings.role_time_traveler_night_active, day)
  return isEnabled ? strings.role_time_traveler_night_ready : strings.role_night_no_action
}

/** Plays for everybody when the server restores an earlier state, in place of the usual phase transition. */
function TimeTravelerOverlay() {
  const restoredAt = useQuery(KEY_BACKUP_RESTORE_TIMESTAMP)
  // Remembers the time stamp found at mounting and never updates it. A restore that was known
  // before the board appeared is therefore not played again.
  const [restoredBeforeMount] = useState(restoredAt)
  // Mounted with 100, nothing plays; at 200 the animation starts. A further restore at 300 changes
  // the key, so React mounts a new TimeTravel and both animation and sound begin afresh.
  return restoredAt !== restoredBeforeMount && <TimeTravel key={restoredAt} />
}

function TimeTravel() {
  // The empty list of dependencies ties the sound to mounting: one start for each restore, however
  // often the component renders.
  useEffect(() => {
    void SoundEffectsManager.playEffect(SOUNDS.TIME_TRAVEL)
  }, [])
  return (
    <Passing stays={2050} takes={500} style={styles.board} testID="time-travel">
      <VectorAnimation name="PHASE_TRANSITION_TIME_TRAVEL" style={styles.animation} />
    </Passing>
  )
}

/**
 * Covers the whole board and lies above its other layers, but lets touches through, so the game
 * can still be used beneath it.
 */
const styles = StyleSheet.create({
  board: {position: 'absolute', inset: 0, zIndex: 9999, justifyContent: 'center', pointerEvents: 'none'},
  animation: {width: '100%', height: '64%'},
})

export const timeTraveler: RoleViews = {
  controlItem: TimeTravelerControlBarItem,
  nightText: TimeTravelerNightControlView,
  everybody: {TimeTravelerOverlay},
}
