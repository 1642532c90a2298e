/*
 * Builds the column of offer buttons, with one button for each single offer and shared buttons for
 * groups of them. Whether a group becomes one button depends on how many offers its query returns:
 * a shared button opens the group's list dialog, a single one goes straight to its offer. What an
 * individual button looks like comes from the kind of its offer, so a new kind needs no change
 * here unless it is to be grouped.
 */
import {useEffect} from 'react'
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {getOwnCustomGameRoleIds} from '~/customgames/operations'
import {showCustomGamesButtonOnDashboard} from '~/customgames/state'
import {DashboardImageButton} from '~/dashboard/components/DashboardImageButton'
import {sideButton} from '~/dashboard/components/sideButton'
import {featureFlag} from '~/settings/featureFlags/state'
import {iconOfTheDay, offerGroups, type OfferGroup} from '~/shop/offers/groups'
import type {Offer} from '~/shop/offers/kind'
import {kindOf, offerKey, offersWithButton, openOffer} from '~/shop/offers/listing'
import {handleClickCustomGames} from '~/shop/operations/shop'
import {useHasPassed} from '~/ui/indicators/clock'
import {Picture} from '~/ui/pictures/Picture'

/**
 * A kind either uses the offer's own icon, names a fixed picture, or names nothing and falls back
 * to the role's icon, where the advanced role goes before the base role. The result can be
 * undefined, and OfferButton then draws nothing.
 */
function iconOf(offer: Offer) {
  const {button} = kindOf(offer)
  if (button === 'own icon') return {uri: `${config.api.cosmeticsCdnUrl}/icons/${offer.iconName ?? 'default'}.png`}
  return button ? pictureSource(button) : (offer.advancedRole ?? offer.baseRole)?.pngIconFilledSource
}

function OfferButton({offer}: {offer: Offer}) {
  const dispatch = useDispatch()
  // The default for `motion` reads `button`, so `button` has to stand before it. A kind with a
  // button picture pulses unless it says otherwise; one that relies on a role icon stays still.
  const {button, motion = button ? 'pulse' : 'none', title, hidesButton} = kindOf(offer)
  const hasEnded = useHasPassed(offer.expireDate)
  const isHidden = useQuery(state => !!hidesButton?.(state))
  const imageSource = iconOf(offer)
  // Comes after all the hooks, because React needs the same hooks to run on every render, even for
  // a button that is not drawn.
  if (hasEnded || isHidden || !imageSource) return null
  return (
    <DashboardImageButton
      imageSource={imageSource}
      label={title(offer)}
      onPress={() => dispatch(openOffer(offer))}
      animationPulse={motion === 'pulse'}
      animationSwing={motion === 'swing'}
      movesOnWeb={button === 'own icon'}
    />
  )
}
const buttonOf = (offer: Offer) => <OfferButton key={offerKey(offer)} offer={offer} />

function AvatarItemSetOfferButton() {
  const dispatch = useDispatch()
  const group = offerGroups.itemSets
  const offers = useQuery(group.offers)
  // Only the presence of a second offer matters: with one the press opens that offer, with two or
  // more it opens the list.
  const [first, second] = offers
  if (!first) return null
  return (
    <View>
      <DashboardImageButton
        imageSource={pictureSource(iconOfTheDay(group))}
        label={strings[group.title]}
        onPress={() => dispatch(second ? showModal(group.listDialog) : openOffer(first))}
        animationPulse
        movesOnWeb
      />
      {offers.some(({type}) => type === 'AVATAR_ITEMS_SET_DISCOUNTED') && (
        <View style={styles.discount}>
          <Picture name="avatar_item_set_discount" size={26} alt={strings.offer_on_sale} />
        </View>
      )}
    </View>
  )
}

function RoleCardOfferButtons({group, isGrouped}: {group: OfferGroup; isGrouped: boolean}) {
  const dispatch = useDispatch()
  const offers = useQuery(group.offers)
  // With no offers this maps to an empty array and draws nothing; with one, a list dialog would
  // hold a single entry, so the offer gets its own button.
  if (offers.length < 2 || !isGrouped) return offers.map(buttonOf)
  return (
    <DashboardImageButton
      imageSource={pictureSource(iconOfTheDay(group))}
      label={strings[group.title]}
      onPress={() => dispatch(showModal(group.listDialog))}
    />
  )
}

const CustomGamesOfferButton = sideButton({
  isShown: showCustomGamesButtonOnDashboard,
  picture: 'custom_games_icon_dashboard',
  // A function, so the text is read when it is needed and not once when the module loads.
  label: () => strings.custom_games_offer_title,
  press: handleClickCustomGames,
})

export function OfferButtonList() {
  const dispatch = useDispatch()
  const offers = useQuery(offersWithButton)
  // Affects base role cards only: with the flag off each has its own button, while advanced role
  // cards are grouped from two offers on regardless.
  const groupsBaseCards = useQuery(featureFlag('season44QoLEnabled'))
  useEffect(() => void dispatch(getOwnCustomGameRoleIds()), [dispatch])
  return (
    <>
      <AvatarItemSetOfferButton />
      {offers.map(buttonOf)}
      <RoleCardOfferButtons group={offerGroups.advancedRoleCards} isGrouped />
      <RoleCardOfferButtons group={offerGroups.baseRoleCards} isGrouped={groupsBaseCards} />
      <CustomGamesOfferButton />
    </>
  )
}

/**
 * Reads the same offers as the full list but keeps a single type, drawn with the same button.
 */
export function RandomSetDiscountButtons() {
  const offers = useQuery(offersWithButton)
  return offers.filter(({type}) => type === 'RANDOM_AVATAR_ITEMS_SET_DISCOUNTED').map(buttonOf)
}

/**
 * The mark lies over the button's corner, so it lets touches through to the button below.
 */
const styles = StyleSheet.create({discount: {position: 'absolute', top: 0, right: 0, pointerEvents: 'none'}})
