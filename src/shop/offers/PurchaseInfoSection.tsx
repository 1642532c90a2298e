/*
 * Shows a box that folds open to tell the loyalty tokens of a purchase and, if asked, the odds of
 * its loot boxes. The caller picks the lines through the props, while the odds themselves come
 * from the configuration. Whether the box is open is known only here and starts anew with each
 * mount.
 */
import {useState} from 'react'
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {MODAL_LOYALTY_TOKENS_INFO} from '~/inventory/dialogIds'
import {Touchable} from '~/ui/buttons/Touchable'
import {ShowDetails} from '~/ui/buttons/ShowDetails'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

interface PurchaseInfoSectionProps {
  /**
   * Also picks the title, which then speaks of probabilities as well as of loyalty tokens.
   */
  showLootBoxInfo?: boolean
  /**
   * Only `undefined` leaves the line out; a count of 0 is still shown.
   */
  loyaltyTokenCount?: number
}

const useStyles = themedStyles(({look}) => ({
  box: {paddingHorizontal: 14, paddingVertical: 8, borderRadius: 14, borderWidth: 1.5, borderColor: look.line},
  title: {flexShrink: 1, alignSelf: 'center', fontSize: 14, fontWeight: '700', color: look.muted},
  line: {paddingVertical: 4},
}))

/** The small print of an offer for money: its loyalty tokens, and the odds of its loot boxes. */
export function PurchaseInfoSection({showLootBoxInfo, loyaltyTokenCount}: PurchaseInfoSectionProps) {
  const styles = useStyles()
  const dispatch = useDispatch()
  const [show, setShow] = useState(false)
  // The text takes them by position, epic before legendary, so swapping the arguments below would
  // swap the odds that players read.
  const {epicOdds, legendaryOdds} = config.lootBoxes
  return (
    <ShowDetails
      type="purchase-info"
      title={showLootBoxInfo ? strings.common_probabilities_loyalty_token : strings.common_loyalty_token}
      noDefaultStyle
      titleStyle={styles.title}
      containerStyle={styles.box}
      show={show}
      toggle={() => setShow(!show)}
    >
      {loyaltyTokenCount !== undefined && (
        <Touchable onPress={() => dispatch(showModal(MODAL_LOYALTY_TOKENS_INFO))}>
          <ThemedText variant="small" secondary style={styles.line}>
            {strings.formatString(strings.loyalty_token_amount, loyaltyTokenCount)}
          </ThemedText>
        </Touchable>
      )}
      {showLootBoxInfo && (
        <ThemedText variant="small" secondary style={styles.line}>
          {strings.formatString(strings.purchase_loot_box_odds, epicOdds, legendaryOdds)}
        </ThemedText>
      )}
    </ShowDetails>
  )
}
