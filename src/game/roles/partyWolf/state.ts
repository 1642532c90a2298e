/** Kills by day: once per game, or once a day where the server says so. */
import {not, type Query} from '~/base/store'
import {armedAbility} from '~/game/roles/kit/ability'
import {afterFirstDiscussion, allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {killablePlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {isToday, KEY_DAY} from '~/game/state/phase'
import {canPerformDayAction} from '~/game/state/queries/effects'
import {game} from '~/game/state/slice'

/**
 * Has no default, so it reads as undefined until a kill day is known.
 */
const KEY_LAST_KILL_DAY = game.key<number>('party-wolf-last-kill-day')
const KEY_RESET_DAILY = game.key('party-wolf-reset-ability-daily', false)

const setState = game.sets('PARTY_WOLF_SET_STATE', {lastKillDay: KEY_LAST_KILL_DAY, resetDaily: KEY_RESET_DAILY})
const killPlayer = game.sets('PARTY_WOLF_SET_LAST_KILL_DAY', {day: KEY_LAST_KILL_DAY})

/**
 * Without the daily reset, a last kill on day 2 spends the ability for good. With the reset it is
 * not spent, and the isToday test in kill blocks just the rest of day 2.
 */
const isSpent: Query<boolean> = state => !KEY_RESET_DAILY(state) && (KEY_LAST_KILL_DAY(state) ?? 0) > 0
const armed = switchOfDay('party-wolf-kill-selection-day', 'PARTY_WOLF_SET_SELECTION_DAY')

export const kill = armedAbility({
  armed,
  when: allOf(canPerformDayAction, afterFirstDiscussion, not(isToday(KEY_LAST_KILL_DAY))),
  isSpent,
  targets: killablePlayer,
  send: ({playerId}) => send('party-wolf-kill', {playerId}),
  // Notes today as the kill day once the command is sent, so a second kill is blocked before the
  // server answers.
  onSent: state => killPlayer({day: KEY_DAY(state)}),
})

export const events = {
  'party-wolf-state': state => [setState(state), armed.switched({day: undefined})],
} satisfies RoleState['events']
