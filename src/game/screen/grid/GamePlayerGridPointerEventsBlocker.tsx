import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {boardIsClosed} from '~/game/screen/state'

/** Lies over the whole board while the own player can do nothing there: asleep, in jail. */
export const GamePlayerGridPointerEventsBlocker = () =>
  useQuery(boardIsClosed) && <View style={styles.board} testID="board-closed" />
const styles = StyleSheet.create({board: {position: 'absolute', inset: 0, zIndex: 9999}})
