/*
 * Draws the progress of a stage as a jar, with the current experience and the end value written
 * over the fill. The same two numbers give the height of the fill, the texts and the values for
 * screen readers, and nothing is stored here.
 */
import {View} from 'react-native'
import {numberText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {xpText} from '~/clans/quests/parts'
import {colors} from '~/ui/palette'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * The fill is positioned against the bottom edge and grows by its height alone. The hidden
 * overflow cuts it to the jar's rounded corners.
 */
const useStyles = themedStyles(({look, isDark}) => ({
  jar: {
    width: 80,
    height: 100,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderWidth: 3,
    borderRadius: 10,
    borderBottomLeftRadius: 24,
    borderBottomRightRadius: 24,
    borderColor: look.wellEdge,
    backgroundColor: look.card,
  },
  filled: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    backgroundColor: isDark ? colors.xpBarBlueDark : '#a9cdf5',
  },
  end: {fontSize: 11},
}))

/** The stage's experience, as a jar that fills from the bottom. */
export function XPBarQuest({currentXP, endXP}: {currentXP: number; endXP: number}) {
  const styles = useStyles()
  // An end of 0 gives an empty jar instead of a division by zero, and the cap keeps the fill
  // inside the jar. 750 of 1500 gives 50; 1800 of 1500 would be 120 and becomes 100, while the
  // text still shows 1800.
  const percent = endXP > 0 ? Math.min(100, (currentXP / endXP) * 100) : 0
  return (
    <View
      role="progressbar"
      accessibilityLabel={strings.clan_contributed_xp}
      aria-valuemin={0}
      aria-valuemax={endXP}
      aria-valuenow={currentXP}
      style={styles.jar}
    >
      <View style={[styles.filled, {height: `${percent}%`}]} />
      <ThemedText variant="heading">{numberText(currentXP)}</ThemedText>
      <ThemedText style={styles.end}>{`/ ${xpText(endXP)}`}</ThemedText>
    </View>
  )
}
