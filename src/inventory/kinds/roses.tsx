/** Roses to give away, and the looks that they can have. */
import {StyleSheet} from 'react-native'
import {useQuery} from '~/base/react'
import {select} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {RosePackage, type RoseSkin} from '~/core/records/roses'
import {allRosePackages} from '~/core/state/catalogue'
import {InventoryPreviewCard, PreviewCardText, usePreviewPictureSize} from '~/inventory/components/InventoryPreviewCard'
import type {ItemKind} from '~/inventory/kinds/kind'
import {handleClaimItem, ownedCount} from '~/inventory/operations/claiming'
import {toggleRoseSkin} from '~/inventory/operations/roseSkins'
import {equippedRoseSkin} from '~/inventory/state/inventory'
import {roseSkinName} from '~/inventory/state/itemNames'
import {newIdsAsSet, ownedRoseSkinIds, visibleRoseSkinsAsArray} from '~/inventory/state/lists'
import {Picture} from '~/ui/pictures/Picture'

type Rose = RosePackage | RoseSkin

/**
 * A package is drawn in the equipped skin, so changing the skin redraws the packages too. A skin
 * shows its own picture, whether equipped or not.
 */
function RosePicture({item}: {item: Rose}) {
  const skin = useQuery(equippedRoseSkin)
  return (
    <Picture
      source={item instanceof RosePackage ? skin.getImageSourceForRosePackage(item) : item.imageSourceSingle}
      style={styles.picture}
    />
  )
}

/**
 * Shows the equipped skin, so toggling a skin in the list can be seen here.
 */
function RosePreview() {
  const skin = useQuery(equippedRoseSkin)
  const size = usePreviewPictureSize()
  return (
    <InventoryPreviewCard>
      <Picture source={skin.imageSourceServer} size={size} />
      <PreviewCardText title={strings.common_roses} text={strings.inventory_roses_description} />
    </InventoryPreviewCard>
  )
}

/**
 * The list holds the packages first and then the skins, of which only owned ones are kept. Both
 * types share one list, so the members below tell them apart with `instanceof RosePackage`.
 */
export const roses: ItemKind<Rose> = {
  title: () => strings.common_roses,
  items: select([allRosePackages, visibleRoseSkinsAsArray, ownedRoseSkinIds], (packages, skins, owned) => [
    ...packages,
    ...skins.filter(({id}) => owned.has(id)),
  ]),
  // The prefix keeps keys apart when a package and a skin have the same id: an id of 7 gives
  // "package 7" and "skin 7".
  keyOf: item => `${item instanceof RosePackage ? 'package' : 'skin'} ${item.id}`,
  label: (item, state) =>
    item instanceof RosePackage ? (item.name ?? strings.common_roses) : roseSkinName(item)(state),
  // A count of 0 becomes undefined, so a package that is not owned carries no count. Skins have no
  // price here because only owned ones are listed.
  marks: item => state =>
    item instanceof RosePackage
      ? {rarity: item.rarity, count: ownedCount(state, item) || undefined, silverPrice: item.costInSilver}
      : {
          rarity: item.rarity,
          equipped: equippedRoseSkin(state).id === item.id,
          isNew: newIdsAsSet('newRoseSkinIds')(state).has(item.id),
        },
  Picture: RosePicture,
  // Tapping a package starts a claim, while tapping a skin switches it on or off.
  tap: item => (item instanceof RosePackage ? handleClaimItem(item) : toggleRoseSkin(item)),
  Preview: RosePreview,
}

const styles = StyleSheet.create({picture: {width: '100%', height: '100%'}})
