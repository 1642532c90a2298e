/*
 * Sells additional strength for a talisman against gold. The outer component takes the selected
 * talisman from the state, while the dialog itself can be given one along with its own callbacks.
 * The number of steps chosen determines the picture, the odds, the price shown and the purchase
 * alike.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {useDispatch, useQuery} from '~/base/react'
import {amountText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import type {Talisman} from '~/core/records/talisman'
import {TalismanImage} from '~/inventory/components/TalismanImage'
import {paymentForStrength} from '~/inventory/operations/talismans'
import {KEY_SELECTED_TALISMAN} from '~/inventory/state/dressing'
import {ownedGold, ownedTalismansById} from '~/inventory/state/inventory'
import {strengthOf} from '~/inventory/state/talismans'
import {buyGold, purchase} from '~/shop/purchase/operations'
import {Price} from '~/shop/purchase/Price'
import {useCloseDialog} from '~/ui/dialog/context'
import {FormDialog} from '~/ui/dialog/FormDialog'
import {QuantitySelector} from '~/ui/inputs/QuantitySelector'
import {useIsLowWindow} from '~/ui/layout/window'
import {ThemedText} from '~/ui/Text'

/**
 * In spite of its name it is used as an amount of gold: the owned gold is divided by it to find
 * how many steps are affordable.
 */
const {upgradeCostInSilver} = config.talismans

export function UpgradeTalismanModal() {
  const close = useCloseDialog()
  const talisman = useQuery(KEY_SELECTED_TALISMAN)
  return talisman ? <UpgradeTalismanDialog talisman={talisman} onClose={close} /> : null
}

interface UpgradeTalismanProps {
  readonly talisman: Talisman
  readonly onClose: () => void
  /**
   * Called before `onClose` once the purchase is done; cancelling calls `onClose` alone.
   */
  readonly onUpgraded?: () => void
}
export function UpgradeTalismanDialog({talisman, onClose, onUpgraded}: UpgradeTalismanProps) {
  const dispatch = useDispatch()
  // May be undefined, and supplies only the `inverted` look of the picture; the strength comes
  // from its own query.
  const owned = useQuery(state => ownedTalismansById(state).get(talisman.id))
  const strength = useQuery(strengthOf(talisman))
  const {maxStrength} = config.talismans
  const gold = useQuery(ownedGold)
  const [steps, setSteps] = useState(1)

  // The smaller of what strength is left and what the gold pays for. If a step cost 200, then 700
  // gold and 10 points left would allow 3 steps. With 100 gold the division gives 0, which is
  // raised to 1, so the selector keeps a valid range and a price can still be shown.
  const maxSteps = Math.max(1, Math.min(maxStrength - strength, Math.floor(gold / upgradeCostInSilver)))
  // Worked out anew from `steps` on each render and used for both the price shown and the
  // purchase, so the two can't differ.
  const payment = paymentForStrength(talisman, steps)
  const onDone = () => {
    onUpgraded?.()
    onClose()
  }
  // In a low window the price must stay in view: no picture, and gold is offered only when it is short.
  const isLow = useIsLowWindow()
  // Calling `buyGold()` here only prepares what the button dispatches when it is pressed.
  const getGold = !isLow && buyGold()
  // Picture and odds both look ahead: at strength 20 with 3 steps chosen they are given 23.
  return (
    <FormDialog
      title={talisman.name}
      positiveBtnText={strings.common_upgrade}
      handlePositive={() => dispatch(purchase({...payment, confirm: false, onDone}))}
      buttons={[getGold && {title: strings.common_purchase_gold, onPress: () => dispatch(getGold)}]}
      handleNegative={onClose}
    >
      <View style={styles.body}>
        {!isLow && (
          <TalismanImage
            talisman={talisman}
            strength={strength + steps}
            inverted={owned?.inverted}
            containerStyle={styles.picture}
          />
        )}
        <ThemedText style={styles.text}>{strings.talisman_upgrade_message}</ThemedText>
        <QuantitySelector
          value={steps}
          valueMin={1}
          valueMax={maxSteps}
          onValueChanged={setSteps}
          renderValue={value => (
            <ThemedText variant="heading" aria-live="polite" style={styles.odds}>
              {strings.formatString(strings.inventory_talisman_odds, amountText(strength + value))}
            </ThemedText>
          )}
        />
        <Price price={payment.price} currency="gold" size={24} />
        <ThemedText secondary>{strings.formatString(strings.common_you_have_gold, gold)}</ThemedText>
      </View>
    </FormDialog>
  )
}

const styles = StyleSheet.create({
  body: {alignItems: 'center', gap: 12},
  picture: {width: 130},
  text: {textAlign: 'center'},
  odds: {flexShrink: 1, marginHorizontal: 10, textAlign: 'center'},
})
