/** Shoots by day, at most once a day. */
import {get, not, set, update} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility} from '~/game/roles/kit/ability'
import type {Question} from '~/game/roles/kit/ask'
import {afterFirstDiscussion, allOf, canPerformVillageDayAction} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {killablePlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {isToday, KEY_DAY} from '~/game/state/phase'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'

/**
 * Counts as 2 until a gunner-state event or a shot changes it.
 */
const KEY_BULLET_COUNT = game.key('gunner-bullet-count', 2)
/**
 * Has no default, so it is empty until the first shot or a state event that brings a day.
 */
const KEY_BULLET_SHOOT_DAY = game.key<number>('gunner-bullet-shoot-day')

const setState = game.sets('GUNNER_SET_STATE', {
  shotsRemaining: KEY_BULLET_COUNT,
  lastBulletUsedOnDay: KEY_BULLET_SHOOT_DAY,
})
/**
 * Count and day change in one action, so no reader sees one without the other. A shot on day 3
 * with 2 bullets leaves 1 bullet and shoot day 3, which closes the ability until day 4.
 */
const removeBullet = game.on('GUNNER_REMOVE_BULLET', state => {
  const next = update(state, KEY_BULLET_COUNT, count => count - 1)
  return set(next, KEY_BULLET_SHOOT_DAY, get(state, KEY_DAY))
})

/**
 * Takes the hint id as a parameter, so another ability can ask the same question under its own
 * hint.
 */
export const shotQuestion = (playerName: string, hintId: string): Question => ({
  title: strings.formatString(strings.role_gunner_use_bullet_title, playerName),
  msg: strings.role_gunner_use_bullet_message,
  positiveBtnText: strings.common_shoot,
  image: 'gunner_voting_shoot',
  hintId,
})

/**
 * The button arms the ability for the day and a seat then receives the shot. Bullets left and the
 * day of the last shot are separate limits, so a second bullet has to wait for another day.
 */
export const shoot = armedAbility({
  armed: switchOfDay('gunner-bullet-selected-day', 'GUNNER_BULLET_SELECTED_DAY'),
  when: allOf(canPerformVillageDayAction, afterFirstDiscussion, not(isToday(KEY_BULLET_SHOOT_DAY))),
  uses: KEY_BULLET_COUNT,
  targets: killablePlayer,
  question: ({playerName}) => shotQuestion(playerName, roleHintIds.GUNNER_SHOOT_HINT),
  villagerWarning: () => strings.gunner_role_known_hint,
  send: ({playerId}) => send('gunner-shoot', {playerId}),
  // Takes the bullet off at once, without waiting for a gunner-state event, which later overwrites
  // both values.
  onSent: () => removeBullet(),
})

export const events = {'gunner-state': setState} satisfies RoleState['events']
