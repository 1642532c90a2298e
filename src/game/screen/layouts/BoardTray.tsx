/*
 * A themed panel around whatever it is given, with its size and place left to the caller.
 */
import type {ReactNode} from 'react'
import {View, type StyleProp, type ViewStyle} from 'react-native'
import {themedStyles} from '~/ui/theme'
import {webStyle} from '~/ui/webStyle'

interface BoardTrayProps {
  readonly style?: StyleProp<ViewStyle>
  readonly children: ReactNode
}
/** Lies between the village and the seats, so that no scenery shines through their gaps. */
export function BoardTray({style, children}: BoardTrayProps) {
  const styles = useStyles()
  // The caller's style comes last and wins: a `paddingBottom` of 15 replaces the tray's 0.
  return <View style={[styles.tray, style]}>{children}</View>
}

/**
 * The least sizes of 0 let the tray shrink below its content in a flex layout. Ground and edge
 * take 900 ms to change, as the name strips on the seats do.
 */
const useStyles = themedStyles(({look}) => ({
  tray: {
    minWidth: 0,
    minHeight: 0,
    padding: 12,
    paddingBottom: 0,
    marginBottom: 4,
    borderRadius: 22,
    backgroundColor: look.page,
    boxShadow: `0px 4px 0px ${look.cardEdge}`,
    ...webStyle({transitionProperty: 'background-color, box-shadow', transitionDuration: '900ms'}),
  },
}))
