/** From the second night on, mutes a player for the next day; never the same one twice in a row. */
import {get, set} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {seatAbility} from '~/game/roles/kit/ability'
import {knownVillager} from '~/game/roles/kit/ask'
import {playerOfDay} from '~/game/roles/kit/choice'
import {allOf, fromNight} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {except, hasId, matchingAll, otherLivingPlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {game} from '~/game/state/slice'
import {SOUNDS} from '~assets/out/sounds'

/**
 * Keeps the chosen player together with a day, under two keys. KEY_PLAYER_ID gives the stored id
 * on its own, which is what newDayStarted reads.
 */
export const target = playerOfDay(
  'grumpy-grandma-target-player-id',
  'grumpy-grandma-target-day',
  'GRUMPY_GRANDMA_TARGET_SELECTED',
)
/**
 * The player who may not be chosen now. It is written from two sides: newDayStarted copies the
 * local choice, and the state event brings its own value.
 */
const KEY_LAST_TARGET_PLAYER_ID = game.key<string>('grumpy-grandma-last-target-player-id')
const setLastTarget = game.sets('GRUMPY_GRANDMA_SET_LAST_TARGET', {playerId: KEY_LAST_TARGET_PLAYER_ID})

/** The choice is never cleared, so after a night without one the older target stays barred. */
export const newDayStarted = game.on('GRUMPY_GRANDMA_NEW_DAY_STARTED', state =>
  set(state, KEY_LAST_TARGET_PLAYER_ID, get(state, target.KEY_PLAYER_ID)),
)

/**
 * If p3 is muted on night 2, newDayStarted makes p3 the last target and night 3 refuses p3.
 * Choosing p4 then replaces that entry on the next day, so p3 is open again on night 4.
 */
export const mute = seatAbility({
  when: allOf(canPerformNightAction, fromNight(2)),
  targets: matchingAll(otherLivingPlayer, except(hasId(KEY_LAST_TARGET_PLAYER_ID))),
  choice: target,
  // Only a player already known to be a villager brings up the warning; undefined means there is
  // no question to ask.
  question: ({playerId}, state) =>
    knownVillager(playerId)(state)
      ? {title: strings.common_warning, msg: strings.grumpy_grandma_role_known_hint, positiveBtnText: strings.common_ok}
      : undefined,
  send: ({playerId}) => send('grumpy-grandma-mute', {playerId}),
  sound: SOUNDS.ROLE_GRUMPY_GRANDMA_NO,
  deselectSound: SOUNDS.ROLE_GRUMPY_GRANDMA_NO,
})

/**
 * lastTargetPlayerId is passed on separately, because target was built without that key.
 */
export const events = {
  'grumpy-grandma-state': state => [target.setState(state), setLastTarget({playerId: state.lastTargetPlayerId})],
} satisfies RoleState['events']
