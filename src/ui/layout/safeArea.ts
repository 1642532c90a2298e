import {useContext} from 'react'
import {SafeAreaInsetsContext} from 'react-native-safe-area-context'

const NONE = {top: 0, right: 0, bottom: 0, left: 0}
type Insets = typeof NONE
/** What notches and system bars cover on each side. */
export const useInsets = (): Insets => useContext(SafeAreaInsetsContext) ?? NONE
