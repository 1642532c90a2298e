/*
 * Draws a prize wheel with its pointer and prizes, and the countdown to new rewards, for the free
 * and the golden wheel alike. The rewards go through slotsOf, which settles the places and the
 * winning slot, and prizeOf turns a reward into what the prize components draw. The phase comes
 * from the parent's useSpin, and the motions use that hook's durations so that picture and phase
 * end together. The rewards must stay the same from the start of a spin until the wheel has faded
 * out, because the winning slot is computed again on each render.
 */
import {StyleSheet, View} from 'react-native'
import {numberText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {Rays, useStageSize} from '~/shop/draws/DrawScreen'
import {PrizePicture, WonPrize, type Prize} from '~/shop/draws/PrizeCard'
import type {WheelItemType, WheelReward} from '~/shop/records/wheel'
import {FADE_OUT_MS, SPIN_MS, type SpinPhase} from '~/shop/wheels/useSpin'
import {config} from '~/base/config'
import {Motion} from '~/ui/animation/Motion'
import type {Step} from '~/ui/animation/motions'
import {TimerView} from '~/ui/indicators/TimerView'
import {colors} from '~/ui/palette'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import type {PictureName} from '~assets/out/pictures'

/**
 * The angle of a slot, the number of prepared spins and the limit on shown rewards follow from
 * this count.
 */
const SLOTS = 8
const SLOT_DEGREES = 360 / SLOTS
/**
 * Keep this a whole number: a spin starts that many full turns back, which looks the same as the
 * resting wheel at 0 degrees, so the start shows no jump.
 */
const TURNS = 10

/** For each slot, the spin that ends on it. The steps slow down on top of the motion's own easing. */
const spins = Array.from({length: SLOTS}, (_, slot) =>
  Array.from({length: 41}, (_, step): Step => {
    // The share left to turn falls from 1 at step 0 to 0 at step 40; at step 20 it is 0.5 ** 1.6,
    // about 0.33. For slot 2 the rotation runs from -(3600 - 90) = -3510 to 0. Wheel holds the
    // disc itself at -90 degrees meanwhile, so the sum goes from -3600 to -90 and slot 2 ends at
    // the top.
    const remaining = (1 - step / 40) ** 1.6
    return {rotate: -(TURNS * 360 - slot * SLOT_DEGREES) * remaining}
  }),
)

/**
 * Number(isGolden) picks the picture: index 0 for the free wheel, 1 for the golden one. A type
 * without an entry falls through to the later cases of prizeOf.
 */
const goldPictures: {readonly [Type in WheelItemType]?: readonly [free: PictureName, golden: PictureName]} = {
  SILVER: ['silver_coin', 'silver_coin'],
  SILVER_RARE: ['silver_rare', 'gold_pile_2'],
  SILVER_EPIC: ['silver_epic', 'gold_pile_3'],
  SILVER_LEGENDARY: ['silver_legendary', 'gold_pile_5'],
}

function prizeOf(item: WheelReward, isGolden: boolean): Prize {
  const {type, silver} = item
  const picture = type && goldPictures[type]?.[Number(isGolden)]
  if (picture) return {reward: {type: 'GOLD'}, amount: silver, picture}
  if (type === 'ROSE') return {reward: {type: 'ROSE_PACKAGE', rosePackageId: config.singleRosePackageId}}
  // The spread comes first so that a missing type is replaced by an empty string.
  return {reward: {...item.toObject(), type: type ?? ''}}
}

/** Rewards keep their places, so the wheel does not give the result away. A winner beyond the last slot takes that one. */
function slotsOf(rewards: readonly WheelReward[]) {
  // The slice is a new array, so moving the winner leaves the caller's list untouched. With ten
  // rewards and the winner at index 9, it replaces the one at index 7 and winnerSlot becomes 7.
  const slots = rewards.slice(0, SLOTS)
  const winner = rewards.find(reward => reward.winner)
  if (winner && !slots.includes(winner)) slots[SLOTS - 1] = winner
  // Without a winner the slot falls back to 0, which keeps the lookup in spins valid.
  return {slots, winnerSlot: winner ? slots.indexOf(winner) : 0, winner}
}

interface WheelProps {
  rewards: readonly WheelReward[]
  phase: SpinPhase
  isGoldenWheel?: boolean
  /** It waits for new rewards. */
  showAsIdle?: boolean
}

export function Wheel({rewards, phase, isGoldenWheel = false, showAsIdle}: WheelProps) {
  const stage = useStageSize()
  // A stage of 400 by 600 gives min(368, 528, 640) = 368. The prizes, texts and pointer are scaled
  // from this size.
  const size = Math.min(stage.width * 0.92, stage.height * 0.88, 640)
  const square = {width: size, height: size}
  const {slots, winnerSlot, winner} = slotsOf(rewards)
  // A resting wheel stands at 0 degrees without a motion, even if its rewards already name a
  // winner.
  const isResting = phase === 'resting'
  const hasStopped = phase === 'won' || phase === 'leaving'
  return (
    <Motion
      name={phase === 'leaving' ? 'fadeOut' : 'fadeIn'}
      duration={phase === 'leaving' ? FADE_OUT_MS : 700}
      style={styles.centre}
    >
      <View style={[styles.glow, square, showAsIdle && styles.dimmed]}>
        <Motion name={isResting ? undefined : spins[winnerSlot]} duration={SPIN_MS}>
          <View
            testID="wheel"
            style={[square, {transform: [{rotate: `${isResting ? 0 : -winnerSlot * SLOT_DEGREES}deg`}]}]}
          >
            <Picture name={isGoldenWheel ? 'wheel_of_fortune2' : 'wheel_of_fortune'} size={size} style={styles.disc} />
            {slots.map((item, slot) => (
              <View
                key={slot}
                style={[styles.slot, {paddingTop: size * 0.085, transform: [{rotate: `${slot * SLOT_DEGREES}deg`}]}]}
              >
                <Motion name={hasStopped && !item.winner ? 'zoomOut' : undefined} duration={900} style={styles.centre}>
                  <PrizePicture prize={prizeOf(item, isGoldenWheel)} size={size * 0.17} />
                  {item.silver > 0 && (
                    <ThemedText style={[styles.amount, {fontSize: size * 0.042}]}>{numberText(item.silver)}</ThemedText>
                  )}
                </Motion>
              </View>
            ))}
          </View>
        </Motion>
      </View>
      <Motion
        {...(phase === 'spinning'
          ? {name: 'swing', duration: SPIN_MS / 25, repeat: 20}
          : {name: 'bob', duration: 6000, repeat: Infinity})}
        style={[styles.over, {top: -size * 0.06}]}
      >
        <Picture name={isGoldenWheel ? 'wheel_of_fortune_arrow2' : 'wheel_of_fortune_arrow'} size={size * 0.14} />
      </Motion>
      {showAsIdle && (
        <Motion name="bob" duration={3000} repeat={Infinity} style={styles.over}>
          <Picture name="wheel_asleep" size={size * 0.42} />
        </Motion>
      )}
      {hasStopped && winner && (
        <>
          <Rays size={size * 1.3} />
          <Motion name="popIn" duration={700} testID="wheel-prize" style={styles.over}>
            <WonPrize prize={prizeOf(winner, isGoldenWheel)} width={size * 0.38} />
          </Motion>
        </>
      )}
    </Motion>
  )
}

export const NewRewardsTimer = ({time, reload}: {time: string; reload: () => Promise<unknown>}) => (
  <TimerView
    endDate={time}
    formatString={left => strings.formatString(strings.wheel_new_rewards_time, left)}
    reload={reload}
    fontSize={20}
    fontWeight="800"
  />
)

/**
 * A slot covers the whole square, so turning it about its centre carries the prize from the top
 * edge to its place on the rim. The disc picture is offset by half a slot, 22.5 degrees, against
 * the slots.
 */
const styles = StyleSheet.create({
  centre: {alignItems: 'center', justifyContent: 'center'},
  over: {position: 'absolute'},
  glow: {borderRadius: 999, boxShadow: `0px 0px 60px ${colors.accent}55`},
  dimmed: {opacity: 0.45},
  disc: {transform: [{rotate: `${SLOT_DEGREES / 2}deg`}]},
  slot: {position: 'absolute', inset: 0, alignItems: 'center'},
  amount: {
    overflow: 'hidden',
    paddingHorizontal: 7,
    borderRadius: 12,
    backgroundColor: colors.night,
    fontWeight: '800',
  },
})
