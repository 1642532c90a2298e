import {StyleSheet, View} from 'react-native'
import type {ImageSource} from '~/platform/services'
import {colors} from '~/ui/palette'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/** Wood, then bronze, silver and gold for three levels each. */
const METALS = ['#c9a678', '#e09a5c', '#c6cfdd', '#f5c243']

/** A role's picture in a ring of the level's metal. Levels count from 0 and are shown from 1. */
export function AchievementLevelIcon({level, imgSrc}: {level: number; imgSrc: ImageSource}) {
  const metal = METALS[Math.ceil(level / 3)] ?? METALS.at(-1)
  return (
    <View style={[styles.ring, {backgroundColor: metal}]}>
      <Picture source={imgSrc} size={44} />
      <View style={[styles.plate, {backgroundColor: metal}]}>
        <ThemedText style={styles.level}>{level + 1}</ThemedText>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  ring: {width: 50, height: 50, marginBottom: 4, borderRadius: 25, alignItems: 'center', justifyContent: 'center'},
  plate: {position: 'absolute', bottom: -4, end: -3, minWidth: 20, borderRadius: 10, alignItems: 'center'},
  level: {fontSize: 12, lineHeight: 20, fontWeight: '800', color: colors.textDark},
})
