// @ts-ignore: the package ships no types
import {unstable_createElement} from 'react-native-web'
import type {ReactElement} from 'react'
import {I18nManager, type StyleProp} from 'react-native'

const options = {writingDirection: I18nManager.isRTL ? 'rtl' : 'ltr'}

/** An element of the page itself that takes React Native's styles: one node where the toolkit's part would need several. */
export const element = (tag: string, props: {style?: StyleProp<object>; [prop: string]: unknown}): ReactElement =>
  unstable_createElement(tag, props, options)
