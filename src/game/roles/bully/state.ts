/** Throws a rock once a day. The server limits the rocks, the kills, or neither. */
import {get, not, sameItems, set, update, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility} from '~/game/roles/kit/ability'
import {afterFirstDiscussion, allOf, canPerformVillageDayAction} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {except, killablePlayer, listedIn, livingPlayerWhile, matchingAll} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {isToday, KEY_DAY} from '~/game/state/phase'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {gameIsRunning} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'

/**
 * The key has no default, so the count is undefined until the server sends one. Undefined means
 * that this limit does not apply, so code reading either count must keep undefined apart from 0.
 */
const KEY_ROCK_COUNT = game.key<number>('bully-rock-count')
const KEY_KILLS_COUNT = game.key<number>('bully-kills-count')
const KEY_CONCUSSED_PLAYER_IDS = game.key('bully-concussed-player-ids', NO_IDS, sameItems)
const KEY_ROCK_THROW_DAY = game.key<number>('bully-rock-throw-day')

const setState = game.sets('BULLY_SET_STATE', {
  rockCount: KEY_ROCK_COUNT,
  killsCount: KEY_KILLS_COUNT,
  concussedPlayerIds: KEY_CONCUSSED_PLAYER_IDS,
  rockThrowDay: KEY_ROCK_THROW_DAY,
})
const removeRock = game.on<{playerId: string}>('BULLY_REMOVE_ROCK', (state, {playerId}) => {
  // Undefined stays undefined and 0 stays 0, because the subtraction runs for a truthy count
  // alone: 3 becomes 2, 0 does not become -1.
  const thrown = update(state, KEY_ROCK_COUNT, count => count && count - 1)
  const hit = update(thrown, KEY_CONCUSSED_PLAYER_IDS, ids => [...ids, playerId])
  // Today's number makes isToday true for this key, which shuts the ability until the day changes.
  // Reading it from the old state is fine, since neither update above touches the day.
  return set(hit, KEY_ROCK_THROW_DAY, get(state, KEY_DAY))
})

/**
 * Compares with exactly 0, so a missing limit still counts as having a rock.
 */
const hasRock: Query<boolean> = state => KEY_ROCK_COUNT(state) !== 0
const hasNoKillLeft: Query<boolean> = state => KEY_KILLS_COUNT(state) === 0
/**
 * Rocks come before kills, and ?? passes over a missing count but not over 0. With 2 rocks and 1
 * kill it gives 2, with 0 rocks it gives 0, with no rock limit and 1 kill it gives 1, and with
 * neither limit undefined.
 */
export const badgeCount: Query<number | undefined> = state => KEY_ROCK_COUNT(state) ?? KEY_KILLS_COUNT(state)
export const isConcussed = matchingAll(
  listedIn(KEY_CONCUSSED_PLAYER_IDS),
  livingPlayerWhile(allOf(gameIsRunning, selfIsAlive)),
)

/**
 * Someone already concussed remains a target until the kills count is exactly 0. After that only
 * players who are not concussed can be hit.
 */
export const throwRock = armedAbility({
  armed: switchOfDay('bully-rock-selected-day', 'BULLY_ROCK_SELECTED_DAY'),
  when: allOf(canPerformVillageDayAction, afterFirstDiscussion, hasRock, not(isToday(KEY_ROCK_THROW_DAY))),
  targets: matchingAll(killablePlayer, except(matchingAll(isConcussed, () => hasNoKillLeft))),
  question: () => ({
    title: strings.role_bully_use_rock_title,
    msg: strings.role_bully_use_rock_message,
    positiveBtnText: strings.common_throw,
    image: 'bully_grid_overlay',
    hintId: roleHintIds.BULLY_THROW_HINT,
  }),
  villagerWarning: () => strings.gunner_role_known_hint,
  send: ({playerId}) => send('bully-throw-rock', {playerId}),
  // Books the throw locally without waiting for 'bully-state': count, concussed list and day
  // change together, and the server's next state then writes the same keys.
  onSent: (_, {playerId}) => removeRock({playerId}),
})

export const events = {'bully-state': setState} satisfies RoleState['events']
