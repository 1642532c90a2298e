import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ownedAvatarItemIds} from '~/inventory/state/inventory'
import {setPreviewAndNavigateToInventory} from '~/inventory/operations/previews'
import {Mark, OwnedSticker, PreviewEye} from '~/shop/offers/pictureMarks'
import type {AvatarItemSet} from '~/shop/records/itemSets'
import {useIsLargeWindow} from '~/ui/layout/window'
import {PromotionImage} from '~/ui/pictures/PromotionImage'

/** The outfits of a series. An outfit counts as owned by its first item. */
export function OutfitRows({itemSets}: {itemSets: readonly AvatarItemSet[]}) {
  const dispatch = useDispatch()
  const ownedIds = useQuery(ownedAvatarItemIds)
  const width = useIsLargeWindow() && itemSets.length > 1 ? '49%' : '100%'
  return (
    <View style={styles.rows}>
      {itemSets.map(itemSet => {
        const {id, imageName, imagePrimaryColor, avatarItemIds = []} = itemSet
        return (
          <View key={id} style={[styles.row, {width}]}>
            <PromotionImage imageName={imageName} imagePrimaryColor={imagePrimaryColor} />
            <Mark corner="bottomLeft">{strings.formatString(strings.common_items_count, avatarItemIds.length)}</Mark>
            <PreviewEye onPress={() => dispatch(setPreviewAndNavigateToInventory({itemSet}))} />
            {ownedIds.has(avatarItemIds[0] ?? '') && <OwnedSticker />}
          </View>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  rows: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 10, marginTop: 14},
  row: {borderRadius: 14, overflow: 'hidden'},
})
