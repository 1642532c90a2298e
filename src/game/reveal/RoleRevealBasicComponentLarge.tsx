/** Wide windows: card, wheel and words below each other, and beside them what else concerns this game. */
import {ScrollView, StyleSheet, useWindowDimensions, View} from 'react-native'
import {useQuery} from '~/base/react'
import {sameItems} from '~/base/store'
import {ownLevel} from '~/core/state/ownPlayer'
import {RoleWords} from '~/game/reveal/RevealPieces'
import {RoleFace} from '~/game/reveal/RoleFace'
import type {BasicLayoutProps} from '~/game/reveal/RoleRevealBasicContainer'
import {RoleRevealBasicWheel} from '~/game/reveal/RoleRevealBasicWheel'
import {shownSummary, summaries} from '~/game/reveal/summaries'

/**
 * Both the column's width and what the wheel has to do without, so the two cannot drift apart. A
 * window of 1400 leaves the wheel 1028.
 */
const COLUMN = 372
/** From the card's lower edge to the words. */
const BELOW_NAME = 128
/**
 * Card and words are placed by shares of the height: the card starts at 0.09 and is 0.4 high, so
 * its lower edge is at 0.49. At a height of 1000 that is 490, and the words begin at 618. A pace
 * of 0 becomes 0.2 for the card, while the wheel gets the 0 itself.
 */
export function RoleRevealBasicComponentLarge({
  role,
  secondsTillZero,
  pace,
  animationFinished,
  isRevealed,
}: BasicLayoutProps) {
  const {width, height} = useWindowDimensions()
  // Up to and including level 10, the column floats over the main part instead of standing beside
  // it, so the wheel gets the whole width.
  const isNew = useQuery(state => ownLevel(state) <= 10)
  const main = isNew ? width : width - COLUMN
  // `filter` makes a new array each time, so the query compares the items; by identity the list
  // would look changed whenever it is computed. A summary without `while` is always in.
  const shown = useQuery(state => summaries.filter(summary => !summary.while || summary.while(state)), sameItems)
  return (
    <View style={styles.row}>
      <View style={styles.main}>
        <View style={{marginTop: height * 0.09, alignItems: 'center'}}>
          <RoleFace role={role} size={height * 0.4} isRevealed={isRevealed} pace={pace || 0.2} />
        </View>
        <View style={styles.wheel}>
          <RoleRevealBasicWheel
            width={main}
            height={height}
            isLarge
            pace={pace}
            animationFinished={animationFinished}
            isRevealed={isRevealed}
          />
        </View>
        {isRevealed && (
          <RoleWords role={role} isLarge duration={2000} style={[styles.words, {top: height * 0.49 + BELOW_NAME}]} />
        )}
      </View>
      <ScrollView style={[styles.column, isNew && styles.above]} contentContainerStyle={styles.cards}>
        {shown.map((summary, key) =>
          shownSummary(summary, {animationFinished, isRevealed, seconds: secondsTillZero}, key),
        )}
      </ScrollView>
    </View>
  )
}
/**
 * `minWidth: 0` lets the main part become narrower than its content, which would otherwise push
 * the column out of the row.
 */
const styles = StyleSheet.create({
  row: {flex: 1, flexDirection: 'row'},
  main: {flex: 1, minWidth: 0},
  wheel: {flex: 1},
  words: {position: 'absolute', bottom: 24, left: '10%', right: '10%'},
  column: {flexGrow: 0, width: COLUMN},
  above: {position: 'absolute', top: 0, right: 0},
  cards: {paddingRight: 16, alignItems: 'flex-end'},
})
