/** The pictures that show while the app loads. */
import {StyleSheet} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import type {LoadingScreen} from '~/core/records/scenery'
import {LoadingScreenImageLarge} from '~/inventory/components/LoadingScreenImage'
import {ownershipMarks, type ItemKind, type Marks} from '~/inventory/kinds/kind'
import {handleShop} from '~/inventory/operations/shopRoutes'
import {loadingScreenName} from '~/inventory/state/itemNames'
import {KEY_PREVIEW_MODE, setChangedLoadingScreen, setPreviewLoadingScreen} from '~/inventory/state/dressing'
import {ownedLoadingScreenIds} from '~/inventory/state/inventory'
import {visibleLoadingScreensAsArray} from '~/inventory/state/lists'
import {activeLoadingScreen} from '~/inventory/state/outfit'
import {Picture} from '~/ui/pictures/Picture'

/**
 * The wide picture is used when the record has one, and the ordinary one otherwise; with neither,
 * the source is undefined. A screen that the player does not own is drawn at 0.8 opacity.
 */
const LoadingScreenPicture = ({item, marks}: {item: LoadingScreen; marks: Marks}) => (
  <Picture
    source={(item.imageStoreWide ?? item.imageStore)?.imageSrc}
    resizeMode="cover"
    style={[styles.picture, !marks.playerOwnsItem && styles.notOwned]}
  />
)

/**
 * Reads the same `activeLoadingScreen` that `marks` compares ids with, so the large picture and
 * the selected cell agree.
 */
function LoadingScreenPreview() {
  return <LoadingScreenImageLarge loadingScreen={useQuery(activeLoadingScreen)} style={StyleSheet.absoluteFill} />
}

export const loadingScreens: ItemKind<LoadingScreen> = {
  title: () => strings.inventory_loading_screens,
  canBeTriedOn: true,
  items: visibleLoadingScreensAsArray,
  keyOf: ({id}) => id,
  label: (screen, state) => loadingScreenName(screen)(state),
  // `isSelected` comes after the spread, so it would win over a mark of the same name from
  // `ownershipMarks`.
  marks: screen => state => ({
    ...ownershipMarks(screen, ownedLoadingScreenIds(state).has(screen.id)),
    isSelected: activeLoadingScreen(state).id === screen.id,
  }),
  Picture: LoadingScreenPicture,
  fillsCell: true,
  // The order of the checks matters. In preview mode a screen is only tried on, owned or not, so
  // ownership is not asked. Outside it, an owned screen becomes the changed one, and one that is
  // not owned leads to the shop.
  tap: screen => (dispatch, getState) => {
    if (KEY_PREVIEW_MODE(getState())) dispatch(setPreviewLoadingScreen(screen))
    else if (ownedLoadingScreenIds(getState()).has(screen.id)) dispatch(setChangedLoadingScreen(screen))
    else dispatch(handleShop('loadingScreens', screen.id))
  },
  Preview: LoadingScreenPreview,
  tools: ['previewMode', 'shuffleLoadingScreens', 'wholeLoadingScreen'],
}

const styles = StyleSheet.create({picture: {width: '100%', height: '100%'}, notOwned: {opacity: 0.8}})
