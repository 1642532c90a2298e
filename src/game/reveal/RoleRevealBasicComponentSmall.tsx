/** Phones: the card in the upper half; in the lower one the wheel, then the role's words. */
import {StyleSheet, View} from 'react-native'
import {StartsIn, RoleWords} from '~/game/reveal/RevealPieces'
import {RoleFace} from '~/game/reveal/RoleFace'
import type {BasicLayoutProps} from '~/game/reveal/RoleRevealBasicContainer'
import {RoleRevealBasicWheel} from '~/game/reveal/RoleRevealBasicWheel'
import {device} from '~/platform/current'
import {SafeAreaView} from '~/ui/layout/layout'

export function pictureSize({width, height}: {readonly width: number; readonly height: number}) {
  if (height < 570) return 180
  return height > 700 && width > 600 ? 450 : 250
}
export function RoleRevealBasicComponentSmall({
  role,
  secondsTillZero,
  pace,
  animationFinished,
  isRevealed,
}: BasicLayoutProps) {
  const {width, height} = device.windowSize()
  return (
    <SafeAreaView style={styles.all}>
      <View style={[styles.half, styles.picture]}>
        <RoleFace
          role={role}
          size={Math.min(pictureSize({width, height}), height * 0.42)}
          isRevealed={isRevealed}
          pace={pace || 0.2}
        />
      </View>
      <View style={styles.half}>
        <RoleRevealBasicWheel
          width={width}
          height={height}
          isLarge={false}
          pace={pace}
          animationFinished={animationFinished}
          isRevealed={isRevealed}
        />
        {isRevealed && (
          <View style={styles.details}>
            <RoleWords role={role} duration={1000} style={styles.words} />
            <StartsIn seconds={secondsTillZero} pace={pace} />
          </View>
        )}
      </View>
    </SafeAreaView>
  )
}
const styles = StyleSheet.create({
  all: {flex: 1},
  half: {flex: 1, minHeight: 0},
  picture: {alignItems: 'center', justifyContent: 'center'},
  details: {position: 'absolute', top: 120, bottom: 32, width: '100%', maxWidth: 560, alignSelf: 'center', gap: 12},
  words: {flex: 1, minHeight: 0},
})
