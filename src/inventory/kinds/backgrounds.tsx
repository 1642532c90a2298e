/** The places behind the avatar. */
import {StyleSheet} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {BackgroundImagePreview} from '~/core/components/BackgroundImagePreview'
import type {Background} from '~/core/records/scenery'
import {AvatarPreview} from '~/inventory/components/AvatarPreview'
import {ownershipMarks, type ItemKind, type Marks} from '~/inventory/kinds/kind'
import {setChangedBackground} from '~/inventory/operations/outfit'
import {handleShop, showLimitedOffer} from '~/inventory/operations/shopRoutes'
import {offlineBackgrounds, offlineKey} from '~/inventory/records/offlineImages'
import {backgroundName} from '~/inventory/state/itemNames'
import {
  KEY_AUTOPLAY_BACKGROUNDS,
  KEY_BACKGROUND_SHOW_AVATAR,
  KEY_PREVIEW_MODE,
  setPreviewBackground,
} from '~/inventory/state/dressing'
import {ownedBackgroundIds} from '~/inventory/state/inventory'
import {newIdsAsSet, visibleBackgroundsAsArray} from '~/inventory/state/lists'
import {activeBackground} from '~/inventory/state/outfit'
import {limitedOfferOf} from '~/inventory/state/sources'
import {featureFlag} from '~/settings/featureFlags/state'

/** It ships with the app, and stands behind players who have chosen none. */
const isVillage = ({imageLargeDay}: Background) => offlineBackgrounds.has(offlineKey(imageLargeDay?.fileName ?? ''))

/**
 * The picture reads the autoplay setting itself, as `Marks` has no field for it. A background that
 * is not owned is drawn slightly faded.
 */
function BackgroundPicture({item, marks}: {item: Background; marks: Marks}) {
  const autoplay = useQuery(KEY_AUTOPLAY_BACKGROUNDS)
  return (
    <BackgroundImagePreview
      background={item}
      autoplayBackground={autoplay}
      style={[StyleSheet.absoluteFill, !marks.playerOwnsItem && styles.notOwned]}
    />
  )
}

/**
 * Uses the same query as `showsAvatar` in the row below. The two have to agree, or saved outfits
 * would be offered beside a preview that shows no avatar.
 */
function BackgroundPreview() {
  return useQuery(KEY_BACKGROUND_SHOW_AVATAR) ? <AvatarPreview /> : null
}

export const backgrounds: ItemKind<Background> = {
  title: () => strings.inventory_backgrounds,
  isOffered: featureFlag('avatarBackgroundsEnabled'),
  canBeTriedOn: true,
  items: visibleBackgroundsAsArray,
  keyOf: ({id}) => id,
  label: (background, state) => backgroundName(background)(state),
  marks: background => state => {
    const {id} = background
    // May be undefined when no background has been chosen. The selection then falls to the
    // background that `isVillage` recognizes, so the list still shows what stands behind the
    // avatar.
    const active = activeBackground(state)
    const isOwned = ownedBackgroundIds(state).has(id)
    // An owned background is never marked as limited, even while its offer runs.
    const isLimited = !isOwned && !!limitedOfferOf(state, 'backgrounds', id)
    const ownership = ownershipMarks(background, isOwned)
    // `ownership` has to be spread first, because `showBuyButton` below overrides the one it
    // brings. A lacking background outside the battle pass starts with true, and with a running
    // offer it ends as false and only the hourglass stays. One from the battle pass keeps its info
    // button beside the hourglass.
    return {
      ...ownership,
      // The hourglass leads to the offer.
      showBuyButton: ownership.showBuyButton && !isLimited,
      isSelected: active ? active.id === id : isVillage(background),
      isNew: newIdsAsSet('newBackgroundIds')(state).has(id),
      isLimited,
    }
  },
  Picture: BackgroundPicture,
  fillsCell: true,
  // Preview mode is asked before ownership, so any background can be tried, and it goes to
  // `setPreviewBackground` and not into the player's changes. Outside preview mode an owned one
  // becomes the changed background and a lacking one leads to the shop.
  tap: background => (dispatch, getState) => {
    if (KEY_PREVIEW_MODE(getState())) dispatch(setPreviewBackground(background))
    else if (ownedBackgroundIds(getState()).has(background.id)) dispatch(setChangedBackground(background))
    else dispatch(handleShop('backgrounds', background.id))
  },
  showOffer: ({id}) => showLimitedOffer('backgrounds', id),
  Preview: BackgroundPreview,
  showsAvatar: KEY_BACKGROUND_SHOW_AVATAR,
  tools: ['previewMode', 'avatarOnBackground', 'autoplay'],
}

const styles = StyleSheet.create({notOwned: {opacity: 0.8}})
