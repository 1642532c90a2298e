/** The talismans that had a say in the deal, and what becomes of them. */
import {set} from '~/base/store'
import type {AppliedTalisman} from '~/game/records/appliedTalisman'
import {game} from '~/game/state/slice'

/** A perk of the equipped role card: its player's talismans are not used up. */
export const KEY_NO_TALISMAN_CONSUMED = game.key('no-talisman-consumed', false)
export const noTalismanConsumedSet = game.on('SET_NO_TALISMAN_CONSUMED', state =>
  set(state, KEY_NO_TALISMAN_CONSUMED, true),
)

const GONE = 'fadeOut'
const BLINK = [{opacity: 1}, {opacity: 0.1}, {opacity: 1}, {opacity: 0.1}, {opacity: 1}] as const
interface Fate {
  readonly left: number
  readonly picture?: typeof GONE
  readonly label?: typeof GONE | typeof BLINK
}
/** How many are left, and how picture and number show it. */
export function fateOf(
  {count = 1, consumed}: AppliedTalisman,
  stage: {readonly animationFinished: boolean; readonly isRevealed: boolean; readonly spares: boolean},
): Fate {
  if (stage.spares || !stage.animationFinished) return {left: count}
  if (!stage.isRevealed) return {left: count, picture: GONE, label: GONE}
  if (!consumed) return {left: count}
  return count > 1 ? {left: count - 1, label: BLINK} : {left: 0, label: GONE}
}
