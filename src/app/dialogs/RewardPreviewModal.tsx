/*
 * Draws the reward that the store holds for preview, with buttons that depend on its type. The
 * outer component reads the store and mounts the inner one only when there is a reward. The
 * buttons dispatch operations: one explains vouchers in an alert, the other tries the item on.
 */
import {StyleSheet, View} from 'react-native'
import {KEY_REWARD_PREVIEW, type RewardPreview, hideAllModals, hideRewardPreviewModal, showAlert} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_ROLE_CARDS_HUB} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {numberText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {RewardPicture, useShownReward} from '~/core/components/RewardPicture'
import {ItemRarity} from '~/core/records/rarity'
import {ABILITIES_PER_VOUCHER} from '~/core/records/rewards'
import {ModalComponent} from '~/ui/dialog/ModalComponent'
import {colors} from '~/ui/palette'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

/** Lies above all dialogs but the alert: rewards are looked at from within them. */
export function RewardPreviewModal() {
  // The check below spares `Preview` the empty case, so its hooks can count on a reward.
  const reward = useQuery(KEY_REWARD_PREVIEW)
  return reward ? <Preview reward={reward} /> : null
}

const explainVoucher = (): Operation => dispatch => {
  // Dialogs are hidden before the push, so that none is left open when the hub comes.
  const toCards = () => {
    dispatch(hideAllModals())
    void NavigationService.push(SCREEN_ROLE_CARDS_HUB, {showCards: true})
  }
  dispatch(
    showAlert({
      title: strings.role_cards_ability_exchange_voucher,
      msg: strings.formatString(strings.role_cards_ability_exchange_voucher_description, ABILITIES_PER_VOUCHER),
      positiveBtnText: strings.common_ok,
      buttons: [{title: strings.common_go_to_cards, onPress: toCards}],
    }),
  )
}

/**
 * From a reward's type to the field with its item's id. The same name is the key given to
 * `previewReward`: type BACKGROUND with backgroundId 12 becomes {backgroundId: '12'}. A type added
 * here gets the button for trying on.
 */
const WEARABLE_IDS: Readonly<Record<string, string>> = {
  AVATAR_ITEM: 'avatarItemId',
  BACKGROUND: 'backgroundId',
  BODY_PAINT: 'bodyPaintId',
}

/**
 * `hasOwn` ignores inherited names, so a type such as 'toString' doesn't count.
 */
const canTryOn = ({type}: RewardPreview) => Object.hasOwn(WEARABLE_IDS, type)

const tryOn =
  (reward: RewardPreview, wholeSet: boolean): Operation<Promise<void>> =>
  async dispatch => {
    // The `!` relies on the buttons, which are offered only if `canTryOn` holds.
    const field = WEARABLE_IDS[reward.type]!
    // The place must be noted before the import is awaited; a player who has left by then gets no
    // preview.
    const isStillHere = NavigationService.rememberPlace()
    const {previewReward} = await import('~/inventory/operations/previews')
    if (isStillHere()) await dispatch(previewReward({[field]: String(reward[field])}, wholeSet))
  }

function Preview({reward}: {reward: RewardPreview}) {
  const dispatch = useDispatch()
  const {look} = useTheme()
  const {title, rarity} = useShownReward(reward)
  // A missing amount becomes NaN, which is not above 1, so like a single item it shows no number.
  const amount = Number(reward.amount)
  const isVoucher = reward.type === 'ROLE_CARD_ABILITY_EXCHANGE_VOUCHER'
  return (
    <ModalComponent
      testID="reward-preview"
      title={title}
      hideModal={() => dispatch(hideRewardPreviewModal())}
      positiveBtnText={strings.common_ok}
      buttons={[
        isVoucher && {title: strings.reward_more, onPress: () => dispatch(explainVoucher())},
        canTryOn(reward) && {title: strings.reward_try_on, onPress: () => dispatch(tryOn(reward, false))},
        canTryOn(reward) &&
          reward.type === 'AVATAR_ITEM' && {
            title: strings.reward_try_on_set,
            onPress: () => dispatch(tryOn(reward, true)),
          },
      ]}
    >
      <View
        style={[
          styles.stage,
          {backgroundColor: look.well, borderColor: rarity ? colors[ItemRarity.getColorForRarity(rarity)] : look.line},
        ]}
      >
        <RewardPicture reward={reward} size={150} />
      </View>
      {amount > 1 && (
        <ThemedText variant="heading" style={styles.centred}>
          {numberText(amount)}
        </ThemedText>
      )}
      {rarity && (
        <ThemedText secondary style={styles.centred}>
          {ItemRarity.getStringForRarity(rarity)}
        </ThemedText>
      )}
    </ModalComponent>
  )
}
const styles = StyleSheet.create({
  stage: {alignSelf: 'center', padding: 18, borderRadius: 22, borderWidth: 3, marginTop: 4, marginBottom: 12},
  centred: {textAlign: 'center'},
})
