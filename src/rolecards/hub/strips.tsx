/** The strips above and below the cards. Each shows only when it applies. */
import type {ReactNode} from 'react'
import {StyleSheet} from 'react-native'
import {config} from '~/base/config'
import {showAlert, showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {amountText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import type {Load} from '~/base/useLoad'
import {ABILITIES_PER_VOUCHER} from '~/core/records/rewards'
import {MODAL_OLD_PLAYER_BONUS, MODAL_WEEKLY_FREE_ADVANCED_ROLES} from '~/rolecards/dialogIds'
import {setAbilityExchangeCardSelectionEnabled} from '~/rolecards/operations/vouchers'
import {oldPlayersBonusAvailable, ownRoleCards} from '~/rolecards/state/collection'
import {KEY_ABILITY_EXCHANGE_CARD_SELECTION_ENABLED, KEY_ABILITY_EXCHANGE_VOUCHER_COUNT} from '~/rolecards/state/keys'
import {quickClaimCards, weeklyCardsAreClaimable} from '~/rolecards/state/weekly'
import {KEY_BATTLE_PASS_SEASON} from '~/shop/battlePass/state'
import {MODAL_INTRO_CARDS_OFFER} from '~/shop/dialogIds'
import {introCardsOfferIsPurchasable} from '~/shop/state/limitedOffers'
import {storeProduct} from '~/shop/store/state'
import {MainButton} from '~/ui/buttons/MainButton'
import {Card} from '~/ui/layout/Card'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import type {PictureName} from '~assets/out/pictures'

/**
 * Inclusive: the intro offer shows from the third card on.
 */
const MIN_CARDS_FOR_INTRO_OFFER = 3

/**
 * The text takes the width left by the picture and the children, which keeps the action at the end
 * of the row.
 */
const Strip = ({picture, text, children}: {picture: PictureName; text: string; children: ReactNode}) => (
  <Card style={styles.strip}>
    <Picture name={picture} size={44} />
    <ThemedText style={styles.text}>{text}</ThemedText>
    {children}
  </Card>
)

/**
 * Hands `quickClaimCards` to the dialog as `claim`. When it is true the dialog claims on opening,
 * so this button is the only tap needed; otherwise the dialog first shows what can be claimed.
 */
export function WeeklyFreeAdvancedRolesView() {
  const dispatch = useDispatch()
  const claim = useQuery(quickClaimCards)
  // The hook may stand in the condition because nothing returns before it, so it runs on every
  // render.
  if (!useQuery(weeklyCardsAreClaimable)) return null
  return (
    <Strip picture="weekly_free_advanced_roles_icon_dashboard" text={strings.weekly_free_advanced_roles}>
      <MainButton
        medium
        isFilled
        title={strings.common_claim}
        onPress={() => dispatch(showModal(MODAL_WEEKLY_FREE_ADVANCED_ROLES, {claim}))}
      />
    </Strip>
  )
}

/**
 * Without a loaded season the chain gives undefined, which `!!` turns into false: no vouchers can
 * be earned as far as is known.
 */
const battlePassContainsAbilityExchangeVouchers: Query<boolean> = state =>
  !!KEY_BATTLE_PASS_SEASON(state)?.rewards.some(({type}) => type === 'ROLE_CARD_ABILITY_EXCHANGE_VOUCHER')

/**
 * Builds the alert at the moment of the tap. The first text has the number of abilities per
 * voucher filled in, and a blank line parts it from the second.
 */
function voucherHelp() {
  const description = strings.formatString(
    strings.role_cards_ability_exchange_voucher_description,
    ABILITIES_PER_VOUCHER,
  )
  return showAlert({
    title: strings.role_cards_ability_exchange_voucher,
    msg: `${description}\n\n${strings.role_cards_ability_exchange_voucher_description_2}`,
  })
}

/**
 * Takes the load from the cards tab, which starts it, because this strip may not be mounted yet in
 * a long list. With no vouchers it shows a retry after a failed load, a count of 0 without a
 * button when the battle pass contains some, and otherwise nothing. With two vouchers it shows the
 * count and the button, even if a later load failed.
 */
export function AbilityExchangeVoucherView({load}: {load: Load}) {
  const dispatch = useDispatch()
  const count = useQuery(KEY_ABILITY_EXCHANGE_VOUCHER_COUNT)
  // The same flag puts the cards tab into exchange mode, so the button here starts and cancels the
  // picking of a card there.
  const isPicking = useQuery(KEY_ABILITY_EXCHANGE_CARD_SELECTION_ENABLED)
  const canBeEarned = useQuery(battlePassContainsAbilityExchangeVouchers)
  // Has to come before the check for earning: a failed load would otherwise hide the strip, and
  // the retry with it, whenever the battle pass has no vouchers.
  if (!count && load.status === 'failed')
    return (
      <Strip picture="role_card_ability_exchange_voucher" text={strings.role_cards_vouchers_load_failed}>
        <MainButton medium title={strings.common_try_again} onPress={load.reload} />
      </Strip>
    )
  if (!count && !canBeEarned) return null
  return (
    <Strip
      picture="role_card_ability_exchange_voucher"
      text={`${strings.role_cards_ability_exchange_voucher} ${amountText(count)}`}
    >
      <ThemedIcon name="question-circle" size={20} disabled onPress={() => dispatch(voucherHelp())} />
      {count > 0 && (
        <MainButton
          medium
          isFilled={!isPicking}
          title={isPicking ? strings.common_cancel : strings.common_use}
          onPress={() => dispatch(setAbilityExchangeCardSelectionEnabled(!isPicking))}
        />
      )}
    </Strip>
  )
}

/**
 * Only leads to the bonus dialog; nothing is claimed from the strip itself.
 */
export function OldPlayersBonusView() {
  const dispatch = useDispatch()
  if (!useQuery(oldPlayersBonusAvailable)) return null
  return (
    <Strip picture="gift_received" text={strings.veteran_player_cards_bonus_title}>
      <MainButton
        medium
        title={strings.common_more_info}
        testID="veteran-bonus"
        onPress={() => dispatch(showModal(MODAL_OLD_PLAYER_BONUS))}
      />
    </Strip>
  )
}

export function RoleCardsIntroOfferView() {
  const dispatch = useDispatch()
  // All three conditions must hold: the offer can be bought, its product is known to the store
  // state, and the player owns enough cards. With two cards the strip stays away even if the other
  // two are met. One query combines them, so the component follows a single boolean.
  const isOffered = useQuery(
    state =>
      introCardsOfferIsPurchasable(state) &&
      !!storeProduct(config.productIds.introCardsOffer)(state) &&
      ownRoleCards(state).length >= MIN_CARDS_FOR_INTRO_OFFER,
  )
  if (!isOffered) return null
  return (
    <Strip picture="role_card_plural" text={strings.intro_cards_offer_title}>
      <MainButton
        medium
        title={strings.common_more_info}
        onPress={() => dispatch(showModal(MODAL_INTRO_CARDS_OFFER))}
      />
    </Strip>
  )
}

/**
 * The bottom margin belongs to the strip and not to its surroundings, so a strip that returns null
 * leaves no gap.
 */
const styles = StyleSheet.create({
  strip: {flexDirection: 'row', alignItems: 'center', gap: 12, padding: 10, marginBottom: 12},
  text: {flex: 1, fontWeight: '800'},
})
