import type {ReactNode} from 'react'
import {I18nManager, View, type ViewProps} from 'react-native'

/** Views take their direction from the nearest one that names it, not from the page. */
const rightToLeft = {dir: 'rtl', style: {flex: 1}} as ViewProps

export const Frame = ({children}: {children: ReactNode}) =>
  I18nManager.isRTL ? <View {...rightToLeft}>{children}</View> : children
