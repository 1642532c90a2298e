import {useState, type ReactNode} from 'react'
import {View} from 'react-native'
import {strings} from '~/base/texts/strings'
import {priceButton, type Cost} from '~/shop/purchase/state'
import {useCloseWhenEnded} from '~/shop/purchase/useCloseWhenEnded'
import {limitedWait} from '~/ui/buttons/busy'
import {useBannerStyle} from '~/ui/dialog/banner'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog, type DialogProps} from '~/ui/dialog/Dialog'
import {useHasPassed} from '~/ui/indicators/clock'
import {OfferTimer} from '~/shop/offers/OfferTimer'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {themedStyles} from '~/ui/theme'

interface OfferDialogProps extends Omit<DialogProps, 'handlePositive' | 'handleNegative' | 'doNotHideOnBtnTouch'> {
  /** In a currency, or a store product's price text. Without one there is nothing to buy. */
  cost?: Cost | string
  /** The dialog stays open, with its button busy while the promise is pending: close it on success. */
  onBuy: () => unknown
  expireDate?: string | number
  /** Stands below the countdown. */
  footer?: ReactNode
}

const useStyles = themedStyles(({look}) => ({
  timer: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: 7,
    marginTop: 14,
    paddingHorizontal: 14,
    paddingVertical: 6,
    borderRadius: 16,
    backgroundColor: look.well,
  },
}))

export function Countdown({endDate}: {endDate: string | number}) {
  const styles = useStyles()
  return (
    <View style={styles.timer}>
      <ThemedIcon name="clock" size={14} accent />
      <OfferTimer endDate={endDate} style={{fontSize: 14}} />
    </View>
  )
}

/** The frame of an offer: its picture as `header`, a countdown, the price on the button. It closes when the offer expires, unless that is being bought. */
export function OfferDialog({cost, onBuy, expireDate, footer, children, ...dialog}: OfferDialogProps) {
  const close = useCloseDialog()
  const bannerStyle = useBannerStyle()
  // More than one for a moment: a second checkout takes the place of the first, which then ends.
  const [purchasesUnderWay, setPurchasesUnderWay] = useState(0)
  const isOver = useHasPassed(expireDate) && !purchasesUnderWay
  useCloseWhenEnded(isOver, close)
  if (isOver) return null

  const buy = async () => {
    setPurchasesUnderWay(count => count + 1)
    try {
      await onBuy()
    } finally {
      setPurchasesUnderWay(count => count - 1)
    }
  }

  return (
    <Dialog
      negativeBtnText={strings.common_cancel}
      headerStyle={bannerStyle}
      {...(typeof cost === 'object' ? priceButton(cost) : {positiveBtnText: cost})}
      {...dialog}
      doNotHideOnBtnTouch
      // The store's window may never answer.
      handlePositive={() => (typeof cost === 'string' ? limitedWait(buy()) : buy())}
      handleNegative={close}
    >
      {children}
      {expireDate !== undefined && <Countdown endDate={expireDate} />}
      {footer}
    </Dialog>
  )
}
