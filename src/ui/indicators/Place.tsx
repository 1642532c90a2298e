import {StyleSheet, View} from 'react-native'
import {colors} from '~/ui/palette'
import {ThemedText} from '~/ui/Text'

/** Nothing from the fourth place on. */
export const medalColor = (place: number) => [colors.gold, colors.silver, colors.bronze][place - 1]

/** A place in a ranking, from 1; the first three stand on medals. */
export function Place({place}: {readonly place: number}) {
  const medal = medalColor(place)
  return (
    <View style={[styles.place, {backgroundColor: medal}]}>
      <ThemedText variant="heading" secondary style={!!medal && styles.onMedal}>
        {place}
      </ThemedText>
    </View>
  )
}

const styles = StyleSheet.create({
  place: {minWidth: 32, height: 32, borderRadius: 16, alignItems: 'center', justifyContent: 'center'},
  onMedal: {color: colors.onMedal},
})
