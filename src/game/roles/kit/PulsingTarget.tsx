import {useContext} from 'react'
import {StyleSheet, View} from 'react-native'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {ABOVE_NAME, HalfSeat, SeatTap} from '~/game/roles/kit/SeatTap'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import type {PictureName} from '~assets/out/pictures'
import {SOUNDS, type Sound} from '~assets/out/sounds'

interface PulsingTargetProps {
  readonly playerId: string
  readonly playerIsSelectable: boolean
  readonly playerIsSelected?: boolean
  /** The role's choice is open: a tap chooses. */
  readonly selectionActive: boolean
  /** The chosen player stays marked when the choice is closed. */
  readonly showSelected?: boolean
  readonly onPress: () => unknown
  readonly imgSrc: PictureName
  /** Only the chosen player shows the picture. */
  readonly invisibleSelection?: boolean
  readonly soundEffect?: Sound
  /** In points; seats are large in wide windows. */
  readonly maxWidth?: number
  readonly label?: string
}
/** The targets of an ability that is opened with a button: they pulse until one is chosen. */
export function PulsingTarget(props: PulsingTargetProps) {
  const {
    playerId,
    playerIsSelectable,
    playerIsSelected = false,
    selectionActive,
    showSelected = false,
    onPress,
    imgSrc,
    invisibleSelection = false,
    soundEffect,
    maxWidth = 76,
    label,
  } = props
  const half = useContext(HalfSeat)
  if (!(playerIsSelectable && selectionActive) && !(playerIsSelected && showSelected)) return null
  const tap = () => {
    onPress()
    void SoundEffectsManager.playEffect((playerIsSelected ? undefined : soundEffect) ?? SOUNDS.TAP)
  }
  return (
    <SeatTap
      playerId={playerId}
      isSelected={playerIsSelected}
      label={label}
      onPress={selectionActive ? tap : undefined}
    >
      {(playerIsSelected || !invisibleSelection) && (
        <View style={styles.middle}>
          <Motion
            key={String(playerIsSelected)}
            {...(playerIsSelected ? popIn : waiting)}
            style={[playerIsSelected ? styles.chosen : styles.candidate, half?.candidate, {maxWidth}]}
          >
            <Picture name={imgSrc} style={styles.picture} />
          </Motion>
        </View>
      )}
    </SeatTap>
  )
}
const popIn = {name: 'popIn', duration: 1000} as const
const waiting = {name: 'pulse', duration: 3000, repeat: Infinity} as const

const styles = StyleSheet.create({
  middle: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: ABOVE_NAME,
    left: 0,
    alignItems: 'center',
    justifyContent: 'flex-end',
    pointerEvents: 'none',
  },
  // Small enough to leave the face free: it is on nearly every seat at once.
  candidate: {width: '42%', height: '40%'},
  chosen: {width: '56%', height: '56%'},
  picture: {width: '100%', height: '100%'},
})
