/** Once by day puts a player to sleep for the next night; twice at night mutes one for the next day. */
import {update} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility} from '~/game/roles/kit/ability'
import {playerOfDay} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {except, livingPlayer, matchingAll, type PlayerTest} from '~/game/roles/kit/targets'
import {livingOpponent, sleepAbility} from '~/game/roles/nightmareWerewolf/sleep'
import {send} from '~/game/send'
import {KEY_DAY} from '~/game/state/phase'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'
import {SOUNDS} from '~assets/out/sounds'

const KEY_MUTE_COUNT = game.key('voodoo-werewolf-mute-count', 2)
const KEY_PREVIOUSLY_MUTED_PLAYER_ID = game.key<string>('voodoo-werewolf-previously-muted-player-id')
const KEY_PREVIOUSLY_MUTED_DAY = game.key<number>('voodoo-werewolf-previously-muted-day')
const asleepTarget = playerOfDay(
  'voodoo-werewolf-asleep-target-player-id',
  'voodoo-werewolf-asleep-target-day',
  'VOODOO_WEREWOLF_ASLEEP_TARGET_SELECTED',
)
/**
 * Picks are limited to living players at night, a restriction that asleepTarget does not set.
 */
const muteTarget = playerOfDay(
  'voodoo-werewolf-mute-target-player-id',
  'voodoo-werewolf-mute-target-day',
  'VOODOO_WEREWOLF_MUTE_TARGET_SELECTED',
  {among: playerId => allOf(isNight, livingPlayer(playerId))},
)

const sleep = sleepAbility('voodoo-werewolf', {
  count: 1,
  choice: asleepTarget,
  question: () => ({
    title: strings.role_voodoo_werewolf_asleep,
    msg: strings.role_voodoo_werewolf_asleep_msg,
    image: 'icon_voodoo_werewolf_sleep',
    hintId: roleHintIds.VOODOO_WEREWOLF_ASLEEP_HINT,
  }),
})
export const {putToSleep} = sleep

/**
 * Also writes the sleep counter, whose key belongs to the shared sleep ability, so one server
 * event can refresh both counts.
 */
const setState = game.sets('VOODOO_WEREWOLF_SET_STATE', {
  asleepRemaining: sleep.KEY_ASLEEP_COUNT,
  muteRemaining: KEY_MUTE_COUNT,
  previousMutedPlayerId: KEY_PREVIOUSLY_MUTED_PLAYER_ID,
  previousMutedDay: KEY_PREVIOUSLY_MUTED_DAY,
})
/**
 * The floor at 0 keeps a repeated event from making the count negative: 2, 1, 0, then still 0.
 */
const removeMute = game.on('VOODOO_WEREWOLF_REMOVE_MUTE', state =>
  update(state, KEY_MUTE_COUNT, count => Math.max(0, count - 1)),
)

/**
 * Both the player and the day must match. A mute stored for day 3 blocks that player while the day
 * is 4, since 4 - 1 is 3, and no longer on day 5.
 */
const wasMutedLastNight: PlayerTest = playerId => state =>
  KEY_PREVIOUSLY_MUTED_PLAYER_ID(state) === playerId && KEY_PREVIOUSLY_MUTED_DAY(state) === KEY_DAY(state) - 1

/**
 * The same player cannot be muted two nights in a row. Sending does not lower the count here; that
 * happens when the voodoo-werewolf-mute-used event arrives.
 */
export const mute = armedAbility({
  armed: switchOfDay('voodoo-werewolf-mute-selected-day', 'VOODOO_WEREWOLF_MUTE_SELECTED_DAY'),
  when: canPerformNightAction,
  uses: KEY_MUTE_COUNT,
  targets: matchingAll(livingOpponent, except(wasMutedLastNight)),
  choice: muteTarget,
  send: ({playerId}) => send('voodoo-werewolf-mute', {playerId}),
  sound: SOUNDS.ROLE_GRUMPY_GRANDMA_NO,
  deselectSound: SOUNDS.ROLE_GRUMPY_GRANDMA_NO,
})

/**
 * The server sends the current day, while the previous mute belongs to the day before: day 4 is
 * stored as 3, which wasMutedLastNight then matches on day 4. A missing day stays undefined, as
 * subtracting from it would give NaN. The fields left in counts reach setState unchanged, so they
 * must carry its names; the two current targets go to their own stores with the undiminished day.
 */
export const events = {
  'voodoo-werewolf-state': ({asleepPlayerId, mutedPlayerId, day, ...counts}) => [
    setState({...counts, previousMutedDay: day === undefined ? undefined : day - 1}),
    asleepTarget.setState({targetPlayerId: asleepPlayerId, day}),
    muteTarget.setState({targetPlayerId: mutedPlayerId, day}),
  ],
  'voodoo-werewolf-asleep-used': () => sleep.removeAsleep(),
  'voodoo-werewolf-mute-used': () => removeMute(),
} satisfies RoleState['events']
