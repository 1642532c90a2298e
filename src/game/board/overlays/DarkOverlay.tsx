import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {seats} from '~/game/board/seats'
import {isDay} from '~/game/state/queries/status'
import {setting} from '~/settings/state'

/** The dead and empty places recede, and in the dark theme everything is a little dimmer. In hundredths. */
export const darkness =
  (index: number): Query<number> =>
  state => {
    const isDark = setting('darkMode')(state)
    const recedes = setting('showDeadOverlay')(state) && !seats[index]!.isPlayerAlive(state)
    const [day, night] = isDark ? (recedes ? [30, 50] : [15, 25]) : recedes ? [15, 25] : [0, 0]
    return isDay(state) ? day! : night!
  }
/** Over the place, under the figure. */
export function DarkOverlay({index}: {readonly index: number}) {
  const opacity = useQuery(darkness(index)) / 100
  return <View style={[styles.seat, {opacity}]} testID={`dark-${index}`} />
}
const styles = StyleSheet.create({
  seat: {position: 'absolute', inset: 0, borderRadius: 12, backgroundColor: 'black', pointerEvents: 'none'},
})
