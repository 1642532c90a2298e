/** The seat pieces of an `inquest`. */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {not} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {allOf} from '~/game/roles/kit/gates'
import {ExplainedIcon} from '~/game/roles/kit/SeatIcon'
import type {Inquest} from '~/game/roles/kit/inquest'
import {SeatBadge} from '~/game/roles/kit/SeatBadge'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {KEY_PHASE_ACTION_TIME_IS_OVER} from '~/game/state/phase'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {isNight} from '~/game/state/queries/status'
import type {PictureName} from '~assets/out/pictures'

interface InquestProps {
  readonly inquest: Inquest
  readonly playerId: string
}

/** The bodies that can be examined, and tonight's. One that would tell little news is dimmed. */
export function InquestSeat(props: InquestProps & {readonly image: PictureName; readonly title: string}) {
  const {playerId, image, title} = props
  const {examine, isSelected, sameDeathCausePlayerId} = props.inquest
  // The selection counts at night only. By day a body that is still selected goes on to the target
  // below.
  const isExamined = useQuery(allOf(isNight, isSelected(playerId)))
  // The query yields a player's id, of which only the presence matters here.
  const isDimmed = useQuery(state => !!sameDeathCausePlayerId(playerId)(state))
  // Comes before the dimming, so the body examined tonight keeps its badge at full strength.
  if (isExamined) return <SeatBadge image={image} title={title} />
  const target = <SeatTargets ability={examine} playerId={playerId} image={image} label={strings.role_seat_examine} />
  // Dimming is advice, not a lock: the wrapper lets touches through to the target, which stays in
  // use at half opacity.
  return isDimmed ? <View style={styles.dimmed}>{target}</View> : target
}

interface IconLook {
  readonly imgSrc: PictureName
  readonly hintTitle: string
  readonly hintMsg: string
}
interface InquestIconProps extends InquestProps {
  readonly checked: IconLook
  readonly uncheckable: IconLook
  readonly hintId: string
}

/**
 * Shared by both icons: they go by day, after the player's own death and once the time to act is
 * over.
 */
const showsIcons = allOf(isNight, selfIsAlive, not(KEY_PHASE_ACTION_TIME_IS_OVER))

/** Says why a body cannot be examined tonight. */
export function InquestIcon(props: InquestIconProps) {
  const {playerId, checked, uncheckable, hintId} = props
  const isChecked = useQuery(allOf(showsIcons, props.inquest.previouslyChecked(playerId)))
  const isUncheckable = useQuery(allOf(showsIcons, props.inquest.uncheckable(playerId)))
  if (!isChecked && !isUncheckable) return null
  // Where both reasons hold, the earlier check is the one explained, so a seat gets one icon at
  // most.
  return <ExplainedIcon {...(isChecked ? checked : uncheckable)} gameGridHintId={hintId} alwaysClickable />
}

const styles = StyleSheet.create({
  dimmed: {position: 'absolute', inset: 0, opacity: 0.5, pointerEvents: 'box-none'},
})
