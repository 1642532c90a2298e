/*
 * Shows one outfit layer by filling the shared item cell: the item's store image, or the word for
 * none when there is no item or no image, with the category picture in the corner. Whether the
 * item is present and owned decides both the fading and whether the tap handler is passed on.
 */
import {StyleSheet} from 'react-native'
import {strings} from '~/base/texts/strings'
import {AvatarItemImage} from '~/inventory/components/AvatarItemImage'
import {InventoryItemCell} from '~/inventory/components/InventoryItemCell'
import {AvatarItemType, type AvatarItem} from '~/inventory/records/avatarItem'
import type {ImageSource} from '~/platform/services'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

interface ItemCellProps {
  /** Absent for an empty layer. */
  avatarItem: AvatarItem | undefined
  playerOwnsItem: boolean
  selected: boolean
  categoryImage: ImageSource
  onPress: () => void
  /**
   * Width of the whole cell; the category picture takes a fifth of it, so 20 in a cell of 100.
   */
  size: number
  disabled?: boolean
}

/** One layer of an outfit, with the picture of its category. What the player does not own takes no taps. */
export function ItemCell({
  avatarItem,
  playerOwnsItem,
  selected,
  categoryImage,
  onPress,
  size,
  disabled,
}: ItemCellProps) {
  const {look} = useTheme()
  // An empty layer is not missing: it keeps full opacity and stays tappable unless disabled.
  const isMissing = !!avatarItem && !playerOwnsItem
  return (
    <InventoryItemCell
      rarity={avatarItem?.rarity}
      isSelected={selected}
      itemWidthOverwrite={size}
      accessibilityLabel={avatarItem ? AvatarItemType.typeToString(avatarItem.type ?? '') : strings.inventory_none}
      handleClick={disabled || isMissing ? undefined : onPress}
      containerInner={[styles.inner, isMissing && styles.missing]}
    >
      {avatarItem?.storeImage ? (
        <AvatarItemImage imageInfo={avatarItem.storeImage} style={styles.item} />
      ) : (
        <ThemedText>{strings.inventory_none}</ThemedText>
      )}
      <Picture source={categoryImage} size={size / 5} tint={look.text} style={styles.category} />
    </InventoryItemCell>
  )
}

const styles = StyleSheet.create({
  inner: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  missing: {opacity: 0.3},
  item: {width: '80%', height: '80%'},
  category: {position: 'absolute', top: 4, left: 4},
})
