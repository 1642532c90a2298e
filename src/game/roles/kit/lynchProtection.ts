/** By day, protects one player from the village's vote: the flower child and the guardian wolf. */
import {update, type Query} from '~/base/store'
import {armedAbility} from '~/game/roles/kit/ability'
import type {Question} from '~/game/roles/kit/ask'
import {playerOfDay} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import {switchOfDay} from '~/game/roles/kit/switches'
import {livingPlayer, livingPlayerWhile} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {game} from '~/game/state/slice'
import {SOUNDS} from '~assets/out/sounds'

interface ProtectionOptions {
  readonly when: Query<boolean>
  readonly armQuestion?: () => Question
}

/**
 * Builds one protection ability for either role. The use count, the day switch and the chosen
 * player get keys that carry the role's name, so the two roles never share state. The caller
 * spreads in when the ability is open and, if wanted, a question on arming.
 */
export function lynchProtection(role: 'flower-child' | 'guardian-wolf', options: ProtectionOptions) {
  // Replaces only the first hyphen, which is enough for these two names: "flower-child" gives
  // FLOWER_CHILD.
  const prefix = role.toUpperCase().replace('-', '_')
  const protectCount = game.key(`${role}-protect-count`, 1)
  // The choice counts only while the own player and the target live and a use is left. Once
  // protectionWasUsed takes the count from 1 to 0, the condition fails for every player.
  const target = playerOfDay(`${role}-target-id`, `${role}-target-day`, `${prefix}_TARGET_SELECTED`, {
    among: livingPlayerWhile(allOf(selfIsAlive, state => protectCount(state) > 0)),
  })
  return {
    protect: armedAbility({
      ...options,
      armed: switchOfDay(`${role}-protect-active-day`, `${prefix}_SET_PROTECT_ACTIVE_DAY`),
      uses: protectCount,
      targets: livingPlayer,
      choice: target,
      // This leaves the count alone. It falls in protectionWasUsed, where Math.max keeps a
      // repeated event from taking it below 0.
      send: ({playerId}) => send(`${role}-protect`, {playerId}),
      sound: SOUNDS.GUARDIAN_WOLF_SELECT,
      deselectSound: SOUNDS.GUARDIAN_WOLF_SELECT,
    }),
    setState: game.sets(`${prefix}_SET_STATE`, {
      protectCount,
      targetPlayerId: target.KEY_PLAYER_ID,
      day: target.KEY_CHOSEN_DAY,
    }),
    protectionWasUsed: game.on(`${prefix}_PROTECTED`, state =>
      update(state, protectCount, count => Math.max(0, count - 1)),
    ),
  }
}
