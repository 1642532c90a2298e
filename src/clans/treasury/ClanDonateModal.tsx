/*
 * Lets a player give gold or gems to the own clan. The amount comes from a stepper or a text
 * field, each with its own state, and the picture, the shortage and the donation all follow
 * whichever is in use. Pressing the donate button checks for an amount of at least 1, then for a
 * sufficient balance; gems need a confirmation as well. Only then is the donation dispatched, and
 * the dialog closes after it.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {showAlert} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {donateGemsToClan, donateGoldToClan} from '~/clans/operations/treasury'
import {MAX_LENGTH} from '~/clans/records/limits'
import {KEY_OWN_CLAN} from '~/clans/state/clan'
import {featureFlag} from '~/settings/featureFlags/state'
import {Price} from '~/shop/purchase/Price'
import {costText, currencies} from '~/shop/purchase/state'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {TextField} from '~/ui/inputs/Fields'
import {QuantitySelector} from '~/ui/inputs/QuantitySelector'
import {Tabs} from '~/ui/inputs/Tabs'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/** Also the least that the stepper offers. A typed amount may be smaller. */
const DEFAULT_AMOUNT = 10
/**
 * Each list needs one picture more than `PILE_STEPS` has entries, because the number of steps
 * reached serves as the index. An amount of 24 reaches none and shows the first picture; 100
 * reaches two and shows the third; 5000 reaches all five and shows the last.
 */
const PILES = {
  gold: ['gold_pile_1', 'gold_pile_2', 'gold_pile_3', 'gold_pile_4', 'gold_pile_5', 'gold_pile_6'],
  gems: ['gem_pack_1', 'gem_pack_2', 'gem_pack_3', 'gem_pack_4', 'gem_pack_5', 'gem_pack_6'],
} as const
/** The amounts at which the pile grows. */
const PILE_STEPS = [25, 100, 500, 1000, 5000]
type Currency = keyof typeof PILES

export function ClanDonateModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const [currency, setCurrency] = useState<Currency>('gold')
  // Separate from `typed`: switching between stepper and field does not carry the amount over, and
  // each shows its own last value again.
  const [quantity, setQuantity] = useState(DEFAULT_AMOUNT)
  const [isTyping, setTyping] = useState(false)
  // Kept as text, so that the field can be empty or half finished while the player types.
  const [typed, setTyped] = useState(String(DEFAULT_AMOUNT))
  const [comment, setComment] = useState('')
  const [isLoading, setLoading] = useState(false)
  const clan = useQuery(KEY_OWN_CLAN)?.clan
  const balance = useQuery(currencies[currency].balance)
  const hasComment = useQuery(featureFlag('season31ClanChangesEnabled'))
  // Has to stay below the hooks, since React needs the same hooks in the same order on each
  // render, whether or not there is a clan.
  if (!clan) return null

  // `parseInt` reads the leading digits, so '25x' gives 25. Text without a leading number gives
  // NaN, which becomes 0 and is then turned down by `donate`.
  const amount = isTyping ? parseInt(typed, 10) || 0 : quantity
  // Undefined when the balance suffices, which includes giving all of it: with 100 owned, 100
  // passes and 101 does not. The text serves both as the field's error and as the alert in
  // `donate`.
  const shortage = amount > balance ? strings[currencies[currency].shortageTitle] : undefined
  // Resets both inputs, because either may be the one on show.
  const resetAmount = () => {
    setQuantity(DEFAULT_AMOUNT)
    setTyped(String(DEFAULT_AMOUNT))
  }
  // Loading is set before the wait, which takes the form away and keeps a touch beside the dialog
  // from closing it while the donation is under way.
  const send = async () => {
    setLoading(true)
    await dispatch((currency === 'gold' ? donateGoldToClan : donateGemsToClan)(amount, comment.trim()))
    close()
  }
  const donate = () => {
    // Nothing is sent for such an amount. The inputs go back to their defaults and the dialog
    // stays open, as only `send` and the cancel button close it from here.
    if (amount < 1) {
      resetAmount()
      return setComment('')
    }
    // The stepper needs this check too: its upper limit is never below 10, so a player who owns 4
    // can still have 10 selected.
    if (shortage) return dispatch(showAlert({msg: shortage}))
    // Gold is sent at once, while gems wait for the alert's positive button to call `send`.
    // Cancelling the alert leaves the amount and the comment as they were.
    if (currency === 'gold') return send()
    return dispatch(
      showAlert({
        title: strings.common_donate,
        msg: strings.formatString(strings.clan_donate_gems_confirmation, amount),
        positiveBtnText: strings.common_donate,
        handlePositive: send,
        negativeBtnText: strings.common_cancel,
      }),
    )
  }
  const treasuryText = currency === 'gold' ? strings.clans_clan_gold : strings.clans_clan_gems
  return (
    <Dialog
      accessibilityLabel={strings.common_donate}
      maxWidth={420}
      isLoading={isLoading}
      doNotHideOnBtnTouch
      positiveBtnText={strings.common_donate}
      handlePositive={donate}
      buttons={[
        {title: isTyping ? strings.common_back : strings.common_custom_amount, onPress: () => setTyping(!isTyping)},
      ]}
      negativeBtnText={strings.common_cancel}
      handleNegative={close}
      staysOpenOnTouchBeside={isLoading}
    >
      {!isLoading && (
        <View style={styles.body}>
          <Tabs
            tabs={[
              {key: 'gold', title: strings.reward_gold},
              {key: 'gems', title: strings.reward_gems},
            ]}
            value={currency}
            onChange={next => {
              // Each currency has its own balance, so the amount starts again from the default.
              // The comment and the choice between typing and stepping are kept.
              setCurrency(next)
              resetAmount()
            }}
          />
          <View style={styles.gift}>
            <Picture name={PILES[currency][PILE_STEPS.filter(step => amount >= step).length]} size={96} />
            <View style={styles.balances}>
              <ThemedText variant="heading">{strings.formatString(treasuryText, clan[currency])}</ThemedText>
              <ThemedText secondary>
                {strings.formatString(strings.clan_donation_own_balance, costText({price: balance, currency}))}
              </ThemedText>
            </View>
          </View>
          {isTyping ? (
            <TextField
              autoFocus
              selectTextOnFocus
              inputMode="numeric"
              maxLength={10}
              placeholder={strings.common_amount}
              value={typed}
              onChangeText={setTyped}
              error={shortage}
            />
          ) : (
            <QuantitySelector
              value={quantity}
              valueMin={DEFAULT_AMOUNT}
              valueMax={Math.max(balance, DEFAULT_AMOUNT)}
              onValueChanged={setQuantity}
              showButtonMin
              showButtonMax
              containerStyle={styles.stepper}
              renderValue={value => <Price price={value} currency={currency} warnsOfShortage style={styles.amount} />}
            />
          )}
          {hasComment && (
            <TextField
              multiline
              label={strings.report_comment}
              placeholder={strings.clan_donation_comment_placeholder}
              maxLength={MAX_LENGTH.donationComment}
              value={comment}
              onChangeText={setComment}
              style={styles.comment}
            />
          )}
        </View>
      )}
    </Dialog>
  )
}

const styles = StyleSheet.create({
  body: {gap: 12},
  gift: {flexDirection: 'row', alignItems: 'center', gap: 14},
  balances: {flex: 1, gap: 2},
  stepper: {flexWrap: 'wrap'},
  amount: {flexGrow: 1, justifyContent: 'center'},
  comment: {height: 48},
})
