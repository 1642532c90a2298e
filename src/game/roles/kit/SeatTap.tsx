import {createContext, useContext, useLayoutEffect, useRef, type ReactNode} from 'react'
import {StyleSheet, View, type ViewStyle} from 'react-native'
import {useQuery} from '~/base/react'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {tapOnce} from '~/game/board/doubleTap'
import {leaveFocusToSeat} from '~/game/board/seatFocus'
import {SEAT_TAP} from '~/game/board/seatKeys'
import {mayKillAtNight} from '~/game/board/seats'
import {playerById} from '~/game/state/queries/people'
import {isNight} from '~/game/state/queries/status'
import {Touchable} from '~/ui/buttons/Touchable'
import {useTheme} from '~/ui/theme'

interface SeatTapProps {
  readonly playerId: string
  /** Without it nothing can be done here now: taps reach the seat below. */
  readonly onPress?: (() => unknown) | undefined
  readonly isSelected?: boolean | undefined
  /** The accessible name, with a place for the player: 'Protect {0}'. */
  readonly label?: string | undefined
  /** What was found out about the player. */
  readonly answer?: string | undefined
  /** For taps that play a sound of their own. */
  readonly noSound?: boolean | undefined
  readonly children?: ReactNode
}

/** What covers a seat's picture ends here, so that number and name can always be read. */
export const ABOVE_NAME = '18%'

export interface HalfSeatStyles {
  /** Opens the ring towards the other half, so that no line crosses the face. */
  readonly ring: ViewStyle
  /** In a narrow half, the pictures of a choice and of a possible target fill its width. */
  readonly mark?: ViewStyle
  readonly candidate?: ViewStyle
}
export const HalfSeat = createContext<HalfSeatStyles | undefined>(undefined)

/** A thin ring says that a seat can be tapped now, a strong one that it has been chosen. Votes use it, too. */
export function SeatRing({isSelected}: {readonly isSelected: boolean}) {
  const {look} = useTheme()
  const half = useContext(HalfSeat)
  return (
    <View style={[styles.ring, {borderColor: look.accent}, isSelected ? styles.chosen : styles.open, half?.ring]} />
  )
}

/** Covers a seat that a role can use now, or has used. */
export function SeatTap({playerId, onPress, isSelected = false, label, answer, noSound, children}: SeatTapProps) {
  const name = useQuery(playerById(playerId))?.getUsernameWithGridIndex() ?? ''
  const tap = useRef<View>(null)
  useLayoutEffect(() => {
    const control = tap.current
    return () => leaveFocusToSeat(control)
  }, [])
  // Elsewhere the strong ring is the own vote.
  const showsRing = useQuery(state => isSelected && isNight(state) && !mayKillAtNight(state))
  // A choice that is final stays a button until morning: as another element it would lose the focus.
  const isButton = useQuery(isNight) || !!onPress
  const finalLabel = answer === undefined ? name : labelled(name, answer)
  const action = isSelected ? strings.role_seat_take_back : (label ?? strings.role_seat_choose)
  // One element for both, so that the keyboard does not lose its place on the board when the choice is made.
  return (
    <Touchable
      ref={tap}
      noSound={noSound}
      style={[styles.seat, !onPress && styles.quiet]}
      onPress={onPress && (() => tapOnce(playerId, onPress))}
      testID={SEAT_TAP}
      tabIndex={onPress ? 0 : -1}
      role={isButton ? 'button' : undefined}
      accessibilityLabel={onPress ? strings.formatString(action, name) : isButton ? finalLabel : undefined}
    >
      {children}
      {(onPress || showsRing) && <SeatRing isSelected={isSelected} />}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  seat: {position: 'absolute', inset: 0},
  quiet: {pointerEvents: 'none'},
  ring: {position: 'absolute', inset: 0, borderRadius: 12, pointerEvents: 'none'},
  open: {borderWidth: 2, opacity: 0.5},
  chosen: {borderWidth: 3},
})
