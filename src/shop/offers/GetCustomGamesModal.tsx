/*
 * Shows up to two plans side by side, one paid in gold and one in gems, with a fold-out list of
 * further roles and their prices. Three loads run when the dialog opens, and what they bring is
 * read back from the store through queries. Both purchases end in goOn, which closes the offer and
 * moves on to the custom games only if the player is still where the purchase began. The base plan
 * works that out itself, while the gem purchase hands the answer to its success handler.
 */
import {behindSpinner, hideAllModals} from '~/base/modals'
import {useState, type ReactNode} from 'react'
import {View} from 'react-native'
import {config} from '~/base/config'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_CUSTOM_GAMES, SCREEN_CUSTOM_GAMES_GAME_SETTINGS, SCREEN_GAME, SCREEN_LOBBY} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {listText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {claimCustomGamesWithGold, getAllCustomGameRoles, getOwnCustomGameRoleIds} from '~/customgames/operations'
import {USUAL_PLAYER_COUNT} from '~/customgames/records'
import {allCustomGameRolesSortedByTeamAndOwning, ownsCustomGames} from '~/customgames/state'
import {EquippedRoleIconImage} from '~/inventory/components/RoleIconImage'
import {findRoleById} from '~/roles/records/all'
import {featureFlag} from '~/settings/featureFlags/state'
import {loadCustomGamesPremiumPrice} from '~/shop/operations/shop'
import {buyWithGems} from '~/shop/purchase/gemOffers'
import {Price, PriceButton} from '~/shop/purchase/Price'
import {gemOfferByType} from '~/shop/state/gemOffers'
import {customGamesPremiumPrice} from '~/shop/state/shop'
import {ShowDetails} from '~/ui/buttons/ShowDetails'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {LoadState} from '~/ui/layout/LoadState'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import type {PictureName} from '~assets/out/pictures'

/**
 * Two plans share a row from 572 points of width, twice the basis of 280 plus the gap of 12; below
 * that they wrap. The automatic top margin of `price` pushes the button to the bottom of the body,
 * so the buttons of plans with unequal texts line up.
 */
const useStyles = themedStyles(({look}) => ({
  plans: {flexDirection: 'row', flexWrap: 'wrap', gap: 12, marginBottom: 8},
  // The room around its words takes taps, too.
  others: {marginBottom: 11},
  plan: {flexGrow: 1, flexShrink: 1, flexBasis: 280, borderRadius: 18, overflow: 'hidden', backgroundColor: look.well},
  picture: {width: '100%', aspectRatio: 359 / 174},
  body: {flexGrow: 1, gap: 8, padding: 14},
  benefit: {flexDirection: 'row', gap: 8},
  check: {marginTop: 3},
  benefitText: {flex: 1},
  price: {marginTop: 'auto'},
  role: {flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 4},
  roleIcon: {width: 30, height: 30},
  roleName: {flex: 1},
}))

/**
 * Starts all three loads at once and waits for all of them. The result is true only if each load
 * gave a truthy value, so one failed load makes the whole offer count as not loaded, though the
 * others still run to their end.
 */
const loadOffer = (): Operation<Promise<boolean>> => async dispatch => {
  const loads = [getAllCustomGameRoles(), getOwnCustomGameRoleIds(), loadCustomGamesPremiumPrice()]
  return (await Promise.all(loads.map(load => dispatch(load)))).every(Boolean)
}

/**
 * Hides the modals first, then tries to go back to one of the four named screens. Only if that
 * reports no success is the custom games screen pushed, which avoids stacking a second one on top
 * of a screen that is already open.
 */
const openCustomGames = (): Operation => dispatch => {
  dispatch(hideAllModals())
  // Whoever is about to play already goes on there.
  if (!NavigationService.backTo(SCREEN_CUSTOM_GAMES, SCREEN_CUSTOM_GAMES_GAME_SETTINGS, SCREEN_LOBBY, SCREEN_GAME))
    void NavigationService.push(SCREEN_CUSTOM_GAMES)
}

/** Nobody is led away from where they have gone meanwhile. */
const goOn =
  (isStillHere: boolean, closeOffer: () => void): Operation =>
  dispatch => {
    // Closing happens in either case; the flag decides only about the navigation after it.
    closeOffer()
    if (isStillHere) dispatch(openCustomGames())
  }

function Benefit({text}: {text: string}) {
  const styles = useStyles()
  return (
    <View style={styles.benefit}>
      <ThemedIcon name="check" size={16} accent containerStyle={styles.check} />
      <ThemedText style={styles.benefitText}>{text}</ThemedText>
    </View>
  )
}

/**
 * The frame that both plans share. The double negation before the heading turns a missing or empty
 * title into false, because React Native does not accept a bare string outside a text component.
 */
function Plan({picture, title, children}: {picture: PictureName; title?: string; children: ReactNode}) {
  const styles = useStyles()
  return (
    <View style={styles.plan}>
      <Picture name={picture} resizeMode="cover" style={styles.picture} />
      <View style={styles.body}>
        {!!title && <ThemedText variant="heading">{title}</ThemedText>}
        {children}
      </View>
    </View>
  )
}

function BasePlan({hasTitle}: {hasTitle: boolean}) {
  const styles = useStyles()
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const [displayBaseRoles, setDisplayBaseRoles] = useState(false)
  const buy = () => {
    // Must be taken before the claim starts: the returned function later compares against the
    // place where the button was pressed.
    const isSamePlace = NavigationService.rememberPlace()
    // Both conditions have to hold for the player to be led on: the claim is still awaited and the
    // place is unchanged. Otherwise goOn gets false and merely closes the offer.
    const claim = claimCustomGamesWithGold((_, isAwaited) => dispatch(goOn(isAwaited && isSamePlace(), close)))
    return dispatch(behindSpinner(claim))
  }
  return (
    <Plan picture="custom_games_promotion" title={hasTitle ? strings.custom_games_offer_base_title : undefined}>
      <Benefit text={strings.custom_games_offer_msg_1} />
      <Benefit text={strings.formatString(strings.custom_games_offer_msg_4, USUAL_PLAYER_COUNT)} />
      <ShowDetails
        type="base-roles"
        noDefaultStyle
        icon="users"
        title={strings.formatString(strings.custom_games_offer_base_info, config.customGamesDefaultRoles.length)}
        show={displayBaseRoles}
        toggle={() => setDisplayBaseRoles(!displayBaseRoles)}
      >
        <ThemedText variant="small">
          {listText(config.customGamesDefaultRoles.map(id => findRoleById(id)?.name))}
        </ThemedText>
      </ShowDetails>
      <PriceButton price={config.customGamesSilverPrice} currency="gold" onPress={buy} style={styles.price} />
    </Plan>
  )
}

/**
 * Someone who has the basic form sees neither the first benefit nor the small note. Without a
 * price, or with a price of zero, the plan stays visible but has no button. The price on the
 * button is the same value that is passed to onBuy, so the player is charged what was displayed.
 */
function PremiumPlan({onBuy, ownsBasic}: {onBuy: (priceInGems: number) => unknown; ownsBasic: boolean}) {
  const styles = useStyles()
  const price = useQuery(customGamesPremiumPrice)
  const canResize = useQuery(featureFlag('customPlayerCountEnabled'))
  return (
    <Plan picture="custompremium" title={strings.custom_games_premium_base_title}>
      {!ownsBasic && <Benefit text={strings.custom_games_offer_premium_info_1} />}
      <Benefit text={strings.custom_games_offer_premium_info_2} />
      <Benefit text={strings.custom_games_offer_premium_info_3} />
      <Benefit text={strings.custom_games_offer_premium_info_4} />
      {canResize && <Benefit text={strings.custom_games_offer_premium_player_counts} />}
      {!ownsBasic && <ThemedText variant="small">{strings.custom_games_offer_premium_info_5}</ThemedText>}
      {!!price && <PriceButton price={price} currency="gems" onPress={() => onBuy(price)} style={styles.price} />}
    </Plan>
  )
}

/**
 * Lists the roles that are not among the default ones, cheapest first, and skips entries that have
 * no role. The cost in silver decides and the cost in roses breaks ties: (200, 30), (0, 50) and
 * (200, 0) come out as (0, 50), (200, 0), (200, 30). Full ties keep the order of the query, as the
 * sort is stable. A cost of zero is not shown, while a role with both costs shows both.
 */
function ExtraRoles() {
  const styles = useStyles()
  const roles = useQuery(allCustomGameRolesSortedByTeamAndOwning)
  return roles
    .filter(({role}) => role && !config.customGamesDefaultRoles.includes(role.id))
    .toSorted((a, b) => a.costInSilver - b.costInSilver || a.costInRoses - b.costInRoses)
    .map(({id, role, costInSilver, costInRoses}) => (
      <View key={id} style={styles.role}>
        <EquippedRoleIconImage role={role} small style={styles.roleIcon} />
        <ThemedText style={styles.roleName}>{role?.name}</ThemedText>
        {costInSilver > 0 && <Price price={costInSilver} currency="gold" size={14} />}
        {costInRoses > 0 && <Price price={costInRoses} currency="roses" size={14} />}
      </View>
    ))
}

/** Sells hosting for gold, and its premium form for gems. */
export function GetCustomGamesModal() {
  const styles = useStyles()
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const load = useLoad(loadOffer())
  const ownsBasic = useQuery(ownsCustomGames)
  // Without this offer the premium plan is missing, and the base plan, now alone, drops its title.
  const gemOffer = useQuery(gemOfferByType('CUSTOM_GAMES_PREMIUM'))
  const [showOtherRoles, setShowOtherRoles] = useState(false)
  // The part of the gem purchase that is known before the button is pressed; the offer and the
  // price shown are added in onBuy.
  const order = {
    title: strings.common_custom_games,
    load: getOwnCustomGameRoleIds(true),
    // Takes the same way out as the gold purchase, so both close the offer before any navigation.
    handlePurchaseSuccess: (isStillHere: boolean) => dispatch(goOn(isStillHere, close)),
  }
  // An owner of the basic form sees one plan at most, so 500 is enough. Two plans need at least
  // 572 and get 760.
  return (
    <Dialog
      title={strings.custom_games_offer_title}
      maxWidth={ownsBasic ? 500 : 760}
      negativeBtnText={strings.common_close}
    >
      <LoadState load={load}>
        <View style={styles.plans}>
          {!ownsBasic && <BasePlan hasTitle={!!gemOffer} />}
          {gemOffer && (
            <PremiumPlan
              ownsBasic={ownsBasic}
              onBuy={priceInGems => dispatch(buyWithGems({...order, gemOffer, priceInGems}, close))}
            />
          )}
        </View>
        <ShowDetails
          type="other-roles"
          title={strings.custom_games_more_roles}
          show={showOtherRoles}
          toggle={() => setShowOtherRoles(!showOtherRoles)}
          containerStyle={styles.others}
        >
          <ExtraRoles />
        </ShowDetails>
      </LoadState>
    </Dialog>
  )
}
