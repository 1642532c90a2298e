/** A role card a day, for those who have bought the bundle. */
import {DAY} from '~/base/durations'
import {MONTHLY_BUNDLE_DAYS} from '~/shop/records/monthlyBundle'
import {Refusal} from '../auth/refusal.ts'
import {perWorld, type World} from '../world.ts'
import {belongings} from './belongings.ts'
import {iso} from './profile.ts'
import {signedIn} from './signedIn.ts'

/**
 * Keeps one running bundle per player: starting it sets the count to zero, each claim gives a box
 * and moves the next claim a day on, and the last claim removes it.
 */
const bundles = perWorld(() => new Map<string, {currentDay: number; nextClaimTime: string}>())

export const hasMonthlyBundle = (world: World, id: string) => bundles(world).has(id)
/**
 * The first claim time lies a day back, so a card can be claimed at once. Starting again replaces
 * a running bundle and its count.
 */
export const startMonthlyBundle = (world: World, id: string) =>
  void bundles(world).set(id, {currentDay: 0, nextClaimTime: iso(world.now() - DAY)})

export const monthlyBundleRoutes = signedIn('/core', {
  GET: {'/roleCards/monthlyBundle': ({id}, {world}) => bundles(world).get(id)},
  POST: {
    '/roleCards/monthlyBundle/claimDay'({id}, {world}) {
      const progress = bundles(world).get(id)
      if (!progress || Date.parse(progress.nextClaimTime) > world.now())
        throw new Refusal(409, 'There is no card to claim')
      belongings(world, id).give({type: 'CARD_LOOT_BOX', amount: 1})
      progress.currentDay++
      // Counted from this claim, not from when it fell due. A late claim postpones the rest, and
      // no card is lost, since the bundle ends by claims and not by date.
      progress.nextClaimTime = iso(world.now() + DAY)
      // After the last claim `hasMonthlyBundle` is false, and the answer below is undefined.
      if (progress.currentDay === MONTHLY_BUNDLE_DAYS) bundles(world).delete(id)
      return bundles(world).get(id)
    },
  },
})
