/** Twice a game, chooses by day a player who sleeps through the next night. */
import {strings} from '~/base/texts/strings'
import {playerOfDay} from '~/game/roles/kit/choice'
import type {RoleState} from '~/game/roles/kit/role'
import {sleepAbility} from '~/game/roles/nightmareWerewolf/sleep'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'

const target = playerOfDay(
  'nightmare-werewolf-target-player-id',
  'nightmare-werewolf-target-day',
  'NIGHTMARE_WEREWOLF_TARGET_SELECTED',
)

/**
 * The role name also forms the keys and actions, such as 'nightmare-werewolf-asleep-count' and
 * NIGHTMARE_WEREWOLF_REMOVE_ASLEEP, so renaming it renames the stored state.
 */
const sleep = sleepAbility('nightmare-werewolf', {
  count: 2,
  choice: target,
  // `msg` stays unformatted here, as `sleepAbility` fills in the player's name.
  question: () => ({
    title: strings.role_nightmare_werewolf_asleep,
    msg: strings.role_nightmare_werewolf_asleep_msg,
    image: 'nightmare_werewolf_ghost_dark_filled',
    hintId: roleHintIds.NIGHTMARE_WEREWOLF_ASLEEP_HINT,
  }),
})
export const {putToSleep} = sleep

const setState = game.sets('NIGHTMARE_WEREWOLF_SET_STATE', {
  playerId: target.KEY_PLAYER_ID,
  day: target.KEY_CHOSEN_DAY,
  asleepRemaining: sleep.KEY_ASLEEP_COUNT,
})

/**
 * The 'nightmare-werewolf-asleep-used' event lowers the count by one, from 2 to 1 to 0, where it
 * stops. 'nightmare-werewolf-state' sets it outright.
 */
export const events = {
  'nightmare-werewolf-state': setState,
  'nightmare-werewolf-asleep-used': () => sleep.removeAsleep(),
} satisfies RoleState['events']
