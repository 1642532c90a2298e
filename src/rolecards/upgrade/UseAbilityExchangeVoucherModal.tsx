/** First the ability to replace is chosen, which spends the voucher, then its replacement. The step follows the store. */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {UnknownOutcomeError} from '~/base/carryOut'
import {Logger} from '~/base/logger'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {sentences} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {MODAL_USE_ABILITY_EXCHANGE_VOUCHER} from '~/rolecards/dialogIds'
import {selectAbilityExchangeVoucherNewAbility, spendAbilityExchangeVoucher} from '~/rolecards/operations/vouchers'
import type {RoleCardAbility} from '~/rolecards/records/ability'
import {
  KEY_ABILITY_EXCHANGE_CARD_ID,
  KEY_ABILITY_EXCHANGE_VOUCHER_COUNT,
  KEY_ABILITY_EXCHANGE_VOUCHER_NEW_ABILITY_OPTIONS,
} from '~/rolecards/state/keys'
import {AbilityRow} from '~/rolecards/upgrade/AbilityRow'
import {Touchable} from '~/ui/buttons/Touchable'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/** A third option is the old ability, to be kept. */
const NEW_OPTION_COUNT = 2

/**
 * Options stored for another card count as none, so this dialog then starts with its first step.
 * Throughout the dialog, undefined stands for the first step and a list for the second.
 */
const optionsFor =
  (cardId: string): Query<readonly RoleCardAbility[] | undefined> =>
  state =>
    KEY_ABILITY_EXCHANGE_CARD_ID(state) === cardId ? KEY_ABILITY_EXCHANGE_VOUCHER_NEW_ABILITY_OPTIONS(state) : undefined

export function UseAbilityExchangeVoucherModal() {
  const themed = useStyles()
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const {roleCard} = useDialogData(MODAL_USE_ABILITY_EXCHANGE_VOUCHER)
  const offered = useQuery(optionsFor(roleCard.id))
  /** The step that is being sent: it stays in sight until its work has ended, though the store is further already. */
  const [sent, setSent] = useState<{readonly options: typeof offered}>()
  // The wrapper object tells "nothing is being sent" from "the first step is being sent", whose
  // options are themselves undefined. With a plain ?? the store's new options would show through
  // while the first request still runs.
  const options = sent ? sent.options : offered
  const voucherCount = useQuery(KEY_ABILITY_EXCHANGE_VOUCHER_COUNT)
  // Held as the object from the list and compared by identity; a second tap on the same row takes
  // the choice back.
  const [selected, setSelected] = useState<RoleCardAbility>()
  const [failure, setFailure] = useState<unknown>()

  async function confirm() {
    if (!selected) return
    setFailure(undefined)
    // Has to come before the dispatch, during which the store may move on and would otherwise
    // exchange the rows too early.
    setSent({options})
    // With options, the choice is the replacement, and close goes along for the operation to use.
    // Without them it is the ability to give up, and the dialog is needed for the second step.
    const step = options
      ? selectAbilityExchangeVoucherNewAbility(roleCard.id, selected.id, close)
      : spendAbilityExchangeVoucher(roleCard.id, selected.id)
    // Failures end here, so the two resets below run after success and failure alike.
    try {
      await dispatch(step)
    } catch (error) {
      Logger.logFailure(error)
      setFailure(error)
    }
    // The choice belongs to the list just sent. With sent cleared as well, the rows follow the
    // store again.
    setSelected(undefined)
    setSent(undefined)
  }
  const introduction = sentences(
    strings.formatString(strings.role_cards_ability_exchange_msg_1, NEW_OPTION_COUNT),
    strings.formatString(strings.role_cards_ability_exchange_msg_2, voucherCount),
  )
  const confirmText = options
    ? strings.role_cards_ability_exchange_use_on_card
    : strings.role_cards_ability_exchange_title
  // Once the voucher is spent a choice has to follow, unless the server does not take it.
  const canLeave = !options || !!failure
  // The positive button has no text until a row is chosen. Of three options, those at index 0 and
  // 1 are tagged as new and the one at index 2 is not. An unknown outcome shows no failure text
  // here, but still brings the cancel text back.
  return (
    <Dialog
      title={strings.role_cards_ability_exchange_title}
      msg={options ? strings.role_cards_ability_exchange_msg_3 : introduction}
      doNotHideOnBtnTouch
      staysOpenOnTouchBeside={!!options}
      negativeBtnText={canLeave ? strings.common_cancel : undefined}
      handleNegative={close}
      positiveBtnText={selected && confirmText}
      handlePositive={confirm}
    >
      <View style={styles.rows}>
        {!!failure && !(failure instanceof UnknownOutcomeError) && (
          <ThemedText role="alert" style={themed.problem}>
            {strings.role_cards_ability_exchange_failed}
          </ThemedText>
        )}
        {(options ?? roleCard.abilities).map((ability, index) => (
          <Touchable
            key={ability.id}
            testID={`ability-option-${index}`}
            aria-pressed={ability === selected}
            onPress={() => setSelected(ability === selected ? undefined : ability)}
            style={[themed.row, ability === selected && themed.selected]}
          >
            <AbilityRow roleCard={roleCard} ability={ability} />
            {options && index < NEW_OPTION_COUNT && (
              <ThemedText variant="caption" style={themed.tag}>
                {strings.common_new}
              </ThemedText>
            )}
          </Touchable>
        ))}
      </View>
    </Dialog>
  )
}

const styles = StyleSheet.create({rows: {gap: 8, marginTop: 12, marginBottom: 4}})
/**
 * Rows have a transparent border of full width, so choosing one changes a colour without moving
 * the layout.
 */
const useStyles = themedStyles(({look}) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    padding: 10,
    borderWidth: 3,
    borderRadius: 16,
    borderColor: 'transparent',
    backgroundColor: look.well,
  },
  selected: {borderColor: look.accent},
  tag: {
    paddingHorizontal: 8,
    borderRadius: 9,
    overflow: 'hidden',
    color: look.card,
    backgroundColor: look.accent,
  },
  problem: {textAlign: 'center', color: look.danger},
}))
