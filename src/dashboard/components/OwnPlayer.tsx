/*
 * Reads the player's record and profile icon from the store and draws them as one strip that can
 * be tapped. The bar's length comes from the level's row in LEVELS together with the experience
 * still missing. The window's width decides the icon's size, the gaps and whether name and level
 * share a line. It keeps no state of its own, and a tap only dispatches an operation.
 */
import {View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {LEVELS} from '~/core/records/levels'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {handleClickCareerProfile} from '~/dashboard/operations/ownProfile'
import {activeProfileIconInfo} from '~/inventory/state/outfit'
import {Touchable} from '~/ui/buttons/Touchable'
import {useIsNarrowWindow} from '~/ui/layout/window'
import {ProfileIconImage} from '~/ui/pictures/ProfileIcon'
import {ProgressBar} from '~/ui/indicators/Progress'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

const useStyles = themedStyles(({isDark}) => ({
  player: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 9,
    padding: 5,
    paddingRight: 16,
    borderRadius: 30,
    backgroundColor: isDark ? 'rgba(16, 18, 48, 0.62)' : 'rgba(255, 250, 240, 0.9)',
    flexShrink: 1,
  },
  narrow: {gap: 6, paddingRight: 10},
  facts: {flexShrink: 1, width: 140, gap: 2},
  line: {flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: 6},
  name: {fontWeight: '800', fontSize: 14.5, lineHeight: 18, flexShrink: 1},
  level: {fontWeight: '800', fontSize: 12, lineHeight: 16},
  bar: {height: 5},
  next: {fontSize: 11, lineHeight: 13, fontWeight: '700'},
  longNext: {fontSize: 10, letterSpacing: -0.2},
}))

/** A longer line has smaller type to fit. */
const MOST_LETTERS = 22

/** On phones: who plays, the level, and how far it is to the next one. */
export function OwnPlayer() {
  const dispatch = useDispatch()
  const styles = useStyles()
  const player = useQuery(KEY_PLAYER)
  const profileIconInfo = useQuery(activeProfileIconInfo)
  const isNarrow = useIsNarrowWindow()
  // The hooks stand above this return because React needs the same hooks in the same order on each
  // render, with or without a player.
  if (!player) return null
  const {username, level = 1, xpUntilNextLevel = 0} = player
  // Level 1 is at index 0, so level 5 reads LEVELS[4], and a level past the table takes its last
  // row. With 300 in the row and 120 left, the bar stands at 180 of 300. With 450 left, Math.max
  // makes it 0 of 450, where the row alone would give -150.
  const needed = Math.max((LEVELS[level - 1] ?? LEVELS.at(-1)!).xp!, xpUntilNextLevel)
  // Kept in a variable because its length also picks the type size: 22 letters keep the normal
  // one, 23 get the smaller.
  const toNextLevel = strings.formatString(strings.level_xp_left, xpUntilNextLevel, level + 1)
  return (
    <Touchable
      testID="own-profile"
      onPress={() => dispatch(handleClickCareerProfile())}
      style={[styles.player, isNarrow && styles.narrow]}
    >
      <ProfileIconImage profileIconInfo={profileIconInfo} size={isNarrow ? 36 : 42} />
      <View style={styles.facts}>
        <View style={!isNarrow && styles.line}>
          <ThemedText numberOfLines={1} style={styles.name}>
            {username}
          </ThemedText>
          <ThemedText accent style={styles.level}>
            {strings.formatString(strings.level_label, level)}
          </ThemedText>
        </View>
        <ProgressBar value={needed - xpUntilNextLevel} end={needed} style={styles.bar} />
        <ThemedText
          secondary
          numberOfLines={1}
          style={[styles.next, (isNarrow || toNextLevel.length > MOST_LETTERS) && styles.longNext]}
        >
          {toNextLevel}
        </ThemedText>
      </View>
    </Touchable>
  )
}
