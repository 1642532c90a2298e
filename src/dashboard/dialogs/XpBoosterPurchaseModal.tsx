/*
 * Shows the booster it was opened with, its effect and, if it has an end, the time left. The
 * booster comes from the dialog's data and not from the store, so whoever opens the dialog must
 * pass it.
 */
import {StyleSheet, View} from 'react-native'
import {strings} from '~/base/texts/strings'
import {MODAL_XP_BOOSTER_PURCHASE} from '~/dashboard/dialogIds'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {TimerView} from '~/ui/indicators/TimerView'
import {ThemedText} from '~/ui/Text'

/** The running booster. It sells nothing, since a second one cannot be started meanwhile. */
export function XpBoosterPurchaseModal() {
  // Handed to the timer, so the dialog goes when the booster runs out. A booster without an end
  // time has no timer, and nothing here closes it by itself.
  const close = useCloseDialog()
  const {activeXpBooster: booster} = useDialogData(MODAL_XP_BOOSTER_PURCHASE)
  return (
    <Dialog title={strings.xp_booster_active} hintImage={booster.iconSource()} positiveBtnText={strings.common_ok}>
      <View style={styles.facts}>
        <ThemedText style={styles.effect}>
          {strings.formatString(strings.inventory_xp_booster_description, booster.boostInPercentage)}
        </ThemedText>
        {!!booster.endTimeStamp && (
          <TimerView endDate={booster.endTimeStamp} fontSize={20} fontWeight="800" handleTimerFinished={close} />
        )}
      </View>
    </Dialog>
  )
}
const styles = StyleSheet.create({facts: {alignItems: 'center', gap: 10}, effect: {textAlign: 'center'}})
