import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import type {Buttons, DialogButton} from '~/base/modals'
import {useStore} from '~/base/react'
import {numberText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {costText, currencies} from '~/shop/purchase/state'
import type {FrameProps} from '~/ui/dialog/parts'
import {MainButton} from '~/ui/buttons/MainButton'
import {useIsLargeWindow} from '~/ui/layout/window'

interface ShownButton extends DialogButton {
  readonly title: string
  readonly kind: 'main' | 'other' | 'wayOut'
}
/** Those that have a title: the way out first, the main thing last. */
export function buttonsOf(frame: Buttons): readonly ShownButton[] {
  const shown: ShownButton[] = []
  const add = (kind: ShownButton['kind'], {title, ...rest}: DialogButton) => {
    if (title) shown.push({kind, title, ...rest})
  }
  add('wayOut', {title: frame.negativeBtnText, onPress: frame.handleNegative})
  for (const button of frame.buttons ?? []) if (button) add('other', button)
  add('main', {
    title: frame.positiveBtnText,
    onPress: frame.handlePositive,
    currency: frame.currency,
    price: frame.price,
  })
  return shown
}

/** A bare price is spoken with its currency, whose picture says nothing. */
const spokenPrice = ({title, currency, price}: DialogButton) =>
  currency && price !== undefined && title === numberText(price) && {accessibilityLabel: costText({price, currency})}

interface DialogButtonsProps {
  frame: FrameProps
  touch: (run?: () => unknown) => unknown
  style?: StyleProp<ViewStyle>
}
/**
 * Two stand side by side while their texts fit. A main button as the third joins them in a wide window, and stands above
 * them elsewhere. More, or longer ones, lie above each other with the main thing on top.
 */
export function DialogButtons({frame, touch, style}: DialogButtonsProps) {
  const {getState} = useStore()
  const isLarge = useIsLargeWindow()
  const inRow = buttonsOf(frame)
  const isLoneOk = inRow.length === 1 && inRow[0]!.title === strings.common_ok
  const isMainAndPair = inRow.length === 3 && !!frame.positiveBtnText
  const hasMainAbovePair = isMainAndPair && !isLarge
  const stacked = inRow.length > 2 && !isMainAndPair
  const buttons = stacked
    ? [
        ...inRow.filter(({kind}) => kind === 'main'),
        ...inRow.filter(({kind}) => kind === 'other'),
        ...inRow.filter(({kind}) => kind === 'wayOut'),
      ]
    : inRow
  return (
    <View style={[stacked ? styles.column : styles.row, style]}>
      {buttons.map(({kind, title, onPress, currency, price}) => (
        <MainButton
          // By its place: while it works, what the dialog shows may change, and with it the button's title.
          key={kind === 'other' ? title : kind}
          title={title}
          {...spokenPrice({title, currency, price})}
          onPress={() => touch(onPress)}
          task={frame.step}
          isFilled={kind === 'main' || isLoneOk}
          style={hasMainAbovePair && kind === 'main' ? styles.abovePair : !stacked && styles.beside}
          imageSource={currency && currencies[currency].picture(getState())}
        />
      ))}
    </View>
  )
}

const space = {gap: 10, paddingHorizontal: 20, paddingTop: 16, paddingBottom: 16} as const
const styles = StyleSheet.create({
  row: {...space, flexDirection: 'row', flexWrap: 'wrap-reverse', justifyContent: 'center'},
  column: space,
  abovePair: {width: '100%'},
  beside: {flexGrow: 1, flexShrink: 1, flexBasis: 'auto', minWidth: 120, maxWidth: 460},
})
