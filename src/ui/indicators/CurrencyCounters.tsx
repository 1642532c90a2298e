/*
 * Draws a balance beside its picture, pulses it when told that it changed, and plays the coin
 * sound as the pulse starts. The three exported counters only supply picture, label and sound
 * choice to `CoinCounter`, which holds the timing. The owner sets the changed flag and must clear
 * it in the finished callback, or the next change brings no new pulse. All counters share one
 * tally of those in front, which decides whether a covered one may be heard.
 */
import {memo, useEffect, useEffectEvent, useRef, useState, type ReactNode} from 'react'
import {StyleSheet, type StyleProp, type ViewStyle} from 'react-native'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {SOUNDS} from '~assets/out/sounds'
import {numberText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useIsInFront} from '~/base/useIsInFront'
import type {ImageSource} from '~/platform/services'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/**
 * What the three counters take alike and pass on untouched.
 */
interface Shared {
  /** Ms that a change waits: a reward flies to the counter first. */
  delayAnimation?: number
  containerStyle?: StyleProp<ViewStyle>
  /** Of the number; white. */
  color?: string
}
interface CoinCounterProps extends Shared {
  count: number
  changed?: boolean
  onFinished?: () => void
  picture: ReactNode
  /** Without the sound of coins. */
  isSilent?: boolean
  label: string
}

/**
 * Each counter adds itself while in front, and its effect's cleanup takes it off when it is
 * covered or unmounted. An unpaired change would silence covered counters, or let them sound, for
 * good.
 */
let countersInFront = 0
/** Whether a change is heard: of covered counters only where none is in front. Another screen may open before the pulse. */
function useIsHeard(hasChanged: boolean) {
  const isInFront = useIsInFront()
  const isHeard = useRef(false)
  useEffect(() => {
    if (!isInFront) return
    countersInFront++
    return () => void countersInFront--
  }, [isInFront])
  // An effect event reads the newest `isInFront` without being a dependency. The decision thus
  // falls once, when the flag turns true, and a screen that opens during the delay does not alter
  // it.
  const decide = useEffectEvent(() => {
    isHeard.current = isInFront || !countersInFront
  })
  useEffect(() => {
    if (hasChanged) decide()
  }, [hasChanged])
  // The ref itself is returned, as its value is read only when the pulse starts.
  return isHeard
}

/** A balance with its coin. Each change shows after its own delay. */
function CoinCounter({
  count,
  changed,
  onFinished,
  delayAnimation = 0,
  picture,
  isSilent = false,
  label,
  containerStyle,
  color,
}: CoinCounterProps) {
  const isHeard = useIsHeard(!!changed)
  const [shown, setShown] = useState(count)
  // Several changes can be waiting at once, so each timer is kept until it has fired.
  const waiting = useRef(new Set<ReturnType<typeof setTimeout>>())
  // Without a delay the number follows in the same render, and no timer is needed.
  if (!delayAnimation && shown !== count) setShown(count)
  // There is no cleanup here, because a newer change must not cancel an older one. With a delay of
  // 1000, a change to 15 at 0 ms and one to 20 at 400 ms show at 1000 and 1400 ms.
  useEffect(() => {
    if (!delayAnimation) return
    const timers = waiting.current
    const timer = setTimeout(() => {
      timers.delete(timer)
      setShown(count)
    }, delayAnimation)
    timers.add(timer)
  }, [count, delayAnimation])
  // Only unmounting cancels what still waits.
  useEffect(() => {
    const timers = waiting.current
    return () => timers.forEach(clearTimeout)
  }, [])
  return (
    <Motion
      name={changed ? 'pulse' : undefined}
      duration={800}
      repeat={3}
      delay={delayAnimation}
      onStart={() => {
        if (isHeard.current && !isSilent) void SoundEffectsManager.playEffect(SOUNDS.COINS)
      }}
      onEnd={onFinished}
      accessible
      role="img"
      accessibilityLabel={strings.formatString(label, shown)}
      style={[styles.row, containerStyle]}
    >
      <ThemedText style={[styles.count, color !== undefined && {color}]}>{numberText(shown)}</ThemedText>
      {picture}
    </Motion>
  )
}

interface SilverCountProps extends Shared {
  silverCount: number
  silverCountChanged?: boolean
  silverCountChangedAnimationFinished?: () => void
}
export const SilverCount = memo(function SilverCount({
  silverCount,
  silverCountChanged,
  silverCountChangedAnimationFinished,
  ...rest
}: SilverCountProps) {
  return (
    <CoinCounter
      {...rest}
      count={silverCount}
      changed={silverCountChanged}
      onFinished={silverCountChangedAnimationFinished}
      picture={<Picture name="silver_coin" size={22} style={styles.picture} />}
      label={strings.currency_gold}
    />
  )
})

interface GemCountProps extends Shared {
  gemCount: number
  gemCountChanged?: boolean
  gemCountChangedAnimationFinished?: () => void
}
export const GemCount = memo(function GemCount({
  gemCount,
  gemCountChanged,
  gemCountChangedAnimationFinished,
  ...rest
}: GemCountProps) {
  return (
    <CoinCounter
      {...rest}
      count={gemCount}
      changed={gemCountChanged}
      onFinished={gemCountChangedAnimationFinished}
      picture={<Picture name="gem" size={22} style={styles.picture} />}
      label={strings.currency_gems}
    />
  )
})

interface RoseCountProps extends Shared {
  roseCount: number
  roseCountChanged?: boolean
  roseCountChangedAnimationFinished?: () => void
  /** How the player's roses look. */
  equippedRoseSkin: {readonly imageSourceSingle: ImageSource}
}
/**
 * Roses take their picture from the equipped skin and pulse without a sound.
 */
export const RoseCount = memo(function RoseCount({
  roseCount,
  roseCountChanged,
  roseCountChangedAnimationFinished,
  equippedRoseSkin,
  ...rest
}: RoseCountProps) {
  return (
    <CoinCounter
      {...rest}
      count={roseCount}
      changed={roseCountChanged}
      onFinished={roseCountChangedAnimationFinished}
      picture={<Picture source={equippedRoseSkin.imageSourceSingle} resizeMode="cover" style={styles.rose} />}
      isSilent
      label={strings.currency_roses}
    />
  )
})

/**
 * By default a counter is pinned to the top right of its parent; `containerStyle` is applied last
 * and can override that.
 */
const styles = StyleSheet.create({
  row: {position: 'absolute', right: 12, top: 10, flexDirection: 'row'},
  count: {
    fontSize: 16,
    fontWeight: '800',
    color: 'white',
    backgroundColor: 'transparent',
    marginTop: 2,
    fontVariant: ['tabular-nums'],
  },
  picture: {marginLeft: 5, marginTop: 1},
  rose: {marginLeft: 5, marginTop: 1, width: 14, height: 22},
})
