/** Features that are unlocked once for gems. Each comes with outfits. */
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {offerItems} from '~/base/offerItems'
import type {Query} from '~/base/store'
import {paragraphs, sentences} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {ownsAutoDoubleXp, ownsProfileCustomization, ownsTalismansPremium} from '~/inventory/state/inventory'
import * as ids from '~/shop/dialogIds'
import {hotSpotGrid, hotSpotsAtSides, type OfferKind} from '~/shop/offers/kind'
import {openInventory} from '~/shop/offers/openInventory'
import {format, standing} from '~/shop/offers/rows/helpers'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'

/**
 * Pairs of icon and text key. `as const` keeps the keys as literals, which `format` needs for its
 * `TextKey`; they also serve as React keys and so must differ.
 */
const PROFILE_FEATURES = [
  ['palette', 'profile_customization_info_2'],
  ['brush', 'profile_customization_info_3'],
  ['bars-filter', 'profile_customization_info_4'],
  ['text-size', 'profile_customization_info_5'],
  ['star', 'profile_customization_info_6'],
  ['user-plus', 'profile_customization_info_7'],
] as const

/**
 * Every text is given the number of extra avatar slots, so a text with a place for it needs no
 * case of its own in the loop.
 */
function ProfileFeatures() {
  return (
    <View style={styles.features}>
      {PROFILE_FEATURES.map(([icon, key]) => (
        <View key={key} style={styles.feature}>
          <ThemedIcon name={icon} size={20} accent />
          <ThemedText style={styles.text}>{format(key, config.avatarSlots.extraWithProfileCustomization)}</ThemedText>
        </View>
      ))}
      <ThemedText variant="small" secondary>
        {sentences(strings.profile_customization_info_8, strings.auto_double_xp_info_3)}
      </ThemedText>
    </View>
  )
}

/**
 * Uses one `type` both for the listed offer and for the gem order, so the two can't drift apart.
 * The offer leaves the list as soon as `isOwned` turns true. `row` can't replace the shared
 * fields, since its type has none of them.
 */
const feature = (
  type: string,
  isOwned: Query<boolean>,
  row: Pick<OfferKind, 'dialog' | 'picture' | 'title' | 'text' | 'hotSpots' | 'Footer'>,
): OfferKind => ({
  listed: standing({type}, isOwned),
  shelf: 'extras',
  gemOfferType: () => type,
  next: () => openInventory(),
  ...row,
})

/**
 * Puts each list of items into the shape of an item set, as `hotSpotGrid` gets it from the offers
 * of a series too.
 */
const doubleXpOutfits = [offerItems.doubleXpMale, offerItems.doubleXpWolf, offerItems.doubleXpFemale].map(
  avatarItemIds => ({avatarItemIds}),
)

/**
 * The argument of `feature`, not the key, is what gets listed and ordered, so each key is repeated
 * there and must match.
 */
export const premiumRows: Readonly<Record<string, OfferKind>> = {
  AUTO_DOUBLE_XP: feature('AUTO_DOUBLE_XP', ownsAutoDoubleXp, {
    dialog: {id: ids.MODAL_AUTO_DOUBLE_XP},
    picture: 'auto_double_xp_promotion',
    title: () => strings.auto_double_xp_title,
    // The third text goes before the second: the numbers in the keys are not the order on screen.
    text: () => paragraphs(strings.auto_double_xp_info_1, strings.auto_double_xp_info_3, strings.auto_double_xp_info_2),
    hotSpots: () => hotSpotGrid(doubleXpOutfits, 3),
  }),
  TALISMANS_PREMIUM: feature('TALISMANS_PREMIUM', ownsTalismansPremium, {
    dialog: {id: ids.MODAL_TALISMANS_PREMIUM},
    picture: 'talisman_premium_promotion',
    title: () => strings.talismans_premium_offer_title,
    // The last two texts also close the footer of the profile offer, so a change of wording shows
    // in both.
    text: () =>
      paragraphs(
        strings.talismans_premium_offer_text,
        strings.profile_customization_info_8,
        strings.auto_double_xp_info_3,
      ),
    hotSpots: () => hotSpotsAtSides(offerItems.talismansFemale, offerItems.talismansMale),
  }),
  PROFILE_CUSTOMIZATION: feature('PROFILE_CUSTOMIZATION', ownsProfileCustomization, {
    dialog: {id: ids.MODAL_PROFILE_CUSTOMIZATION},
    picture: 'profile_promotion',
    title: () => strings.profile_customization_title,
    // Only the introduction; the single features follow in the footer.
    text: () => strings.profile_customization_info_1,
    // Male first, whereas the talismans pass the female outfit first, so the order can't be copied
    // from row to row.
    hotSpots: () => hotSpotsAtSides(offerItems.profileMale, offerItems.profileFemale),
    Footer: ProfileFeatures,
  }),
}

/**
 * `flex: 1` gives the text the width left beside the icon, so that a long one wraps.
 */
const styles = StyleSheet.create({
  features: {gap: 10, marginTop: 14},
  feature: {flexDirection: 'row', alignItems: 'center', gap: 12},
  text: {flex: 1},
})
