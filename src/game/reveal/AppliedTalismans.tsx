/*
 * Draws a heading and below it a sideways row, with a picture and a remaining count for each
 * applied talisman that the catalogue knows. The talismans, the catalogue, the game's settings and
 * the perk that spares talismans are read from the store, while the parent passes in how far the
 * reveal has come. `fateOf` turns these into the count and the animations of picture and label.
 * Nothing is kept here between renders, so a change in the store or in a flag is what moves the
 * display on.
 */
import {ScrollView, StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {amountText, listText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {allTalismans} from '~/core/state/catalogue'
import {KEY_APPLIED_TALISMANS} from '~/game/state/ownRole'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {fateOf, KEY_NO_TALISMAN_CONSUMED} from '~/game/reveal/talismans'
import {TalismanImage} from '~/inventory/components/TalismanImage'
import {Motion} from '~/ui/animation/Motion'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/** The talismans of this game, and how many of each are left after it. One that this version does not know is left out. */
export function AppliedTalismans({
  animationFinished,
  isRevealed,
}: {
  readonly animationFinished: boolean
  readonly isRevealed: boolean
}) {
  const themed = useStyles()
  const applied = useQuery(KEY_APPLIED_TALISMANS)
  const known = useQuery(allTalismans)
  const spares = useQuery(KEY_NO_TALISMAN_CONSUMED)
  // Settings that are not there yet count as not enabled. This decides the heading alone and goes
  // before the number of talismans; the row below depends only on whether any are applied.
  const isEnabled = useQuery(state => !!KEY_GAME_SETTINGS(state)?.talismansEnabled)
  return (
    <View style={styles.all}>
      <ThemedText variant="heading">
        {!isEnabled
          ? strings.talismans_not_enabled
          : applied.length
            ? strings.talismans_active
            : strings.talismans_no_active}
      </ThemedText>
      {applied.length > 0 && (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
          {applied.map((talisman, at) => {
            // Undefined for a type that the catalogue lacks, and the check below then drops the
            // entry. The index serves as key, so two talismans of one type do not clash.
            const item = known.find(({type}) => type === talisman.type)
            const {left, picture, label} = fateOf(talisman, {animationFinished, isRevealed, spares})
            return (
              item && (
                <View key={at} style={styles.one} accessibilityLabel={listText([item.name, amountText(left)])}>
                  <Motion name={picture} duration={1000}>
                    <TalismanImage talisman={item} strength={talisman.strength} inverted={talisman.inverted} />
                  </Motion>
                  <Motion name={label} duration={isRevealed ? 2000 : 1000} style={[styles.count, themed.count]}>
                    <ThemedText variant="caption">{amountText(left)}</ThemedText>
                  </Motion>
                </View>
              )
            )
          })}
        </ScrollView>
      )}
      {spares && (
        <ThemedText variant="small" secondary>
          {strings.card_perk_no_talisman_consumed}
        </ThemedText>
      )}
    </View>
  )
}
/**
 * The count hangs 3 over the corner of its 64 wide tile. The row's padding of 3 at the end and the
 * bottom makes room for that, as the scroll view would otherwise cut it off.
 */
const styles = StyleSheet.create({
  all: {gap: 10},
  row: {gap: 10, paddingEnd: 3, paddingBottom: 3},
  one: {width: 64, height: 64},
  count: {position: 'absolute', right: -3, bottom: -3, borderRadius: 9, paddingHorizontal: 6},
})
const useStyles = themedStyles(({look}) => ({count: {backgroundColor: look.raised}}))
