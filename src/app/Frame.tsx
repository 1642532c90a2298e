import type {ReactNode} from 'react'
import {GestureHandlerRootView} from 'react-native-gesture-handler'
import {SafeAreaProvider} from 'react-native-safe-area-context'

/** What phones need around every screen. */
export const Frame = ({children}: {children: ReactNode}) => (
  <GestureHandlerRootView style={{flex: 1}}>
    <SafeAreaProvider>{children}</SafeAreaProvider>
  </GestureHandlerRootView>
)
