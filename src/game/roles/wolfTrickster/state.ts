/** Chooses a player by day, and takes their role as a disguise when they die. */
import {strings} from '~/base/texts/strings'
import {rolesById} from '~/game/operations/end'
import {armedAbility} from '~/game/roles/kit/ability'
import {lastingPlayer} from '~/game/roles/kit/choice'
import type {RoleState} from '~/game/roles/kit/role'
import {lastingSwitch} from '~/game/roles/kit/switches'
import {otherLivingPlayer, type PlayerTest} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {sameValues, type Table} from '~/game/state/lists'
import {sorcererMarkedPlayer} from '~/game/state/queries/bonds'
import {canPerformDayAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {playerIfRoleKnown} from '~/game/state/queries/people'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'
import {findRoleById} from '~/roles/records/all'
import type {Role} from '~/roles/records/role'

/**
 * Choosing a player does not use the trick up. It becomes true when the target dies or when a
 * state event says so, and until then the choice stays open.
 */
const KEY_WOLF_TRICKSTER_TRICK_USED = game.key('wolf-trickster-trick-used', false)
/** As whom the own player goes. */
export const KEY_WOLF_TRICKSTER_TARGET_ROLE = game.key<Role>('wolf-trickster-target-role')
/** The players who are shown in a disguise, with their true roles. */
export const KEY_WOLF_TRICKSTER_DISGUISED_PLAYERS = game.key<Table<Role>>(
  'wolf-trickster-disguised-players',
  {},
  sameValues,
)

/**
 * Used flag and disguise are written by one action, since the death of the target settles both.
 */
const setTrick = game.sets('SET_WOLF_TRICKSTER_TRICK_USED', {
  trickUsed: KEY_WOLF_TRICKSTER_TRICK_USED,
  targetRole: KEY_WOLF_TRICKSTER_TARGET_ROLE,
})
/**
 * Kept apart from the own trick because the table covers disguised players in general. It is
 * compared by its values, so a new table with the same entries counts as equal.
 */
const setDisguisedPlayers = game.sets('SET_WOLF_TRICKSTER_DISGUISED_PLAYERS', {
  playerRoleMap: KEY_WOLF_TRICKSTER_DISGUISED_PLAYERS,
})

/**
 * A player whose role is already known is no target, unless the sorcerer has marked them. The own
 * player must be alive as well, so after the own death nobody passes.
 */
const isFairGame: PlayerTest = playerId => state =>
  selfIsAlive(state) &&
  otherLivingPlayer(playerId)(state) &&
  (!playerIfRoleKnown(playerId)(state) || sorcererMarkedPlayer(playerId)(state))

/**
 * The stored choice and the selectable seats use the same test. If the chosen player's role
 * becomes known without a sorcerer's mark, that player no longer passes it.
 */
export const target = lastingPlayer('wolf-trickster-target-id', 'SET_WOLF_TRICKSTER_TARGET_SELECTED', {
  among: isFairGame,
})

/**
 * Spent by a flag instead of a count of uses, because the trick ends with the target's death and
 * not with sending the choice.
 */
export const trick = armedAbility({
  armed: lastingSwitch('wolf-trickster-selection-active', 'SET_WOLF_TRICKSTER_SELECTION_ACTIVE'),
  when: canPerformDayAction,
  isSpent: KEY_WOLF_TRICKSTER_TRICK_USED,
  targets: isFairGame,
  choice: target,
  // Taking a choice back needs no confirmation, so the question is left out. For a new choice it
  // ignores the hint setting, so players who switched hints off are asked too.
  question: ({playerName, isDeselect}) =>
    isDeselect
      ? undefined
      : {
          title: strings.role_wolf_trickster_name,
          msg: strings.formatString(strings.role_wolf_trickster_selected_hint, playerName),
          positiveBtnText: strings.common_select,
          image: 'wolf_trickster_swap',
          hintId: roleHintIds.WOLF_TRICKSTER_TRICK_HINT,
          ignoresHintSetting: true,
        },
  send: ({playerId}) => send('wolf-trickster-select', {playerId}),
})

/**
 * Events carry role ids while the store holds role records, so they are looked up here before
 * being stored. The event for the target's death is read only for the role, which is why
 * `trickUsed` is set to true by hand. The table of disguised players is converted as a whole.
 */
export const events = {
  'wolf-trickster-state': ({targetPlayerId, trickUsed, targetRole}) => [
    target.setState({targetPlayerId}),
    setTrick({trickUsed, targetRole: findRoleById(targetRole)}),
  ],
  'wolf-trickster-target-died': ({roleId}) => setTrick({trickUsed: true, targetRole: findRoleById(roleId)}),
  'wolf-trickster-disguised': ({disguisedPlayers}) => setDisguisedPlayers({playerRoleMap: rolesById(disguisedPlayers)}),
} satisfies RoleState['events']
