/*
 * Asks the player to confirm paying for a custom game role and starts the claim. The price comes
 * from the role record through costOf, and its currency decides which balance is read and how the
 * question is worded. Confirming dispatches the claim together with the dialog's close function.
 */
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {sentences} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {RoleMedal} from '~/customgames/components/pieces'
import {MODAL_CLAIM_CUSTOM_GAME_ROLE} from '~/customgames/dialogIds'
import {claimCustomGameRole} from '~/customgames/operations'
import type {CustomGameRole} from '~/customgames/records'
import {currencies, priceButton, type Cost} from '~/shop/purchase/state'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {FormDialog} from '~/ui/dialog/FormDialog'
import {ThemedText} from '~/ui/Text'

/**
 * Roses win when both prices are set: 30 roses and 500 silver give 30 roses, while 0 roses and 500
 * silver give a price of 500 in gold. A missing, zero or negative amount counts as no price.
 */
export function costOf({costInRoses = -1, costInSilver = -1}: CustomGameRole): Cost | undefined {
  if (costInRoses > 0) return {currency: 'roses', price: costInRoses}
  return costInSilver > 0 ? {currency: 'gold', price: costInSilver} : undefined
}

export function ClaimRoleModal() {
  const {customGameRole} = useDialogData(MODAL_CLAIM_CUSTOM_GAME_ROLE)
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const role = customGameRole.role!
  const cost = costOf(customGameRole)
  // A hook has to run on every render, so a role without a price still reads the gold balance.
  const balance = useQuery(currencies[cost?.currency ?? 'gold'].balance)
  const question =
    cost?.currency === 'roses'
      ? strings.formatString(strings.inventory_buy_this_item_with_roses, balance)
      : sentences(
          strings.formatString(strings.common_you_have_gold, balance),
          strings.inventory_buy_this_custom_game_role,
        )
  // Without a cost nothing is dispatched. The close function is handed to the operation and not
  // called here.
  const buy = () => cost && dispatch(claimCustomGameRole(customGameRole.id!, cost, close))
  return (
    <FormDialog title={role.name} {...(cost && priceButton(cost))} handlePositive={buy}>
      <View style={styles.row}>
        <RoleMedal role={role} size={88} />
        <ThemedText style={styles.text}>{question}</ThemedText>
      </View>
    </FormDialog>
  )
}

const styles = StyleSheet.create({row: {flexDirection: 'row', alignItems: 'center', gap: 16}, text: {flex: 1}})
