import {clockText, DAY} from '~/base/durations'
import {strings} from '~/base/texts/strings'
import {useEachSecond} from '~/ui/indicators/clock'
import {ThemedText, type ThemedTextProps} from '~/ui/Text'

/** "3 days", and on the last one "23:59:59". */
export const offerTimeText = (left: number) =>
  left > DAY ? strings.formatString(strings.common_x_days, Math.round(left / DAY)) : clockText(left)

/** How long an offer is still there. Every offer of the shop says it in this form. */
export function OfferTimer({endDate, style}: {endDate: Date | number | string; style?: ThemedTextProps['style']}) {
  const end = +new Date(endDate)
  return (
    <ThemedText role="timer" style={[{fontVariant: ['tabular-nums'], fontWeight: '800'}, style]}>
      {useEachSecond(now => offerTimeText(end - now))}
    </ThemedText>
  )
}
