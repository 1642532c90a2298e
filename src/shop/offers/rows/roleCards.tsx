/** A role card with vouchers, talismans and an outfit, for money. */
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {useQuery} from '~/base/react'
import {amountText} from '~/base/texts/formats'
import {allTalismans} from '~/core/state/catalogue'
import {TalismanImage} from '~/inventory/components/TalismanImage'
import {setPreviewAndNavigateToInventory} from '~/inventory/operations/previews'
import {OwnedRoleCard} from '~/rolecards/records/card'
import {RoleCardPreview} from '~/rolecards/components/RoleCardPreview'
import {RoleCardAbility} from '~/rolecards/records/ability'
import {ROLE_CARDS_ROLE_MAPPING_REVERSE} from '~/roles/records/cardRoles'
import * as ids from '~/shop/dialogIds'
import type {Offer, OfferKind} from '~/shop/offers/kind'
import {openInventory} from '~/shop/offers/openInventory'
import {Mark} from '~/shop/offers/pictureMarks'
import {format} from '~/shop/offers/rows/helpers'
import {buyableOffers} from '~/shop/state/limitedOffers'
import {useIsLargeWindow} from '~/ui/layout/window'
import {Picture} from '~/ui/pictures/Picture'

/**
 * Prefers the offer's own base role, then the one that the advanced role belongs to, then the
 * advanced role itself. The result is undefined only for an offer with neither role.
 */
const baseRoleOf = ({baseRole, advancedRole}: Offer) =>
  baseRole ?? (advancedRole && ROLE_CARDS_ROLE_MAPPING_REVERSE.get(advancedRole)) ?? advancedRole
/**
 * With `||` a count of 0 becomes 8 as well, not just a missing one. Both texts and the purchase
 * info ask here, so they name the same number.
 */
const tokensOf = (offer: Offer) => offer.loyaltyTokenCount || 8

/**
 * Draws a sample of the card, followed by the vouchers and talismans with their amounts. Either
 * extra is left out when its count is zero or missing.
 */
function CardContents({offer}: {offer: Offer}) {
  const {advancedRole, event, talismanCount, abilityExchangeVoucherCount} = offer
  const baseRole = baseRoleOf(offer)
  const advancedRoles = advancedRole ? [advancedRole] : []
  // Roles are compared by identity. While the catalogue is unknown, or when no talisman has this
  // role, nothing is found and the talisman is not drawn.
  const talisman = useQuery(state => allTalismans(state)?.find(({role}) => role === baseRole))
  const size = useIsLargeWindow() ? 110 : 80
  // No abilities are read from the offer, so a blank one fills both places on the card.
  const unknown = new RoleCardAbility()
  const card = new OwnedRoleCard({baseRole, advancedRoles, rarity: 'EPIC', event, ability1: unknown, ability2: unknown})
  return (
    <View style={styles.contents}>
      <RoleCardPreview roleCard={card} width={size} />
      {!!abilityExchangeVoucherCount && (
        <View style={styles.extra}>
          <Picture name="role_card_ability_exchange_voucher" size={size} />
          <Mark corner="bottomRight">{amountText(abilityExchangeVoucherCount)}</Mark>
        </View>
      )}
      {talisman && !!talismanCount && (
        <View style={styles.extra}>
          <TalismanImage talisman={talisman} advancedRoles={advancedRoles} containerStyle={{width: size}} />
          <Mark corner="bottomRight">{amountText(talismanCount)}</Mark>
        </View>
      )}
    </View>
  )
}

/**
 * A role icon takes precedence over a background: an offer with both gets the text about the icon.
 * The values go in by position, so all three texts must expect the same order.
 */
function advancedText(offer: Offer) {
  const withoutIcon = offer.backgroundId ? 'advanced_cards_offer_text_background' : 'advanced_cards_offer_text'
  return format(
    offer.roleIconId ? 'advanced_cards_offer_text_role_icon' : withoutIcon,
    baseRoleOf(offer)?.name,
    offer.advancedRole?.name,
    offer.talismanCount ?? 0,
    offer.abilityExchangeVoucherCount ?? 0,
    tokensOf(offer),
  )
}

/**
 * Passes one name where `advancedText` passes two, which moves every later value up a place; the
 * text keys of the two functions are therefore not interchangeable.
 */
const baseText = (offer: Offer) =>
  format(
    offer.roleIconId ? 'base_cards_offer_text_role_icon' : 'base_cards_offer_text',
    offer.baseRole?.name,
    offer.talismanCount ?? 0,
    offer.abilityExchangeVoucherCount ?? 0,
    tokensOf(offer),
  )

/**
 * `satisfies` types the parameters and checks the fields, while `as const` keeps `'limited'` a
 * literal, so that the rows spreading this still fit `OfferKind`.
 */
const shared = {
  shelf: 'limited',
  title: offer => (offer.advancedRole ?? offer.baseRole)?.name ?? '',
  // Without items there is no operation to return, and the result is undefined.
  preview: ({avatarItemIds}) => avatarItemIds && setPreviewAndNavigateToInventory({avatarItemIds}),
  purchaseInfo: offer => ({loyaltyTokenCount: tokensOf(offer)}),
  // An offer with a role icon leads to the role icons, any other to the default category.
  next: offer => openInventory(offer.roleIconId ? 'SUB_ROLE_ICONS' : undefined),
  Footer: CardContents,
} as const satisfies Partial<OfferKind>

export const roleCardRows: Readonly<Record<string, OfferKind>> = {
  ADVANCED_ROLE_CARD: {
    ...shared,
    listed: buyableOffers('ADVANCED_ROLE_CARD'),
    // The picture of the advanced card is used only in the dialog, and an empty name falls back to
    // the general picture too. The colour does not depend on `inDialog`.
    promotion: (offer, inDialog) => ({
      imageName: (inDialog && offer.imageAdvancedRoleCardName) || offer.imageName,
      imagePrimaryColor: offer.imageAdvancedRoleCardPrimaryColor ?? offer.imagePrimaryColor,
    }),
    dialog: {id: ids.MODAL_ADVANCED_ROLE_CARD_OFFER, field: 'offer'},
    text: advancedText,
    productId: () => config.productIds.advancedRoleCard,
  },
  BASE_ROLE_CARD: {
    ...shared,
    listed: buyableOffers('BASE_ROLE_CARD'),
    // The picture is the same inside and outside the dialog; just the colour can be the card's
    // own.
    promotion: ({imageName, imageBaseRoleCardPrimaryColor, imagePrimaryColor}) => ({
      imageName,
      imagePrimaryColor: imageBaseRoleCardPrimaryColor ?? imagePrimaryColor,
    }),
    dialog: {id: ids.MODAL_BASE_ROLE_CARD_OFFER, field: 'offer'},
    text: baseText,
    productId: () => config.productIds.baseRoleCard,
  },
}

/**
 * The padding below `extra` lowers the amount mark, which sits 8 above the bottom edge, so that it
 * covers less of the picture.
 */
const styles = StyleSheet.create({
  contents: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 14, marginVertical: 14},
  extra: {paddingBottom: 14},
})
