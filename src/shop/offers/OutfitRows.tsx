/*
 * Lists the item sets of a series as pictures, two abreast in a large window. Each picture
 * compares its set with the player's inventory to choose its mark and sticker, and its eye button
 * dispatches the preview of that set.
 */
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ownedAvatarItemIds} from '~/inventory/state/inventory'
import {setPreviewAndNavigateToInventory} from '~/inventory/operations/previews'
import {useOwnedPart} from '~/shop/offers/OfferContents'
import {Mark, OwnedSticker, PreviewEye} from '~/shop/offers/pictureMarks'
import type {AvatarItemSet} from '~/shop/records/itemSets'
import {useIsLargeWindow} from '~/ui/layout/window'
import {PromotionImage} from '~/ui/pictures/PromotionImage'

/** It counts as owned by its first item. */
function Outfit({itemSet, width}: {itemSet: AvatarItemSet; width: '49%' | '100%'}) {
  const dispatch = useDispatch()
  const {imageName, imagePrimaryColor, avatarItemIds = []} = itemSet
  const isOwned = useQuery(state => ownedAvatarItemIds(state).has(avatarItemIds[0] ?? ''))
  // Shown in the mark only while the outfit doesn't count as owned. Otherwise, or when there is no
  // such part to tell, the mark gives the number of items.
  const ownedPart = useOwnedPart(avatarItemIds)
  return (
    <View style={[styles.row, {width}]}>
      <PromotionImage imageName={imageName} imagePrimaryColor={imagePrimaryColor} />
      <Mark corner="bottomLeft">
        {(isOwned ? undefined : ownedPart) ?? strings.formatString(strings.common_items_count, avatarItemIds.length)}
      </Mark>
      <PreviewEye onPress={() => dispatch(setPreviewAndNavigateToInventory({itemSet}))} />
      {isOwned && <OwnedSticker />}
    </View>
  )
}

/** The outfits of a series. */
export function OutfitRows({itemSets}: {itemSets: readonly AvatarItemSet[]}) {
  // The hook stands before `&&` so that it runs on each render, whatever the number of sets. Two
  // widths of 49% leave 2% between the columns, which `space-between` turns into the gap; a single
  // set takes the full width.
  const width = useIsLargeWindow() && itemSets.length > 1 ? '49%' : '100%'
  return (
    <View style={styles.rows}>
      {itemSets.map(itemSet => (
        <Outfit key={itemSet.id} itemSet={itemSet} width={width} />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  rows: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 10, marginTop: 14},
  row: {borderRadius: 14, overflow: 'hidden'},
})
