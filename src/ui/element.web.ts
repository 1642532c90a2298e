// @ts-ignore: the package ships no types
import {unstable_createElement} from 'react-native-web'
import type {ReactElement} from 'react'
import type {StyleProp} from 'react-native'

/** An element of the page itself that takes React Native's styles: one node where the toolkit's part would need several. */
export const element = unstable_createElement as (
  tag: string,
  props: {style?: StyleProp<object>; [prop: string]: unknown},
) => ReactElement
