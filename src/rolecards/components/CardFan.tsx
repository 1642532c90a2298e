/*
 * Lays out up to three card previews as a hand over a tile background and a round glow, each
 * flipping in a little after the one before. Window size picks one shared card width, and a single
 * helper builds every place, so the places differ only in their style and delay. Cards are drawn
 * left, middle, right, though the list names the middle one first.
 */
import {StyleSheet, View} from 'react-native'
import {RoleCardPreview} from '~/rolecards/components/RoleCardPreview'
import type {OwnedRoleCard} from '~/rolecards/records/card'
import {Motion} from '~/ui/animation/Motion'
import {useIsLowWindow, useIsNarrowWindow} from '~/ui/layout/window'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {painted} from '~/ui/webStyle'

/** A dialog's header: up to three cards, the first in the middle and the others at its left and right. */
export function CardFan({cards: [middle, left, right]}: {cards: readonly OwnedRoleCard[]}) {
  const isNarrow = useIsNarrowWindow()
  const isLow = useIsLowWindow()
  const width = isNarrow || isLow ? 84 : 108
  // The index sets the turn-in order, not the position: the middle starts at 0 ms, the left at 150
  // and the right at 300. A missing card draws nothing, so a list of two shows the middle and the
  // left. The key joins index and id, so a new card in a place mounts afresh.
  const place = (card: OwnedRoleCard | undefined, index: number, style: object) =>
    card && (
      <View key={`${index} ${card.id}`} style={style}>
        <Motion name="flipInY" delay={index * 150} duration={600}>
          <RoleCardPreview roleCard={card} width={width} hideEquippedBanner />
        </Motion>
      </View>
    )
  return (
    <View style={styles.fan}>
      <BackgroundTile />
      <View style={styles.glow} />
      {place(left, 1, styles.left)}
      {place(middle, 0, styles.middle)}
      {place(right, 2, styles.right)}
    </View>
  )
}

const styles = StyleSheet.create({
  fan: {flexDirection: 'row', justifyContent: 'center', paddingTop: 22, paddingBottom: 34},
  glow: {position: 'absolute', inset: 0, ...painted('radial-gradient(circle closest-side, #ffd98a77, #ffd98a00)')},
  left: {marginRight: -8, transform: [{translateY: 12}, {rotate: '-14deg'}]},
  middle: {zIndex: 1},
  right: {marginLeft: -8, transform: [{translateY: 12}, {rotate: '14deg'}]},
})
