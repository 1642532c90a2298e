import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {equippedRoseSkin} from '~/inventory/state/inventory'
import {KEY_BATTLE_PASS_SEASON} from '~/shop/battlePass/state'
import type {FrameProps} from '~/ui/dialog/parts'
import {MainButton} from '~/ui/buttons/MainButton'
import {useIsLargeWindow} from '~/ui/layout/window'

const NEUTRAL = ['', 1, 2, 3, 4, 5] as const
/** Those that have a text: the way out first, the main thing last. */
export const buttonsOf = (frame: FrameProps) =>
  [
    {key: 'negative', title: frame.negativeBtnText, run: frame.handleNegative},
    ...NEUTRAL.map(n => ({key: `neutral${n}`, title: frame[`neutral${n}BtnText`], run: frame[`handleNeutral${n}`]})),
    {key: 'positive', title: frame.positiveBtnText, run: frame.handlePositive},
  ].filter(({title}) => title)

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
  const rose = useQuery(equippedRoseSkin)
  const season = useQuery(KEY_BATTLE_PASS_SEASON)
  const isLarge = useIsLargeWindow()
  const gold = pictureSource('silver_coin')
  const currency = frame.showPositiveBtnAsGems
    ? pictureSource('gem')
    : frame.showPositiveBtnAsBattlePassCoins
      ? season?.coinImageSource
      : frame.showPositiveBtnAsRoses
        ? rose.imageSourceSingle
        : frame.showPositiveBtnAsGold
          ? gold
          : undefined
  const inRow = buttonsOf(frame)
  const isLoneOk = inRow.length === 1 && inRow[0]!.title === strings.common_ok
  const isMainAndPair = inRow.length === 3 && !!frame.positiveBtnText
  const hasMainAbovePair = isMainAndPair && !isLarge
  const stacked = inRow.length > 2 && !isMainAndPair
  const buttons = stacked
    ? [
        ...inRow.filter(({key}) => key === 'positive'),
        ...inRow.filter(({key}) => key.startsWith('neutral')),
        ...inRow.filter(({key}) => key === 'negative'),
      ]
    : inRow
  return (
    <View
      style={[
        stacked ? styles.column : styles.row,
        !!frame.buttonContainerBackgroundColor && {backgroundColor: frame.buttonContainerBackgroundColor},
        style,
      ]}
    >
      {buttons.map(({key, title, run}) => (
        <MainButton
          key={key}
          title={title!}
          onPress={() => touch(run)}
          isFilled={key === 'positive' || isLoneOk}
          style={hasMainAbovePair && key === 'positive' ? styles.abovePair : !stacked && styles.beside}
          titleStyle={frame.buttonTextColor ? {color: frame.buttonTextColor} : undefined}
          imageSource={
            key === 'positive' ? currency : key === 'neutral5' && frame.showNeutral5BtnAsGold ? gold : undefined
          }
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
