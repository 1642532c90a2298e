/** Phones: the card in the upper half; in the lower one the wheel, then the role's words. On its side, the halves are left and right. */
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ownCardsAreDisabled} from '~/game/abilities/EquippedCard'
import {AppliedTalismans} from '~/game/reveal/AppliedTalismans'
import {StartsIn, RoleWords} from '~/game/reveal/RevealPieces'
import {RoleFace} from '~/game/reveal/RoleFace'
import type {BasicLayoutProps} from '~/game/reveal/RoleRevealBasicContainer'
import {RoleRevealBasicWheel} from '~/game/reveal/RoleRevealBasicWheel'
import {showsTalismans} from '~/game/reveal/state'
import {useShape} from '~/game/screen/layouts/shape'
import {Motion} from '~/ui/animation/Motion'
import {SafeAreaView} from '~/ui/layout/layout'
import {ThemedText} from '~/ui/Text'

/**
 * The height is checked first, so a low window gets 180 however wide it is. 390 by 844 gives 250,
 * 800 by 1100 gives 450. The bounds are strict: a height of exactly 570 gives 250, and so does
 * 700.
 */
function pictureSize({width, height}: {readonly width: number; readonly height: number}) {
  if (height < 570) return 180
  return height > 700 && width > 600 ? 450 : 250
}
/**
 * The talisman row and the role's words use the same half one after the other: the row stands
 * there until the reveal and fades out once the wheel has stopped, then the words replace it.
 */
export function RoleRevealBasicComponentSmall({
  role,
  secondsTillZero,
  pace,
  animationFinished,
  isRevealed,
}: BasicLayoutProps) {
  const {width, height} = useWindowDimensions()
  const shape = useShape()
  const hasTalismanRow = useQuery(showsTalismans)
  const cardsAreDisabled = useQuery(ownCardsAreDisabled)
  const isSideways = shape === 'sideways'
  // Both cases are short of height, so the card's half shrinks to `LESSER` and the words reach
  // closer to the lower edge.
  const isLow = isSideways || shape === 'smallPhone'
  // The share of the window caps the card. Sideways at 844 by 390 it is the smaller of 241.8 and
  // 270, so 241.8. Upright at 390 by 844 the 250 from `pictureSize` stays below 354; at 320 by 580
  // the cap wins with 243.6.
  const card = isSideways
    ? Math.min(height * 0.62, width * 0.32)
    : Math.min(pictureSize({width, height}), height * 0.42)
  // Sideways, the halves share the width as 0.7 to 1, so the wheel is told its own part: 844 /
  // 1.7, about 496. Upright it has the full width. The pace of 0 is replaced by 0.2 for the card
  // only.
  return (
    <SafeAreaView style={[styles.all, isSideways && styles.row]}>
      <View style={[styles.half, styles.picture, isLow ? styles.lesserHalf : styles.nearName]}>
        <RoleFace role={role} size={card} isRevealed={isRevealed} pace={pace || 0.2} />
      </View>
      <View style={[styles.half, isSideways && styles.clipped]}>
        <RoleRevealBasicWheel
          width={isSideways ? width / (1 + LESSER) : width}
          height={height}
          isLarge={false}
          pace={pace}
          animationFinished={animationFinished}
          isRevealed={isRevealed}
        />
        {(hasTalismanRow || cardsAreDisabled) && !isRevealed && (
          <Motion name={animationFinished ? 'fadeOut' : 'fadeIn'} duration={1000} style={styles.talismans}>
            {cardsAreDisabled && <ThemedText variant="heading">{strings.role_cards_not_enabled}</ThemedText>}
            {/* The row is gone before the role is revealed, so it shows what is used up as soon as the wheel stops. */}
            {hasTalismanRow && <AppliedTalismans animationFinished={animationFinished} isRevealed />}
          </Motion>
        )}
        {isRevealed && (
          <View style={[styles.details, isLow && styles.lowDetails]}>
            <RoleWords role={role} isLarge={shape === 'tablet'} duration={1000} style={styles.words} />
            <StartsIn seconds={secondsTillZero} pace={pace} />
          </View>
        )}
      </View>
    </SafeAreaView>
  )
}
/** Where room is short, the card's share beside one for the words. */
const LESSER = 0.7
/**
 * Has to come after `LESSER`, which is read here as soon as the module loads; the component above
 * reads it only when it renders. `details` starts at 104 to leave the wheel's upper part visible.
 * `clipped` keeps the wheel from running over the card beside it. In the style lists, `lesserHalf`
 * and `nearName` come after `half`, as they have to override its `flex`.
 */
const styles = StyleSheet.create({
  all: {flex: 1},
  row: {flexDirection: 'row'},
  lesserHalf: {flex: LESSER},
  clipped: {overflow: 'hidden'},
  half: {flex: 1, minHeight: 0},
  picture: {alignItems: 'center', justifyContent: 'center'},
  nearName: {flex: 0.85, justifyContent: 'flex-end'},
  details: {position: 'absolute', top: 104, right: 0, bottom: 32, left: 0, gap: 12},
  talismans: {position: 'absolute', bottom: 56, alignSelf: 'center', maxWidth: '94%'},
  lowDetails: {bottom: 12, gap: 6},
  words: {flex: 1, minHeight: 0, width: '100%', maxWidth: 560, alignSelf: 'center'},
})
