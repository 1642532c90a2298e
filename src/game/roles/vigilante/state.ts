/** Has one bullet and one reveal, and uses at most one of them a day. */
import {not} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {shotQuestion} from '~/game/roles/gunner/state'
import {armedAbility} from '~/game/roles/kit/ability'
import {afterFirstDiscussion, allOf, canPerformVillageDayAction} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {mutuallyExclusive, switchOfDay} from '~/game/roles/kit/switches'
import {killablePlayer, matchingAll, type PlayerTest} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {isToday, KEY_DAY} from '~/game/state/phase'
import {playerById} from '~/game/state/queries/people'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'
import {featureFlag} from '~/settings/featureFlags/state'

const KEY_BULLET_COUNT = game.key('vigilante-bullet-count', 1)
const KEY_BULLET_SHOOT_DAY = game.key<number>('vigilante-bullet-shoot-day')
const KEY_REVEAL_COUNT = game.key('vigilante-reveal-count', 1)
const KEY_REVEAL_USED_DAY = game.key<number>('vigilante-reveal-used-day')

/**
 * Count and day travel in one action, so a spent bullet is stored together with the day that
 * blocks the reveal. The reveal's setter below works the same way in the other direction.
 */
const setBulletLeft = game.sets('VIGILANTE_SET_BULLETS', {bullets: KEY_BULLET_COUNT, day: KEY_BULLET_SHOOT_DAY})
const setRevealLeft = game.sets('VIGILANTE_SET_REVEAL', {reveals: KEY_REVEAL_COUNT, day: KEY_REVEAL_USED_DAY})

const bulletSwitch = switchOfDay('vigilante-bullet-selected-day', 'VIGILANTE_BULLET_SELECTED_DAY')
const revealSwitch = switchOfDay('vigilante-reveal-selected-day', 'VIGILANTE_REVEAL_SELECTED_DAY')
mutuallyExclusive(bulletSwitch, revealSwitch)

const canAct = allOf(canPerformVillageDayAction, afterFirstDiscussion)
/**
 * A player who cannot be found also counts as unknown, because the optional chain yields
 * undefined.
 */
const hasUnknownRole: PlayerTest = playerId => state => !playerById(playerId)(state)?.role

/**
 * Each ability is closed on the day the other was used. Shooting on day 3 stores 0 bullets and day
 * 3, so reveal stays shut for the rest of day 3; on day 4 its own count of 1 still allows it.
 */
export const shoot = armedAbility({
  armed: bulletSwitch,
  when: allOf(canAct, not(isToday(KEY_REVEAL_USED_DAY))),
  uses: KEY_BULLET_COUNT,
  targets: killablePlayer,
  question: ({playerName}) => shotQuestion(playerName, roleHintIds.VIGILANTE_SHOOT_HINT),
  villagerWarning: () => strings.gunner_role_known_hint,
  send: ({playerId}) => send('vigilante-shoot', {playerId}),
  // Stores the spent bullet locally on sending; a later vigilante-state event overwrites both
  // values with the server's.
  onSent: state => setBulletLeft({bullets: 0, day: KEY_DAY(state)}),
})

/**
 * Targets are narrower than for shoot: a player whose role is already known has nothing left to
 * reveal.
 */
export const reveal = armedAbility({
  armed: revealSwitch,
  when: allOf(canAct, not(isToday(KEY_BULLET_SHOOT_DAY))),
  uses: KEY_REVEAL_COUNT,
  targets: matchingAll(killablePlayer, hasUnknownRole),
  // Reads the state because the wording depends on whether the feature flag makes role reveals
  // private.
  question: ({playerName}, state) => ({
    title: strings.role_vigilante_name,
    msg: strings.formatString(
      featureFlag('privateRoleRevealsEnabled')(state)
        ? strings.role_vigilante_reveal_hint_private
        : strings.role_vigilante_reveal_hint,
      playerName,
    ),
    positiveBtnText: strings.common_reveal,
    image: 'vigilante_reveal',
    hintId: roleHintIds.VIGILANTE_REVEAL_HINT,
  }),
  send: ({playerId}) => send('vigilante-reveal', {playerId}),
  onSent: state => setRevealLeft({reveals: 0, day: KEY_DAY(state)}),
})

/**
 * One event refreshes both abilities, renaming shootDay and revealDay to the day field that each
 * setter expects.
 */
export const events = {
  'vigilante-state': ({bullets, reveals, shootDay, revealDay}) => [
    setBulletLeft({bullets, day: shootDay}),
    setRevealLeft({reveals, day: revealDay}),
  ],
} satisfies RoleState['events']
