/*
 * Picks the village picture by season, theme and window shape, and fades winter in over summer if
 * the season changes to it while the scene is on screen.
 */
import {useState} from 'react'
import {StyleSheet} from 'react-native'
import {useQuery} from '~/base/react'
import {KEY_IS_WINTER} from '~/core/state/season'
import {Motion} from '~/ui/animation/Motion'
import {Backdrop} from '~/ui/pictures/Backdrop'
import {useIsLargeWindow, useIsLowWindow} from '~/ui/layout/window'
import {fill} from '~/ui/styleConstants'
import {useTheme} from '~/ui/theme'

/**
 * Each pair holds the usual picture first and the wide one second, the order on which
 * villagePicture's index relies.
 */
const VILLAGE = {
  summer: {
    day: ['brindlemoor_large_day', 'brindlemoor_large_day_wide'],
    night: ['brindlemoor_large_night', 'brindlemoor_large_night_wide'],
  },
  winter: {
    day: ['brindlemoor_winter_day', 'brindlemoor_winter_day_wide'],
    night: ['brindlemoor_winter_night', 'brindlemoor_winter_night_wide'],
  },
} as const

export const villagePicture = (isWinter: boolean, time: 'day' | 'night', isWide: boolean) =>
  VILLAGE[isWinter ? 'winter' : 'summer'][time][isWide ? 1 : 0]

/** The village in the running festival's season, by day or by night. Fills its parent, behind what follows. */
export function Scenery() {
  const {isDark} = useTheme()
  const isLow = useIsLowWindow()
  // The hook stands left of the ||, so it runs on every render; on the right it could be skipped,
  // which React forbids.
  const isWide = useIsLargeWindow() || isLow
  const isWinter = useQuery(KEY_IS_WINTER)
  // State keeps the value of the first render. A scene that began in winter shows winter at once,
  // while one that learns of it later keeps summer beneath the 1.2 second fade.
  const [beganInWinter] = useState(isWinter)
  const time = isDark ? 'night' : 'day'
  const winter = <Backdrop name={villagePicture(true, time, isWide)} />
  if (isWinter && beganInWinter) return winter
  return (
    <>
      <Backdrop name={villagePicture(false, time, isWide)} />
      {isWinter && (
        <Motion name="fadeIn" duration={1200} style={styles.fill}>
          {winter}
        </Motion>
      )}
    </>
  )
}

const styles = StyleSheet.create({fill: {...fill, pointerEvents: 'none'}})
