import {useEffect} from 'react'
import {ActivityIndicator, StyleSheet, View} from 'react-native'
import type {RewardPreview} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Query, RootState} from '~/base/store'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {RewardPicture} from '~/core/components/RewardPicture'
import {ownedAvatarItemIds, ownedBackgroundIds, ownedEmojiIds, ownedLoadingScreenIds} from '~/inventory/state/inventory'
import {OwnedSticker} from '~/shop/offers/pictureMarks'
import {loadAllOffers} from '~/shop/randomSets/operations'
import type {Prize} from '~/shop/records/seriesPrizes'
import {allOffers} from '~/shop/state/releasedSets'
import {useBusy} from '~/ui/buttons/busy'
import {Touchable} from '~/ui/buttons/Touchable'
import {Icon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {PromotionImage} from '~/ui/pictures/PromotionImage'
import {ThemedText} from '~/ui/Text'
import {gradient} from '~/ui/webStyle'

const outfitById = (id: string | undefined) => (state: RootState) =>
  allOffers(state)?.find(itemSet => itemSet.id === id)

/** A prize may name what an earlier one has brought, for its preview: only its main part counts here. */
const ownsPrize =
  ({itemSetId, avatarItemIds, emojiId, backgroundId, loadingScreenId = ''}: Prize): Query<boolean> =>
  state => {
    // An outfit's items are looked up among the loaded offers. Until it is found there, the list
    // is empty rather than undefined, so the checks for the other kinds of prize are not reached
    // by mistake.
    const itemIds = itemSetId ? (outfitById(itemSetId)(state)?.avatarItemIds ?? []) : avatarItemIds
    // The length check matters because `every` is true for an empty list: without it, an outfit
    // that is not loaded yet would count as owned. With three items of which two are owned, the
    // answer is false.
    if (itemIds) return itemIds.length > 0 && itemIds.every(id => ownedAvatarItemIds(state).has(id))
    if (emojiId) return ownedEmojiIds(state).has(emojiId)
    if (backgroundId) return ownedBackgroundIds(state).has(backgroundId)
    return ownedLoadingScreenIds(state).has(loadingScreenId)
  }

/**
 * Asks in the same order as ownsPrize, so a prize that names several things is drawn as the one
 * whose ownership is checked. An itemSetId is not looked at here, so PrizePicture has to deal with
 * outfits before it calls this.
 */
function rewardsOf({avatarItemIds, emojiId, backgroundId, loadingScreenId}: Prize): RewardPreview[] {
  if (avatarItemIds) return avatarItemIds.map(avatarItemId => ({type: 'AVATAR_ITEM', avatarItemId}))
  if (emojiId) return [{type: 'EMOJI', emojiId}]
  return [backgroundId ? {type: 'BACKGROUND', backgroundId} : {type: 'LOADING_SCREEN', loadingScreenId}]
}

/** A wrapped outfit stands in until the outfits are loaded. */
function OutfitPicture({itemSetId}: {itemSetId: string}) {
  const dispatch = useDispatch()
  const outfit = useQuery(outfitById(itemSetId))
  // `void` drops what dispatch returns, since React would take an effect's return value for its
  // cleanup function.
  useEffect(() => void dispatch(loadAllOffers()), [dispatch])
  // Also covers an outfit that is loaded but has no picture name.
  if (!outfit?.imageName) return <Picture name="avatar_item_set" style={styles.single} />
  return <PromotionImage imageName={outfit.imageName} imagePrimaryColor={outfit.imagePrimaryColor} aspectRatio={1} />
}

function PrizePicture({prize, isHidden}: {prize: Prize; isHidden: boolean}) {
  if (isHidden) return <Picture name="present1" alt={strings.reward_surprise} style={styles.single} />
  if (prize.itemSetId) return <OutfitPicture itemSetId={prize.itemSetId} />
  const rewards = rewardsOf(prize)
  // One reward takes 84% of the window's width. Two take 48% each, 96% together, and so fit side
  // by side.
  return rewards.map((reward, index) => (
    <RewardPicture key={index} reward={reward} size={96} style={rewards.length > 1 ? styles.paired : styles.single} />
  ))
}

interface BonusPrizeProps {
  prize: Prize
  /**
   * At zero or below, the condition is left out of both the caption and the accessibility label.
   */
  outfitsNeeded: number
  onPreview: () => unknown
}

export function BonusPrize({prize, outfitsNeeded, onPreview}: BonusPrizeProps) {
  const isOwned = useQuery(ownsPrize(prize))
  const [isLoading, preview] = useBusy(onPreview)
  const needs = strings.formatString(strings.offer_bonus_needs, outfitsNeeded)
  // Being secret is enough to block pressing and to change the label; owning the prize only
  // unwraps its picture.
  const action = prize.isSecret ? strings.reward_surprise : strings.common_preview
  return (
    <Touchable
      disabled={prize.isSecret}
      onPress={preview}
      accessibilityLabel={outfitsNeeded > 0 ? labelled(needs, action) : action}
      style={styles.prize}
    >
      <View style={styles.window}>
        <PrizePicture prize={prize} isHidden={!!prize.isSecret && !isOwned} />
        {isOwned && <OwnedSticker isSmall />}
      </View>
      <View style={styles.caption}>
        {outfitsNeeded > 0 && <ThemedText style={styles.needs}>{needs}</ThemedText>}
        {isLoading && <ActivityIndicator size={13} color="white" />}
        {!isLoading && !prize.isSecret && <Icon name="eye" size={13} color="white" />}
      </View>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  prize: {flex: 1, maxWidth: 170, borderRadius: 12, overflow: 'hidden', backgroundColor: 'rgba(12, 13, 36, 0.78)'},
  window: {
    width: '100%',
    aspectRatio: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#cfe6f2',
    ...gradient('#9fd3ec', '#fff6e0'),
  },
  single: {width: '84%', height: '84%'},
  paired: {width: '48%', height: '84%'},
  caption: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4, minHeight: 28},
  needs: {flexShrink: 1, fontSize: 12, fontWeight: '800'},
})
