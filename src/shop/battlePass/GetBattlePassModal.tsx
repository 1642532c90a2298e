/*
 * Sells the battle pass, alone for gold or gems, or as a bundle with tiers for gems.
 * `GetBattlePassModal` shows the season and its explanation, and adds `Plans` while the season
 * runs and the pass is not owned. In `Plans` the purchases share one busy guard, so a second press
 * cannot start another payment. The gem offers come from the store, and a plan without its offer
 * loses its gem button or is left out.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {behindSpinner} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {BattlePassTimerText} from '~/shop/battlePass/BattlePassTimerText'
import {
  claimCurrentBattlePassWithGold,
  getCurrentBattlePassAndSeason,
  showBoughtPass,
} from '~/shop/battlePass/operations'
import {KEY_BATTLE_PASS_SEASON, KEY_BATTLE_PASS} from '~/shop/battlePass/state'
import {MarkButton} from '~/shop/offers/pictureMarks'
import {Ribbon} from '~/shop/offers/Ribbon'
import {buyWithGems} from '~/shop/purchase/gemOffers'
import {PriceButton} from '~/shop/purchase/Price'
import {costText} from '~/shop/purchase/state'
import {BUNDLE_TIERS, type BattlePassSeason} from '~/shop/records/battlePass'
import type {GemOffer} from '~/shop/records/offers'
import {gemOfferByType} from '~/shop/state/gemOffers'
import {useBusy} from '~/ui/buttons/busy'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {useEachSecond} from '~/ui/indicators/clock'
import {colors} from '~/ui/palette'
import {Icon} from '~/ui/pictures/Icon'
import {PromotionImage} from '~/ui/pictures/PromotionImage'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * Players below this level see the explanation at once; others open it with the question mark.
 */
const EXPLAINED_BELOW_LEVEL = 30

const useStyles = themedStyles(({look}) => ({
  body: {gap: 10},
  plans: {flexDirection: 'row', flexWrap: 'wrap', gap: 14, marginVertical: 6},
  plan: {flexGrow: 1, flexShrink: 1, flexBasis: 250, gap: 4, padding: 14, borderRadius: 18, backgroundColor: look.well},
  prices: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, marginTop: 'auto', paddingTop: 8},
  price: {flexGrow: 1, paddingHorizontal: 6, gap: 4},
  fullPrice: {textDecorationLine: 'line-through'},
  besideRibbon: {marginRight: 52},
  ribbon: {top: -12, right: 2},
}))

/**
 * The single pass can be paid for in gold even when its gem offer is absent. The bundle has no
 * gold price and appears only with its offer.
 */
function Plans({season}: {season: BattlePassSeason}) {
  const styles = useStyles()
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const pass = useQuery(gemOfferByType('BATTLE_PASS'))
  const bundle = useQuery(gemOfferByType('BATTLE_PASS_BUNDLE'))

  // A quick tap reaches another price before the spinner covers it.
  const [, buy] = useBusy((purchase: Operation<Promise<unknown>>) => dispatch(purchase))
  // This only builds the operation. Nothing is paid until `buy` dispatches it, so it may be built
  // again on each render.
  const buyWithGold = behindSpinner(claimCurrentBattlePassWithGold(season, close))
  // Handed to the gem purchase undispatched, so that the purchase can fetch the pass itself.
  const load = getCurrentBattlePassAndSeason()
  // `tiers` is what the purchase adds beyond the pass: 0 for the pass alone, `BUNDLE_TIERS` for
  // the bundle. It reaches `showBoughtPass`, so both plans can share this button.
  const gemButton = (gemOffer: GemOffer, title: string, tiers = 0) => {
    const handlePurchaseSuccess = () => {
      dispatch(showBoughtPass(tiers))
      close()
    }
    // `buy` may be undefined, hence the optional call: a press then does nothing.
    return (
      <PriceButton
        price={gemOffer.costInGems}
        currency="gems"
        onPress={() => buy?.(buyWithGems({gemOffer, title, load, handlePurchaseSuccess}, close))}
        style={styles.price}
      />
    )
  }
  // What pass and tiers would cost one by one. With a pass at 120 gems and 25 tiers at 12 each
  // this is 420. Without the pass offer there is nothing to compare with, and it stays undefined.
  const fullPrice = pass && pass.costInGems + BUNDLE_TIERS * (season.gemPricePerReward ?? 0)
  // A bundle at 300 against 420 saves 29 percent, rounded from 28.57. Without a full price, or at
  // a full price of 0, the division is skipped and the saving is 0. It turns negative when the
  // bundle costs more than its parts, so ribbon and crossed-out price ask for more than 0.
  const saving = bundle && fullPrice ? Math.round((1 - bundle.costInGems / fullPrice) * 100) : 0
  return (
    <View style={styles.plans}>
      <View style={styles.plan}>
        <ThemedText variant="heading">{strings.common_battle_pass}</ThemedText>
        <ThemedText>{strings.formatString(strings.ranked_games_info_title, (season.number ?? 0) + 1)}</ThemedText>
        <View style={styles.prices}>
          <PriceButton
            price={season.goldPrice ?? 0}
            currency="gold"
            onPress={() => buy?.(buyWithGold)}
            style={styles.price}
          />
          {pass && <ThemedText>{strings.common_or}</ThemedText>}
          {pass && gemButton(pass, strings.common_battle_pass)}
        </View>
      </View>
      {bundle && (
        <View style={styles.plan}>
          <ThemedText variant="heading" style={styles.besideRibbon}>
            {strings.common_battle_pass_bundle}
          </ThemedText>
          <ThemedText style={styles.besideRibbon}>
            {strings.formatString(strings.common_battle_pass_bundle_description, BUNDLE_TIERS)}
          </ThemedText>
          <View style={styles.prices}>
            {gemButton(bundle, strings.common_battle_pass_bundle, BUNDLE_TIERS)}
            {!!fullPrice && saving > 0 && (
              <ThemedText style={styles.fullPrice}>{costText({price: fullPrice, currency: 'gems'})}</ThemedText>
            )}
          </View>
          {saving > 0 && (
            <Ribbon text={strings.formatString(strings.common_x_percentage_off, saving)} style={styles.ribbon} />
          )}
        </View>
      )}
    </View>
  )
}

/**
 * The paragraphs double as React keys, so no two of them may read the same.
 */
const explanation = ({xpPerReward, goldPricePerReward}: BattlePassSeason) => [
  strings.formatString(strings.battle_pass_explained_01, xpPerReward, goldPricePerReward),
  strings.formatString(strings.battle_pass_explained_05, strings.battle_pass_explained_03),
  strings.battle_pass_explained_06,
  strings.formatString(strings.battle_pass_explained_04, BUNDLE_TIERS),
]

export function GetBattlePassModal() {
  const styles = useStyles()
  const season = useQuery(KEY_BATTLE_PASS_SEASON)
  // A missing pass counts as not owned. Selecting only this flag spares a new drawing when other
  // parts of the pass change, such as its experience.
  const isOwned = useQuery(state => !!KEY_BATTLE_PASS(state)?.claimed)
  // An unknown player counts as experienced, because `Infinity` is never below the limit.
  const isNewcomer = useQuery(state => (KEY_PLAYER(state)?.level ?? Infinity) < EXPLAINED_BELOW_LEVEL)
  // Takes the plans away when the season ends under an open dialog.
  const isRunning = useEachSecond(() => !!season?.seasonIsRunning())
  // The level decides only the first state. Afterwards the help can be opened but not closed
  // again, and its button disappears with the press.
  const [showHelp, setShowHelp] = useState(isNewcomer)
  if (!season) return null
  // The timer gets no pass here, so after the end of the season it draws nothing and only the
  // sentence beside it remains.
  return (
    <Dialog
      title={strings.common_battle_pass_offers}
      header={
        <View>
          <PromotionImage imageName={season.promoImageName} imagePrimaryColor={colors.gray} aspectRatio={2.6} />
          {!showHelp && (
            <MarkButton
              corner="bottomRight"
              accessibilityLabel={strings.common_more_info}
              onPress={() => setShowHelp(true)}
            >
              <Icon name="question-circle" size={22} color="white" />
            </MarkButton>
          )}
        </View>
      }
      maxWidth={640}
      negativeBtnText={strings.common_close}
    >
      <View style={styles.body}>
        <ThemedText>
          <BattlePassTimerText battlePassSeason={season} /> {strings.battle_pass_explained_02}
        </ThemedText>
        {isRunning && !isOwned && <Plans season={season} />}
        {showHelp &&
          explanation(season).map(paragraph => (
            <ThemedText key={paragraph} variant="small">
              {paragraph}
            </ThemedText>
          ))}
      </View>
    </Dialog>
  )
}
