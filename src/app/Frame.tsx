import type {ReactNode} from 'react'
import {SafeAreaProvider} from 'react-native-safe-area-context'

/** What phones need around every screen. */
export const Frame = ({children}: {children: ReactNode}) => <SafeAreaProvider>{children}</SafeAreaProvider>
