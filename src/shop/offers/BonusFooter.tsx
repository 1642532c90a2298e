import {StyleSheet, View} from 'react-native'
import {modalActionCreators} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import {RewardPicture} from '~/core/components/RewardPicture'
import {lookUp} from '~/core/records/byId'
import {catalogueSelectors} from '~/core/state/catalogue'
import {getSingleItemSetById, setPreviewAndNavigateToInventory} from '~/inventory/operations/previews'
import {inventorySelectors} from '~/inventory/state/inventory'
import {PlatformServices} from '~/platform/current'
import type {Offer} from '~/shop/offers/kind'
import {PreviewEye} from '~/shop/offers/pictureMarks'
import type {OutfitSeries} from '~/shop/records/offerTypes'
import {seriesPrizes, type Prize} from '~/shop/records/seriesPrizes'
import {ProgressBar} from '~/ui/indicators/Progress'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider} from '~/ui/theme'

interface Look {
  readonly text: TextKey
  readonly color: string
  /** Followed by the number of outfits owned. */
  readonly pictures?: string
  /** As the last picture's name has it. */
  readonly last?: string
}
const look = (text: TextKey, color: string, pictures?: string, last?: string): Look => ({text, color, pictures, last})
const PLAIN = look('offer_bonus_for_all_outfits', '#302e3d')

// prettier-ignore
const LOOKS: {readonly [Series in OutfitSeries]?: Look} = {
  CAT_OUTFITS: look('purchase_cat_outfits_offer_text_bonus', '#5d558f', 'cat_outfits_bonus_items', '12'),
  NIGHTMARE_OUTFITS: look('purchase_nightmare_outfits_offer_text_bonus', '#5d558f', 'nightmare_outfits_bonus_items', '11'),
  LUV_OUTFITS: look('purchase_luv_outfits_offer_text_bonus', '#3c55a8', 'luv_outfits_bonus_items', '11'),
  QEL5412SEASON2_OUTFITS: look('purchase_qel5412season2_outfits_offer_text_bonus', '#42603a', 'qel5412season2_bonus_items', '06'),
  CORVELLE_OUTFITS: look('purchase_corvelle_outfits_offer_text_bonus', '#651300', 'corvelle_outfits_bonus_items', '11'),
  VALENTINE_OUTFITS: look('purchase_valentine_outfits_offer_text_bonus', '#a82a4a', 'valentine_outfits_bonus_items', '6'),
  ORRISBLOOM_OUTFITS: look('purchase_orrisbloom_outfits_offer_text_bonus', '#302e3d', 'orrisbloom_outfits_bonus_items', '06'),
  TAMSPRIG_OUTFITS: look('purchase_tamsprig_outfits_offer_text_bonus', '#000000', 'tamsprig_outfits_bonus_items', '7'),
  NINEFOLD_OUTFITS: look('purchase_ninefold_outfits_offer_text_bonus', '#9c2c60', 'ninefold_outfits_bonus_items', '6'),
  FOREVERAFTER_OUTFITS: look('purchase_foreverafter_outfits_offer_text_bonus', '#212121', 'foreverafter_outfits_bonus_items', '6'),
}

function pictureFor({pictures, last = ''}: Look, ownedCount: number) {
  const number = String(Math.min(ownedCount, Number(last))).padStart(last.length, '0')
  return pictures ? PlatformServices.createImageSource(`${pictures}_${number}`, 'png') : undefined
}

const previewPrize =
  (prize: Prize, series: string): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    let {avatarItemIds} = prize
    if (avatarItemIds && prize.areAlternatives)
      avatarItemIds = [avatarItemIds[Math.floor(Math.random() * avatarItemIds.length)]!]
    if (prize.itemSetId) avatarItemIds = (await dispatch(getSingleItemSetById(prize.itemSetId)))?.avatarItemIds
    if (prize.itemSetId && !avatarItemIds) {
      dispatch(modalActionCreators.showAlert({title: strings.common_error, msg: strings.offer_preview_failed}))
      return
    }
    const background = lookUp(catalogueSelectors.backgrounds(getState()), prize.backgroundId)
    const loadingScreen = lookUp(catalogueSelectors.loadingScreens(getState()), prize.loadingScreenId)
    await dispatch(
      setPreviewAndNavigateToInventory({
        avatarItemIds,
        background,
        loadingScreen,
        emoji: lookUp(catalogueSelectors.emojis(getState()), prize.emojiId),
        resetAvatar: !!background && !avatarItemIds,
        navigateToLoadingScreens: !!loadingScreen && !background,
        clearOutfitBeforePreview: !!prize.itemSetId && series === 'FOREVERAFTER_OUTFITS',
      }),
    )
  }

/** What collecting a series brings, and how far the player has come. */
export function BonusFooter({offer: {type, itemSets = []}}: {offer: Offer}) {
  const dispatch = useDispatch()
  const ownedIds = useQuery(inventorySelectors.inventoryAvatarItemsIdsAsSet)
  const ownedCount = itemSets.filter(({avatarItemIds}) => ownedIds.has(avatarItemIds?.[0] ?? '')).length
  const seriesLook = LOOKS[type as OutfitSeries] ?? PLAIN
  const picture = pictureFor(seriesLook, ownedCount)
  const progress = strings.formatString(strings.offer_bonus_progress, ownedCount, itemSets.length)
  return (
    <ThemeProvider isDark>
      <View style={[styles.footer, {backgroundColor: seriesLook.color}]}>
        <View style={styles.texts}>
          <ThemedText variant="heading">{strings.common_bonus_rewards}</ThemedText>
          <ThemedText>{strings[seriesLook.text]}</ThemedText>
          <ProgressBar value={ownedCount} end={itemSets.length} label={progress} />
          <ThemedText variant="small">{progress}</ThemedText>
        </View>
        <View style={[styles.prizes, picture ? styles.pictured : styles.plain]}>
          {picture && <Picture source={picture} resizeMode="cover" style={styles.picture} />}
          {seriesPrizes[type as OutfitSeries]?.map((prize, index) => (
            <View key={index} style={styles.prize}>
              {!picture && (
                <RewardPicture reward={{type: 'AVATAR_ITEM', avatarItemId: prize.avatarItemIds?.[0]}} size={110} />
              )}
              {!prize.isSecret && (
                <View style={styles.eye}>
                  <PreviewEye onPress={() => dispatch(previewPrize(prize, type))} />
                </View>
              )}
            </View>
          ))}
        </View>
      </View>
    </ThemeProvider>
  )
}

const styles = StyleSheet.create({
  footer: {marginTop: 10, borderRadius: 14, overflow: 'hidden'},
  texts: {gap: 6, padding: 14},
  prizes: {flexDirection: 'row'},
  pictured: {width: '100%', aspectRatio: 80 / 43},
  plain: {backgroundColor: 'rgba(255, 255, 255, 0.14)', paddingTop: 10},
  picture: {position: 'absolute', top: 0, left: 0, width: '100%', height: '100%'},
  prize: {flex: 1, alignItems: 'center', justifyContent: 'flex-end'},
  eye: {width: 58, height: 58},
})
