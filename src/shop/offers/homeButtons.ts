/** Home's buttons for offers, made from the table of offers. */
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import {select, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {playerHasLevelForShop} from '~/core/state/ownPlayer'
import {showCustomGamesButtonOnDashboard} from '~/customgames/state'
import type {SideButton} from '~/dashboard/sideButton'
import {featureFlag} from '~/settings/featureFlags/state'
import {iconOfTheDay, offerGroups, type OfferGroup} from '~/shop/offers/groups'
import type {Offer} from '~/shop/offers/kind'
import {kindOf, offerKey, offersWithButton, openOffer} from '~/shop/offers/listing'
import {handleClickCustomGames} from '~/shop/operations/shop'

type Buttons = readonly SideButton[]

/**
 * Three sources: the offer's own icon by address, with `default` where it names none; the shipped
 * picture that its kind names; or, for a kind without a button picture, the icon of the advanced
 * role, else of the base role.
 */
function iconOf(offer: Offer) {
  const {button} = kindOf(offer)
  if (button === 'own icon') return {uri: `${config.api.cosmeticsCdnUrl}/icons/${offer.iconName ?? 'default'}.png`}
  return button ? pictureSource(button) : (offer.advancedRole ?? offer.baseRole)?.pngIconFilledSource
}

/**
 * Turns one offer into a button that opens it. A kind that gives no `motion` pulses if it has a
 * button picture and stands still if it has none.
 */
function buttonOf(offer: Offer): SideButton {
  const {button, motion = button ? 'pulse' : 'none', title, buttonName, hidesButton} = kindOf(offer)
  const icon = iconOf(offer)
  return {
    key: offerKey(offer),
    name: buttonName ?? (() => title(offer)),
    rank: 'offer',
    // The kind can only hide the button further; it can't show it to a player whose level is too
    // low for the shop.
    isShown: state => playerHasLevelForShop(state) && !hidesButton?.(state),
    picture: () => icon,
    press: () => openOffer(offer),
    motion,
    movesOnWeb: button === 'own icon',
    endsAt: offer.expireDate,
  }
}

/** One button for all of them, which opens their list. */
const groupButton = (group: OfferGroup, more: Partial<SideButton> = {}): SideButton => ({
  // A function, so that the text is looked up when it is needed and not when the button is made.
  name: () => strings[group.title],
  rank: 'offer',
  isShown: playerHasLevelForShop,
  picture: iconOfTheDay(group),
  press: () => showModal(group.listDialog),
  ...more,
})

/**
 * One button at most. No offers give none, several give the group's button, and a single offer
 * keeps the group's name and icon but takes its own key, end and dialog, so the player is spared a
 * list of one. These overrides work because `groupButton` spreads `more` last.
 */
const outfitButtons = select([offerGroups.itemSets.offers], (offers): Buttons => {
  const [first, second] = offers
  if (!first) return []
  // One discounted set is enough to put the badge on the shared button.
  const isOnSale = offers.some(({type}) => type === 'AVATAR_ITEMS_SET_DISCOUNTED')
  return [
    groupButton(offerGroups.itemSets, {
      movesOnWeb: true,
      ...(isOnSale && {badge: 'avatar_item_set_discount'}),
      ...(!second && {key: offerKey(first), press: () => openOffer(first), endsAt: first.expireDate}),
    }),
  ]
})

/**
 * Grouping needs both the flag and at least two offers. In the other cases each offer has a button
 * of its own, and an empty list gives no buttons.
 */
const roleCardButtons = (group: OfferGroup, isGrouped: Query<boolean>) =>
  select([group.offers, isGrouped], (offers, groups): Buttons =>
    groups && offers.length > 1 ? [groupButton(group)] : offers.map(buttonOf),
  )

const customGamesButton: SideButton = {
  name: () => strings.common_custom_games,
  rank: 'offer',
  isShown: state => playerHasLevelForShop(state) && showCustomGamesButtonOnDashboard(state),
  picture: 'custom_games_icon_dashboard',
  press: handleClickCustomGames,
}

const singleButtons = select([offersWithButton], (offers): Buttons => offers.map(buttonOf))

/**
 * Mixes queries for buttons with one plain button, which decides by its own `isShown`.
 */
export const offerButtons = [
  outfitButtons,
  singleButtons,
  roleCardButtons(offerGroups.advancedRoleCards, () => true),
  roleCardButtons(offerGroups.baseRoleCards, featureFlag('season44QoLEnabled')),
  customGamesButton,
]
/** The one offer that a wide home shows. */
export const randomSetDiscountButton = select([offersWithButton], (offers): Buttons =>
  offers.filter(({type}) => type === 'RANDOM_AVATAR_ITEMS_SET_DISCOUNTED').map(buttonOf),
)
