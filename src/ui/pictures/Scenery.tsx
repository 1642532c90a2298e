import {Backdrop} from '~/ui/pictures/Backdrop'
import {useIsLargeWindow, useIsLowWindow} from '~/ui/layout/window'
import {useTheme} from '~/ui/theme'

/** The village, by day or by night. Fills its parent, behind what follows. */
export function Scenery() {
  const {isDark} = useTheme()
  const isLow = useIsLowWindow()
  const wide = useIsLargeWindow() || isLow
  const name = isDark
    ? wide
      ? 'brindlemoor_large_night_wide'
      : 'brindlemoor_large_night'
    : wide
      ? 'brindlemoor_large_day_wide'
      : 'brindlemoor_large_day'
  return <Backdrop name={name} />
}
