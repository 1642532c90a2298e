/** Names a player whose role is revealed when the loudmouth dies. */
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility} from '~/game/roles/kit/ability'
import {lastingPlayer} from '~/game/roles/kit/choice'
import {allOf, canPerformVillageDayAction, fromNight} from '~/game/roles/kit/gates'
import {revealablePlayer} from '~/game/roles/kit/revealing'
import type {RoleState} from '~/game/roles/kit/role'
import {lastingSwitch} from '~/game/roles/kit/switches'
import {except, livingPlayerWhile, matchingAll, otherLivingPlayer, type PlayerTest} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {selfIsSectMemberAndPlayerIsSectLeader} from '~/game/state/queries/bonds'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {roleHintIds} from '~/intros/ids'
import {Roles} from '~/roles/records/roles'
import {reworkedRoles} from '~/settings/featureFlags/state'
import {SOUNDS} from '~assets/out/sounds'

/**
 * Not bound to a day, because the choice is open by day and by night; the server's snapshot turns
 * it off.
 */
const armed = lastingSwitch('loudmouth-selection-active', 'SET_LOUDMOUTH_SELECTION_ACTIVE')
/**
 * Under the older rules a chosen player stops counting as soon as the own player knows their role,
 * since revealablePlayer then fails. The death of either player ends it too.
 */
const target = lastingPlayer('loudmouth-target-id', 'SET_LOUDMOUTH_TARGET_SELECTED', {
  among: matchingAll(livingPlayerWhile(selfIsAlive), revealablePlayer),
})

/**
 * The first night is left out; by day canPerformVillageDayAction decides alone.
 */
const canActAtNight = allOf(canPerformNightAction, fromNight(2))
/**
 * Protects the leader only from members of their own sect, and only while the reworked rules list
 * the sect leader.
 */
const protectedSectLeader: PlayerTest = playerId => state =>
  reworkedRoles('season37RoleQOLRoles')(state).includes(Roles.SECT_LEADER) &&
  selfIsSectMemberAndPlayerIsSectLeader(playerId)(state)

/**
 * Looks at the stored choice alone, so it stays true when the chosen player no longer passes
 * `among`, unless selectedIds filters by it.
 */
export const hasSelectedPlayer: Query<boolean> = state => target.selectedIds(state).length > 0

export const select = armedAbility({
  armed,
  // Either time is enough, so this is an "or" where allOf would demand both at once.
  when: state => canPerformVillageDayAction(state) || canActAtNight(state),
  targets: matchingAll(otherLivingPlayer, revealablePlayer, except(protectedSectLeader)),
  choice: target,
  // Taking the choice back needs no confirmation; a new choice is confirmed with the player's name
  // in the text.
  question: ({playerName, isDeselect}) =>
    isDeselect
      ? undefined
      : {
          title: strings.role_loudmouth_name,
          msg: strings.formatString(strings.role_loudmouth_reveal_hint, playerName),
          positiveBtnText: strings.common_reveal,
          image: 'loudmouth_select',
          hintId: roleHintIds.LOUDMOUTH_SELECT_HINT,
        },
  // Choosing and taking back send the same command with the player's id; isDeselect plays no part
  // here.
  send: ({playerId}) => send('loudmouth-select', {playerId}),
  sound: SOUNDS.LOUDMOUTH_REVEAL,
})

/**
 * A snapshot does two things in order: it stores the target the server knows, then disarms the
 * ability, so a tap after it does not land on a seat still waiting for a choice.
 */
export const events = {
  'loudmouth-state': snapshot => [target.setState(snapshot), armed.set(false)],
} satisfies RoleState['events']
