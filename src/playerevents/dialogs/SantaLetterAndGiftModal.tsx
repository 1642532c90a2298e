/*
 * Shows Santa's letter and lets the player claim the gift that comes with it. The claim remembers
 * the place and the number of chests first, sends the request, then closes the letter and leads to
 * the gift, but only if the player has not moved on meanwhile. If the claim fails, an alert is
 * shown.
 */
import {StyleSheet} from 'react-native'
import {frontDialog, showAlert, showOnFailure} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_INVENTORY, SCREEN_LOOTBOX} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownInventory} from '~/inventory/state/inventory'
import {MODAL_SANTA_LETTER_AND_GIFT} from '~/playerevents/dialogIds'
import {claimSantaGift} from '~/playerevents/operations'
import {santaLetter, canClaimSantaGift} from '~/playerevents/state'
import {useBannerStyle} from '~/ui/dialog/banner'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/**
 * An operation instead of a query, so it sees the state at the moment it is dispatched and not
 * that of the last render. With no dialog open it gives false: having merely closed the letter
 * does not count as moving on.
 */
const hasOpenedAnother: Operation<boolean> = (_, getState) => {
  const front = frontDialog(getState())
  return !!front && front.modalId !== MODAL_SANTA_LETTER_AND_GIFT
}
/**
 * Gives 0 while the inventory is not loaded.
 */
const countChests: Operation<number> = (_, getState) => ownInventory(getState())?.lootBoxes.length ?? 0

export function SantaLetterAndGiftModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const bannerStyle = useBannerStyle()
  const letter = useQuery(santaLetter)
  const canClaim = useQuery(canClaimSantaGift)

  /** A gift of chests is opened at once. Any other is seen in the inventory. */
  const claim = () => {
    // Place and count have to be taken before the request, as they are compared with what holds
    // after it.
    const isStillHere = NavigationService.rememberPlace()
    const chestCount = dispatch(countChests)
    const showGift = (isAwaited: boolean) => {
      // Has to be worked out before `close()`, which changes the open dialogs that
      // `hasOpenedAnother` looks at.
      const isFree = isAwaited && isStillHere() && !dispatch(hasOpenedAnother)
      close()
      if (!isFree) return
      // With 2 chests before and 5 now, the gift held chests. An equal count means it was
      // something else. This relies on the inventory being up to date when `showGift` is called.
      if (dispatch(countChests) > chestCount) void NavigationService.push(SCREEN_LOOTBOX)
      else if (!NavigationService.isInventoryInForeground()) void NavigationService.push(SCREEN_INVENTORY)
    }
    const notice = showAlert({title: strings.reward_claim_failed, msg: strings.reward_claim_advice})
    return dispatch(showOnFailure(claimSantaGift(showGift), notice))
  }

  // Once the letter is gone from the state, nothing is drawn, even if the dialog is still open.
  if (!letter) return null
  // The buttons do not close the dialog by themselves: `claim` closes it when the answer is there,
  // so it can be tried again after a failure.
  return (
    <Dialog
      staysOpenOnTouchBeside
      header={<Picture name="xmas23-promo-letter" resizeMode="cover" style={styles.picture} />}
      headerStyle={bannerStyle}
      title={strings.santa_letter_title}
      positiveBtnText={canClaim ? strings.claim_my_santa_gift : strings.common_ok}
      handlePositive={canClaim ? claim : close}
      negativeBtnText={canClaim ? strings.common_cancel : undefined}
      handleNegative={close}
      doNotHideOnBtnTouch
    >
      <ThemedText>{letter}</ThemedText>
    </Dialog>
  )
}

const styles = StyleSheet.create({picture: {width: '100%', aspectRatio: 249 / 143, backgroundColor: '#213F7D'}})
