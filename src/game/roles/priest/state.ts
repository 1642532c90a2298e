/** Throws holy water by day, at most once a day. */
import {get, not, set, update} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility} from '~/game/roles/kit/ability'
import {afterFirstDiscussion, allOf, canPerformVillageDayAction} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {except, killablePlayer, matchingAll, type PlayerTest} from '~/game/roles/kit/targets'
import {asWarning} from '~/game/roles/kit/ask'
import {send} from '~/game/send'
import {isToday, KEY_DAY} from '~/game/state/phase'
import {playerIfRoleKnown} from '~/game/state/queries/people'
import {game} from '~/game/state/slice'
import {KEY_SECT_MEMBER_PLAYER_IDS} from '~/game/state/teams'
import {roleHintIds} from '~/intros/ids'
import {Team} from '~/roles/records/team'
import {featureFlag} from '~/settings/featureFlags/state'

/**
 * One holy water is assumed until 'priest-state' brings the real number.
 */
const KEY_HOLY_WATER_COUNT = game.key('priest-holy-water-count', 1)
const KEY_HOLY_WATER_USED_DAY = game.key<number>('priest-holy-water-used-day')

const setHolyWatersLeft = game.sets('PRIEST_SET_HOLY_WATERS', {holyWaters: KEY_HOLY_WATER_COUNT})
/**
 * Lowers the count and stamps the day in one step. The stamp closes `when` for the rest of the
 * day, even with water left: two waters on day 3 become a count of 1 and a used day of 3, and the
 * next throw has to wait for another day.
 */
const removeHolyWater = game.on('PRIEST_REMOVE_HOLY_WATER', state => {
  const next = update(state, KEY_HOLY_WATER_COUNT, count => count - 1)
  return set(next, KEY_HOLY_WATER_USED_DAY, get(state, KEY_DAY))
})

/**
 * Both parts must hold: with the setting off, a known sect member stays a possible target.
 * `except` below turns a true answer into an exclusion.
 */
const sparedSectMember: PlayerTest = playerId => state =>
  featureFlag('season33RoleQOLEnabled')(state) && KEY_SECT_MEMBER_PLAYER_IDS(state).includes(playerId)

export const throwHolyWater = armedAbility({
  armed: switchOfDay('priest-holy-water-selected-day', 'PRIEST_HOLY_WATER_SELECTED_DAY'),
  when: allOf(canPerformVillageDayAction, afterFirstDiscussion, not(isToday(KEY_HOLY_WATER_USED_DAY))),
  uses: KEY_HOLY_WATER_COUNT,
  targets: matchingAll(killablePlayer, except(sparedSectMember)),
  // A throw is asked about whoever the target is. When the target's role is known and on the
  // villagers' team, the same question is reworked into a warning.
  question: ({playerId, playerName}, state) => {
    const question = {
      title: strings.formatString(strings.role_priest_use_holy_water_title, playerName),
      msg: strings.role_priest_use_holy_water_message,
      positiveBtnText: strings.common_throw,
      image: 'priest_holy_water_sticker',
      hintId: roleHintIds.PRIEST_HOLY_WATER_HINT,
    } as const
    // Not `villagerWarning`: a villager costs the priest's life in row wars too.
    const isVillager = playerIfRoleKnown(playerId)(state)?.role?.team === Team.VILLAGER
    return isVillager ? asWarning(question, strings.role_priest_use_holy_water_message_role_known) : question
  },
  send: ({playerId}) => send('priest-throw-holy-water', {playerId}),
  // The count and the day change here, without waiting for the server. The 'priest-state' event
  // carries a count but no day, so in this module the day of use comes from this step alone.
  onSent: () => removeHolyWater(),
})

export const events = {'priest-state': setHolyWatersLeft} satisfies RoleState['events']
