/** A seat of the first steps, drawn like those of a game. */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {Motion} from '~/ui/animation/Motion'
import {inReadingDirection} from '~/ui/layout/direction'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import {painted} from '~/ui/webStyle'

/**
 * `as const` keeps the single numbers, so that Seat becomes 0 | 1 | 2 | 3. Each is also an index
 * into NAMES and the end of a picture's name: another seat needs a name and a picture for day and
 * night.
 */
export const SEATS = [0, 1, 2, 3] as const
export type Seat = (typeof SEATS)[number]
export const WEREWOLF: Seat = 0
const NAMES = ['Rurik', 'Mirela', 'Quill', 'Dagny']
/**
 * Seats count from 0 in code and from 1 on the screen: seatName(2) is '3 Quill'.
 */
export const seatName = (seat: Seat) => `${seat + 1} ${NAMES[seat]}`

interface TutorialSeatProps {
  readonly seat: Seat
  readonly isNight?: boolean
  readonly isDead?: boolean
  /** Has been dead for a while: the gravestone simply stands there. */
  readonly isBuried?: boolean
  readonly isChosen?: boolean
  /** Marks that lie on the seat. */
  readonly children?: ReactNode
}
/**
 * A dead seat changes in two steps that overlap: the figure leaves between 500 and 1100 ms, the
 * gravestone falls between 900 and 1400 ms. A buried one has no figure at all, and its gravestone
 * gets no animation name. The marks come after the role and so lie above it, and the frame of a
 * chosen seat is drawn last, over everything.
 */
export function TutorialSeat({seat, isNight, isDead, isBuried, isChosen, children}: TutorialSeatProps) {
  const themed = useStyles()
  // Gives names such as first_steps_night_2; without isNight it is day.
  const figure = <Picture name={`first_steps_${isNight ? 'night' : 'day'}_${seat}`} style={styles.whole} />
  const isWerewolf = seat === WEREWOLF
  return (
    <View style={[styles.seat, themed.seat]}>
      <View style={[styles.place, isDead || isBuried ? backings.dead : isNight ? backings.night : backings.day]}>
        {!isBuried && (
          <Motion name={isDead ? 'fadeOutDown' : undefined} duration={600} delay={500} style={styles.figure}>
            {figure}
          </Motion>
        )}
        {(isDead || isBuried) && (
          <Motion name={isDead ? 'fadeInDownBig' : undefined} duration={500} delay={900} style={styles.grave}>
            <Picture name="gravestone_sticker" style={styles.whole} />
          </Motion>
        )}
        <Motion name="popIn" delay={isWerewolf ? 500 : 0} style={[styles.role, isWerewolf && styles.werewolf]}>
          <Picture name={isWerewolf ? 'icon_werewolf_filled' : 'icon_villager_filled'} style={styles.whole} />
        </Motion>
        {children}
      </View>
      <ThemedText variant="caption" style={[styles.name, inReadingDirection]}>
        {seatName(seat)}
      </ThemedText>
      {isChosen && <View style={[styles.frame, themed.frame]} />}
    </View>
  )
}

/**
 * The flat colour equals the gradient's outer one, so the seat keeps a fitting ground even where
 * no gradient is painted.
 */
const halo = (centre: string, edge: string) => [
  {backgroundColor: edge},
  painted(`radial-gradient(circle at 50% 55%, ${centre}, ${edge} 85%)`),
]
/**
 * Made once, not on each render. A dead seat takes its own backing by night as well as by day.
 */
const backings = {day: halo('#f1f8ee', '#c4e0dc'), night: halo('#8f95dc', '#414795'), dead: halo('#cfd0d6', '#8e909d')}
const styles = StyleSheet.create({
  seat: {flex: 1, borderRadius: 16, overflow: 'hidden'},
  place: {flex: 1, minHeight: 0, alignItems: 'center', justifyContent: 'flex-end', overflow: 'hidden'},
  whole: {width: '100%', height: '100%'},
  figure: {height: '104%', aspectRatio: 300 / 336},
  grave: {position: 'absolute', top: '22%', left: '10%', width: '80%', height: '78%'},
  role: {position: 'absolute', right: 4, bottom: 4, width: '22%', aspectRatio: 1},
  werewolf: {width: '38%'},
  name: {textAlign: 'center', fontSize: 14.5, paddingVertical: 5},
  frame: {position: 'absolute', inset: 0, borderRadius: 16, borderWidth: 4},
})
/**
 * Only colours that depend on the theme are here; the measures stay in styles.
 */
const useStyles = themedStyles(({look}) => ({
  seat: {backgroundColor: look.card, boxShadow: `0px 4px 0px ${look.cardEdge}`},
  frame: {borderColor: look.danger},
}))
