/*
 * Lays the sets of an offer out as cells placed by percentages over a tiled background. Every spot
 * brings its own place, while the shape of the whole grid is derived from the first one. Children
 * are drawn last and so lie on top of the cells.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {avatarItemsById} from '~/core/state/catalogue'
import {ownedAvatarItemIds} from '~/inventory/state/inventory'
import {spotPlace, type HotSpot} from '~/shop/offers/kind'
import {OwnedSticker} from '~/shop/offers/pictureMarks'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {Picture} from '~/ui/pictures/Picture'
import {promotionSource} from '~/ui/pictures/PromotionImage'

/** Every set of an offer at its hot spot: an outfit as its picture, a single item as itself. Children lie over it. */
export function OfferGrid({hotSpots, children}: {hotSpots: readonly HotSpot[]; children?: ReactNode}) {
  const items = useQuery(avatarItemsById)
  const ownedIds = useQuery(ownedAvatarItemIds)
  // The first spot's size stands for all. At 25% width and 50% height there are 4 columns and 2
  // rows, which gives an aspect ratio of 4 / 2 * 1.15 = 2.3. Without spots it counts as one cell,
  // with a ratio of 1.15.
  const rowCount = 100 / (hotSpots[0]?.height ?? 100)
  const columnCount = 100 / (hotSpots[0]?.width ?? 100)
  return (
    <View style={{width: '100%', aspectRatio: (columnCount / rowCount) * 1.15}}>
      <BackgroundTile backgroundColor="#32205f" />
      {hotSpots.map((spot, index) => {
        const {imageName, avatarItemIds: [firstId = ''] = []} = spot.itemSet
        return (
          <View key={index} style={[styles.place, spotPlace(spot)]}>
            <View style={styles.cell}>
              <Picture
                source={imageName ? promotionSource(imageName, {}) : items?.get(firstId)?.storeImage?.imageSrc}
                resizeMode={imageName ? 'cover' : 'contain'}
                style={[styles.picture, !!imageName && styles.figure]}
              />
              {ownedIds.has(firstId) && <OwnedSticker isSmall />}
            </View>
          </View>
        )
      })}
      {children}
    </View>
  )
}

/**
 * In a square cell of 100, `figure` is 135 high and moved up by 29, so the cell cuts off 29 at the
 * top and 6 at the bottom.
 */
const styles = StyleSheet.create({
  place: {position: 'absolute', padding: 4},
  cell: {flex: 1, borderRadius: 12, overflow: 'hidden', backgroundColor: '#fff6e0'},
  /** Only the figure in the middle of an outfit's picture. */
  figure: {height: '135%', marginTop: '-29%'},
  picture: {width: '100%', height: '100%'},
})
