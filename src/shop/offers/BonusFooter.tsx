/*
 * Draws the footer of an outfit offer: its text and colour, the player's progress through the sets
 * and the prizes for collecting them. The series type picks both the look and the list of prizes
 * from tables. A tap on a prize runs previewPrize, which may first load an item set, then gathers
 * whatever the prize consists of and goes to the inventory to show it. As loading takes time, it
 * gives up if another preview was begun or the player has moved on.
 */
import {StyleSheet, View} from 'react-native'
import {latest, succeeds} from '~/base/answers'
import {rememberFront, showError} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import {lookUp} from '~/core/records/byId'
import {backgroundsById, emojisById, loadingScreensById} from '~/core/state/catalogue'
import {getSingleItemSetById, setPreviewAndNavigateToInventory} from '~/inventory/operations/previews'
import {ownedAvatarItemIds} from '~/inventory/state/inventory'
import {BonusPrize} from '~/shop/offers/BonusPrize'
import type {Offer} from '~/shop/offers/kind'
import type {OutfitSeries} from '~/shop/records/offerTypes'
import type {AvatarItemSet} from '~/shop/records/itemSets'
import {outfitsNeededFor, seriesPrizes, type Prize} from '~/shop/records/seriesPrizes'
import {ProgressBar} from '~/ui/indicators/Progress'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider} from '~/ui/theme'

/**
 * The text is a key rather than a string, so it is looked up when the footer is drawn.
 */
interface Look {
  readonly text: TextKey
  readonly color: string
}
/**
 * Used for a type that has no entry in LOOKS.
 */
const PLAIN: Look = {text: 'offer_bonus_for_all_outfits', color: '#302e3d'}
/**
 * Entries are optional, so a new series works without one, but a key outside OutfitSeries does not
 * compile. The footer sets these colours behind text of the dark theme, so they need to be dark.
 */
const LOOKS: {readonly [Series in OutfitSeries]?: Look} = {
  CAT_OUTFITS: {text: 'purchase_cat_outfits_offer_text_bonus', color: '#5d558f'},
  NIGHTMARE_OUTFITS: {text: 'purchase_nightmare_outfits_offer_text_bonus', color: '#5d558f'},
  LUV_OUTFITS: {text: 'purchase_luv_outfits_offer_text_bonus', color: '#3c55a8'},
  QEL5412SEASON2_OUTFITS: {text: 'purchase_qel5412season2_outfits_offer_text_bonus', color: '#42603a'},
  CORVELLE_OUTFITS: {text: 'purchase_corvelle_outfits_offer_text_bonus', color: '#651300'},
  VALENTINE_OUTFITS: {text: 'purchase_valentine_outfits_offer_text_bonus', color: '#a82a4a'},
  ORRISBLOOM_OUTFITS: {text: 'purchase_orrisbloom_outfits_offer_text_bonus', color: '#302e3d'},
  TAMSPRIG_OUTFITS: {text: 'purchase_tamsprig_outfits_offer_text_bonus', color: '#000000'},
  NINEFOLD_OUTFITS: {text: 'purchase_ninefold_outfits_offer_text_bonus', color: '#9c2c60'},
  FOREVERAFTER_OUTFITS: {text: 'purchase_foreverafter_outfits_offer_text_bonus', color: '#212121'},
}

/**
 * One for the whole module, so a tap in any footer outdates a preview that is still loading.
 */
const newestPreview = latest()
const previewPrize =
  (prize: Prize, series: string): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    // Remembered before the first await; later it would record the place to which the player has
    // already gone.
    const isStillInFront = dispatch(rememberFront)
    let {avatarItemIds} = prize
    // Shows one of the alternatives by chance: with three ids, a random 0.5 gives the index
    // floor(1.5) = 1, the second. Without areAlternatives the ids are shown together.
    if (avatarItemIds && prize.areAlternatives)
      avatarItemIds = [avatarItemIds[Math.floor(Math.random() * avatarItemIds.length)]!]
    let itemSet: AvatarItemSet | undefined
    // The set is handed out through the variable above, which stays undefined when loading fails.
    // A prize without a set id has nothing to wait for and takes the same path.
    const loading = succeeds(async () => {
      if (prize.itemSetId) itemSet = await dispatch(getSingleItemSetById(prize.itemSetId))
    })
    const isNewest = await newestPreview(loading, () => {})
    // The offer may have been closed meanwhile.
    if (!isNewest || !isStillInFront()) return
    // A loaded set takes the place of the prize's own ids, also of an alternative chosen above.
    if (itemSet) avatarItemIds = itemSet.avatarItemIds
    // Reached when the set could not be loaded or lists no items, and the prize has no ids of its
    // own to fall back on.
    if (prize.itemSetId && !avatarItemIds) {
      dispatch(showError(strings.offer_preview_failed))
      return
    }
    const background = lookUp(backgroundsById(getState()), prize.backgroundId)
    // The loading screen of the set goes before the one named by the prize.
    const loadingScreen = lookUp(loadingScreensById(getState()), itemSet?.loadingScreenId ?? prize.loadingScreenId)
    const emoji = lookUp(emojisById(getState()), prize.emojiId)
    // The catalogue may lack what is won.
    if (!avatarItemIds && !background && !loadingScreen && !emoji) return
    // The flags depend on what was found. A background without items resets the avatar, while a
    // background with items does not. A loading screen leads to its own section only if there is
    // no background to show.
    await dispatch(
      setPreviewAndNavigateToInventory({
        avatarItemIds,
        background,
        loadingScreen,
        emoji,
        resetAvatar: !!background && !avatarItemIds,
        navigateToLoadingScreens: !!loadingScreen && !background,
        clearOutfitBeforePreview: !!prize.itemSetId && series === 'FOREVERAFTER_OUTFITS',
      }),
    )
  }

/** What collecting a series brings, and how far the player has come. */
export function BonusFooter({offer: {type, itemSets = []}}: {offer: Offer}) {
  const dispatch = useDispatch()
  const ownedIds = useQuery(ownedAvatarItemIds)
  // A set counts as owned by its first item alone: with the sets [a, b], [c] and [d], a player who
  // has a and d gets 2, even without b.
  const ownedCount = itemSets.filter(({avatarItemIds}) => ownedIds.has(avatarItemIds?.[0] ?? '')).length
  const seriesLook = LOOKS[type as OutfitSeries] ?? PLAIN
  // A type without prizes gives an empty row.
  const prizes = seriesPrizes[type as OutfitSeries] ?? []
  // Serves both as the label of the bar and as the small text below it. Neither is drawn for an
  // offer without sets, where the bar would end at 0.
  const progress = strings.formatString(strings.offer_bonus_progress, ownedCount, itemSets.length)
  return (
    <ThemeProvider isDark>
      <View style={[styles.footer, {backgroundColor: seriesLook.color}]}>
        <View style={styles.texts}>
          <ThemedText variant="heading">{strings.common_bonus_rewards}</ThemedText>
          <ThemedText>{strings[seriesLook.text]}</ThemedText>
          {itemSets.length > 0 && <ProgressBar value={ownedCount} end={itemSets.length} label={progress} />}
          {itemSets.length > 0 && <ThemedText variant="small">{progress}</ThemedText>}
        </View>
        <View style={styles.prizes}>
          {prizes.map((prize, index) => (
            <BonusPrize
              key={index}
              prize={prize}
              outfitsNeeded={outfitsNeededFor(index, prizes.length, itemSets.length)}
              onPreview={() => dispatch(previewPrize(prize, type))}
            />
          ))}
        </View>
      </View>
    </ThemeProvider>
  )
}

/**
 * The hidden overflow cuts whatever the footer holds to its rounded corners.
 */
const styles = StyleSheet.create({
  footer: {marginTop: 10, borderRadius: 14, overflow: 'hidden'},
  texts: {gap: 6, padding: 14},
  prizes: {flexDirection: 'row', justifyContent: 'center', gap: 8, paddingHorizontal: 10, paddingBottom: 12},
})
