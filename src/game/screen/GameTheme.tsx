import {useDeferredValue, type ReactNode} from 'react'
import {useQuery} from '~/base/react'
import {gameHasBegun, isNight} from '~/game/state/queries/status'
import {ThemeProvider, useTheme} from '~/ui/theme'

/** A night is dark in both themes; by day, and while people gather, the game follows the app. All that has a colour changes with it: that may take a few frames. */
export function GameTheme({children}: {readonly children: ReactNode}) {
  const night = useDeferredValue(useQuery(state => gameHasBegun(state) && isNight(state)))
  const {isDark} = useTheme()
  return <ThemeProvider isDark={isDark || night}>{children}</ThemeProvider>
}
