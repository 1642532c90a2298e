/*
 * Shows gold, gems and, where asked for, roses as a row of touchable pills. `Currencies` reads the
 * balances from the store and decides by window size what fits; `CurrencyBar` draws whatever
 * balances it is given. For each balance a changed flag goes down to its counter, and the
 * counter's finished callback clears it again, which ends the pulse.
 */
import {useState} from 'react'
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {equippedRoseSkin, ownedGems, ownedGold, ownedRoses} from '~/inventory/state/inventory'
import type {ImageSource} from '~/platform/services'
import {GemCount, RoseCount, SilverCount} from '~/ui/indicators/CurrencyCounters'
import {Icon} from '~/ui/pictures/Icon'
import {Touchable} from '~/ui/buttons/Touchable'
import {useTheme} from '~/ui/theme'
import {useIsLargeWindow, useIsNarrowWindow} from '~/ui/layout/window'

export interface CurrenciesProps {
  /** Lies on a picture that needs a darker ground. */
  darkenBackground?: boolean
  goldCountAnimationDelay?: number
  /** Also on a phone, where roses are spent. */
  showsRoses?: boolean
  /**
   * Giving this also makes the roses show on a phone.
   */
  handleRosesPressed?: () => void
  handleGemsPressed?: () => void
  /**
   * Makes the gold pill touchable and, except in a narrow window, adds the plus to it.
   */
  handleBuyGold?: () => void
  style?: StyleProp<ViewStyle>
}
interface Balances {
  readonly gold: number
  readonly gems: number
  /**
   * Undefined leaves the roses out; 0 still shows them.
   */
  readonly roses?: number
  readonly roseSkin: {readonly imageSourceSingle: ImageSource}
}

/** True from a change of the value until the counter has shown it. */
function useChanged(value: number | undefined) {
  const [seen, setSeen] = useState(value)
  const [changed, setChanged] = useState(false)
  // Setting state while rendering makes React render again before the children do, so a counter
  // gets the new value and its flag together. Going from undefined to a number, as when roses come
  // into view on a wider window, is no change and does not pulse. Going from 5 to 8 is one.
  if (seen !== value) {
    setSeen(value)
    setChanged(seen !== undefined)
  }
  return [changed, () => setChanged(false)] as const
}

/** Stacked they are too low for a finger, and may not take each other's touches. */
const STACKED_HIT_SLOP = {roses: undefined, gold: {top: 8}, gems: {bottom: 8}}

/** The player's purse. A balance pulses when it changes. */
export function CurrencyBar({
  gold,
  gems,
  roses,
  roseSkin,
  darkenBackground,
  goldCountAnimationDelay,
  handleRosesPressed,
  handleGemsPressed,
  handleBuyGold,
  isStacked,
  style,
}: CurrenciesProps & Balances & {isStacked?: boolean}) {
  const [goldChanged, goldShown] = useChanged(gold)
  const [gemsChanged, gemsShown] = useChanged(gems)
  const [rosesChanged, rosesShown] = useChanged(roses)
  const isNarrow = useIsNarrowWindow()
  const {look, isDark} = useTheme()
  // White on the dark grounds, which are the night look and the darkened one; the light day pill
  // takes the theme's text colour.
  const color = darkenBackground || isDark ? 'white' : look.text
  // Builds one pill around a counter. Without a handler it is disabled and announced as an image
  // instead of a button. Stacked pills are 24 high: gold reaches 8 further up and gems 8 further
  // down, so each can be touched over 32 without overlapping the other.
  const coin = (
    key: keyof typeof STACKED_HIT_SLOP,
    onPress: (() => void) | undefined,
    label: string,
    amount: number,
    counter: React.ReactNode,
    more?: boolean,
  ) => (
    <Touchable
      key={key}
      disabled={!onPress}
      onPress={onPress}
      hitSlop={isStacked ? STACKED_HIT_SLOP[key] : undefined}
      // A label needs a role, or a screen reader says the bare number.
      role={onPress ? 'button' : 'img'}
      accessibilityLabel={strings.formatString(label, amount)}
      style={[
        styles.coin,
        !isDark && styles.day,
        darkenBackground && styles.darker,
        isStacked && styles.low,
        isNarrow && styles.narrow,
      ]}
    >
      {counter}
      {more && !isNarrow && (
        <View style={styles.plus}>
          <Icon name="plus" size={9} color="#3a2106" />
        </View>
      )}
    </Touchable>
  )
  // Kept as one fragment, so the same two pills can go into the row directly or into a column.
  const goldAndGems = (
    <>
      {coin(
        'gold',
        handleBuyGold,
        strings.currency_gold,
        gold,
        <SilverCount
          silverCount={gold}
          silverCountChanged={goldChanged}
          silverCountChangedAnimationFinished={goldShown}
          delayAnimation={goldCountAnimationDelay}
          containerStyle={styles.counter}
          color={color}
        />,
        !!handleBuyGold,
      )}
      {coin(
        'gems',
        handleGemsPressed,
        strings.currency_gems,
        gems,
        <GemCount
          gemCount={gems}
          gemCountChanged={gemsChanged}
          gemCountChangedAnimationFinished={gemsShown}
          containerStyle={styles.counter}
          color={color}
        />,
        !!handleGemsPressed,
      )}
    </>
  )
  return (
    <View style={[styles.row, isNarrow && styles.tight, style]}>
      {roses !== undefined &&
        coin(
          'roses',
          handleRosesPressed,
          strings.currency_roses,
          roses,
          <RoseCount
            roseCount={roses}
            roseCountChanged={rosesChanged}
            roseCountChangedAnimationFinished={rosesShown}
            equippedRoseSkin={roseSkin}
            containerStyle={styles.counter}
            color={color}
          />,
        )}
      {isStacked ? <View style={styles.column}>{goldAndGems}</View> : goldAndGems}
    </View>
  )
}
/**
 * The own player's purse. On a phone there is room for roses only where they lead somewhere. In a narrow window gold stands
 * above gems, which leaves a navbar room for its title.
 */
export function Currencies(props: CurrenciesProps) {
  const gold = useQuery(ownedGold)
  const gems = useQuery(ownedGems)
  const roses = useQuery(ownedRoses)
  const roseSkin = useQuery(equippedRoseSkin)
  const isLarge = useIsLargeWindow()
  const isNarrow = useIsNarrowWindow()
  // A large window always has room for roses; elsewhere they need the prop or a handler.
  const showsRoses = isLarge || props.showsRoses || !!props.handleRosesPressed
  // The computed props follow the spread and so win over it. Stacking needs a narrow window
  // without roses: with them, all three pills stay in one row and only get tighter.
  return (
    <CurrencyBar
      {...props}
      gold={gold}
      gems={gems}
      roses={showsRoses ? roses : undefined}
      isStacked={isNarrow && !showsRoses}
      roseSkin={roseSkin}
    />
  )
}

/**
 * `counter` undoes the absolute position that the counters have by default, so that they take up
 * space inside their pill.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 7},
  tight: {gap: 4},
  column: {alignItems: 'flex-end', gap: 1},
  coin: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: 32,
    paddingHorizontal: 10,
    borderRadius: 16,
    backgroundColor: 'rgba(16, 18, 48, 0.62)',
  },
  low: {height: 24},
  narrow: {paddingHorizontal: 7, gap: 4},
  day: {backgroundColor: 'rgba(255, 250, 240, 0.9)'},
  darker: {backgroundColor: 'rgba(12, 13, 36, 0.82)'},
  counter: {position: 'relative', right: 0, top: 0, alignItems: 'center'},
  plus: {
    width: 16,
    height: 16,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#f4b25b',
  },
})
