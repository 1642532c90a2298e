import type {ReactNode} from 'react'
import {useQuery} from '~/base/react'
import {isNight} from '~/game/state/queries/status'
import {ThemeProvider, useTheme} from '~/ui/theme'

/** A night is dark in both themes; by day the game follows the app. */
export function GameTheme({children}: {readonly children: ReactNode}) {
  const night = useQuery(isNight), {isDark} = useTheme()
  return <ThemeProvider isDark={isDark || night}>{children}</ThemeProvider>
}
