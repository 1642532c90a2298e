import {StyleSheet, View, type ViewStyle} from 'react-native'
import type {ReactNode} from 'react'
import {ABOVE_NAME} from '~/game/roles/kit/SeatTap'
import {SeatWord} from '~/game/roles/kit/SeatWord'
import {useTheme} from '~/ui/theme'

/** Covers a seat's picture, not its name. */
export const overPicture: ViewStyle = {
  position: 'absolute',
  top: 0,
  right: 0,
  bottom: ABOVE_NAME,
  left: 0,
  pointerEvents: 'none',
}

/** A picture and a word in place of a player's face, for a moment. */
export function SeatPanel({children, word}: {readonly children: ReactNode; readonly word: string}) {
  const {look} = useTheme()
  return (
    <View style={[styles.panel, {backgroundColor: look.card}]}>
      <View style={styles.picture}>{children}</View>
      <SeatWord text={word} />
    </View>
  )
}
const styles = StyleSheet.create({
  panel: {flex: 1, alignItems: 'center', justifyContent: 'center', borderTopLeftRadius: 12, borderTopRightRadius: 12},
  picture: {width: '60%', height: '56%'},
})
