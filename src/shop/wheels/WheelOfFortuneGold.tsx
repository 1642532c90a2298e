/*
 * Runs the screen of the golden wheel, whose spins are bought with roses. Pressing the button or
 * the wheel itself starts the purchase but does not turn anything. The purchase puts rewards with
 * a winner into the store, and that change starts the spin. When the wheel has faded out, the
 * inventory and the next rewards are loaded. Leaving the screen loads the inventory too, provided
 * there is still an own player id.
 */
import {useEffect, useEffectEvent} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_WHEEL_OF_FORTUNE_GOLD} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {goldenWheelSpin, initGoldenWheel, loadGoldenWheelRewardItems} from '~/shop/wheels/operations'
import {loadInventory} from '~/inventory/operations/inventory'
import {goldenWheelConditions, goldenWheelRewardItems, goldenWheelRewardNextAvailableTime} from '~/shop/wheels/state'
import {DrawScreen} from '~/shop/draws/DrawScreen'
import {Price} from '~/shop/purchase/Price'
import {useSpin} from '~/shop/wheels/useSpin'
import {NewRewardsTimer, Wheel} from '~/shop/wheels/Wheel'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {LoadState} from '~/ui/layout/LoadState'

/**
 * Both loads start together, and useSpin keeps the wheel in its last phase until the combined
 * promise settles.
 */
const reload = (): Operation<Promise<unknown>> => dispatch =>
  Promise.all([dispatch(loadInventory()), dispatch(loadGoldenWheelRewardItems())])

export function WheelOfFortuneGold() {
  const dispatch = useDispatch()
  const load = useLoad(initGoldenWheel())
  const conditions = useQuery(goldenWheelConditions)
  const rewards = useQuery(goldenWheelRewardItems)
  const nextTime = useQuery(goldenWheelRewardNextAvailableTime)
  const [phase, startSpin] = useSpin(() => dispatch(reload()))
  // The wheel turns once the server has chosen, also for whoever has left it and come back meanwhile.
  const turnToWinner = useEffectEvent(() => {
    // Until they are loaded, the rewards are those of an earlier visit.
    if (load.hasLoaded && rewards.some(({winner}) => winner)) startSpin()
  })
  // A new rewards list is what triggers the check; load.hasLoaded is read at that moment and does
  // not trigger it by itself.
  useEffect(() => turnToWinner(), [rewards])
  // The player may leave before the wheel has stopped.
  useEffect(() => () => dispatch((run, getState) => void (ownPlayerId(getState()) && run(loadInventory()))), [dispatch])

  // The price is not passed along: goldenWheelSpin reads it from the same conditions in the store.
  const ask = () => dispatch(goldenWheelSpin())

  const isIdle = !rewards.length && !!nextTime
  // This guards the price, the button and the touch area over the wheel. It is false from the
  // start of a spin until the reload after it has settled, so a turning wheel cannot be bought
  // again.
  const canSpin = load.hasLoaded && phase === 'resting' && !isIdle
  return (
    <DrawScreen
      id={SCREEN_WHEEL_OF_FORTUNE_GOLD}
      title={strings.spin_golden_wheel}
      purse={{showsRoses: true}}
      controls={
        <>
          {load.hasLoaded && isIdle && (
            <NewRewardsTimer time={nextTime} reload={() => dispatch(loadGoldenWheelRewardItems())} />
          )}
          {canSpin && <Price price={conditions?.costInRoses ?? 0} currency="roses" size={20} warnsOfShortage />}
          {canSpin && <MainButton isFilled title={strings.ads_wheel_spin} minWidth={180} onPress={ask} />}
        </>
      }
    >
      <LoadState load={load} failedTitle={strings.wheel_load_failed}>
        <View>
          <Wheel isGoldenWheel rewards={rewards} phase={phase} showAsIdle={isIdle} />
          <Touchable
            disabled={!canSpin}
            onPress={ask}
            accessibilityLabel={strings.spin_golden_wheel}
            style={styles.wheel}
          />
        </View>
      </LoadState>
    </DrawScreen>
  )
}

const styles = StyleSheet.create({wheel: {position: 'absolute', inset: 0, borderRadius: 999}})
