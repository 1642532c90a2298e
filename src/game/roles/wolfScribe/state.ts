/** Writes a player's obituary by day. The seat shows it once the server's state has confirmed it. */
import {showModal} from '~/base/modals'
import {sameItems, type Operation, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {MODAL_WOLF_SCRIBE_ABOTUARY} from '~/game/dialogIds'
import {armedAbility} from '~/game/roles/kit/ability'
import {ask} from '~/game/roles/kit/ask'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {livingPlayer, otherLivingPlayer, type PlayerTest} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {canPerformDayAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {playerById} from '~/game/state/queries/people'
import {game} from '~/game/state/slice'
import {findRoleById} from '~/roles/records/all'
import type {Role} from '~/roles/records/role'
import {Roles} from '~/roles/records/roles'
import {sortByTeam} from '~/roles/records/sorting'
import {Team} from '~/roles/records/team'
import {reworkedRoles} from '~/settings/featureFlags/state'

export const KEY_POSSIBLE_ROLES = game.key<readonly Role[]>('wolf-scribe-possible-roles', [], sameItems)
export const KEY_POSSIBLE_CAUSES = game.key<readonly Role[]>('wolf-scribe-possible-causes', [], sameItems)
/**
 * Has no starting value, so it is undefined until the server's state arrives.
 */
const KEY_ABILITY_USES_LEFT = game.key<number>('wolf-scribe-ability-uses-left')
const KEY_TARGET_PLAYER_ID = game.key<string>('wolf-scribe-target-player-id')
export const KEY_TARGET_ROLE = game.key<Role>('wolf-scribe-target-role')
export const KEY_TARGET_CAUSE = game.key<Role>('wolf-scribe-target-cause')

const setState = game.sets('SET_WOLF_SCRIBE_STATE', {
  roles: KEY_POSSIBLE_ROLES,
  causes: KEY_POSSIBLE_CAUSES,
  abilityUses: KEY_ABILITY_USES_LEFT,
  targetPlayerId: KEY_TARGET_PLAYER_ID,
  targetRole: KEY_TARGET_ROLE,
  targetCause: KEY_TARGET_CAUSE,
})

/**
 * Decides two things: whether the scribe can be a target too, and whether obituaries stay visible
 * after the scribe's own death.
 */
const includesSelf: Query<boolean> = state => reworkedRoles('season37RoleQOLRoles')(state).includes(Roles.WOLF_SCRIBE)
/**
 * The test is picked when the query runs, so it follows the setting as it changes.
 */
const canBeWrittenAbout: PlayerTest = playerId => state =>
  (includesSelf(state) ? livingPlayer : otherLivingPlayer)(playerId)(state)

/**
 * Kept as a constant of its own because the ability arms it and the tap below disarms it.
 */
const selection = switchOfDay('wolf-scribe-selection-day', 'SET_WOLF_SCRIBE_SELECTION_DAY')

const openObituary =
  (playerId: string): Operation =>
  (dispatch, getState) => {
    // A player who is not found gives an empty name, so the dialog's title still gets a string.
    const playerUsername = playerById(playerId)(getState())?.getUsernameWithGridIndex() ?? ''
    // Disarmed before the dialog opens, so that cancelling there does not leave the next tap on a
    // seat armed.
    dispatch(selection.set(false))
    dispatch(
      showModal(MODAL_WOLF_SCRIBE_ABOTUARY, {
        playerId,
        playerUsername,
      }),
    )
  }

/**
 * The members after the spread replace those of the same name from the ability, so their place at
 * the end matters.
 */
export const write = {
  // A tap sends nothing: the dialog does.
  ...armedAbility({
    armed: selection,
    when: canPerformDayAction,
    uses: KEY_ABILITY_USES_LEFT,
    targets: canBeWrittenAbout,
    send: () => true,
  }),
  tap: openObituary,
  playsSound: false,
}

/**
 * Joins the ability's own gate with the target test. The open dialog follows this query and closes
 * as soon as one of them fails.
 */
export const canWriteAbout: PlayerTest = playerId => state =>
  write.isEnabled(state) && canBeWrittenAbout(playerId)(state)

/**
 * Needs the stored target to be this player, still alive, and at least a role or a cause. A target
 * with neither shows nothing, which is the state after a removal. A dead scribe no longer sees it
 * unless the reworked role is in force.
 */
export const hasObituary: PlayerTest = playerId => state =>
  KEY_TARGET_PLAYER_ID(state) === playerId &&
  livingPlayer(playerId)(state) &&
  (selfIsAlive(state) || includesSelf(state)) &&
  !!(KEY_TARGET_ROLE(state) ?? KEY_TARGET_CAUSE(state))

/**
 * Only ids are sent, and each may be undefined. A cause without a role leaves the role undefined,
 * and a call without arguments removes the obituary.
 */
export const setWolfScribeTarget = (playerId?: string, role?: Role, cause?: Role) =>
  send('wolf-scribe-write', {playerId, role: role?.id, cause: cause?.id})

/**
 * The positive button removes and the negative one keeps, so dismissing the question changes
 * nothing. It depends on the same query that shows the obituary, so both end together.
 */
export const askToRemove = (playerId: string) =>
  ask({
    title: strings.wolf_scribe_abotuary,
    msg: strings.wolf_scribe_abotuary_info,
    positiveBtnText: strings.remove_selection,
    negativeBtnText: strings.common_ok,
    outlastsPhase: true,
    can: hasObituary(playerId),
    // Called without arguments on purpose: naming the player here would send a player with neither
    // role nor cause.
    act: () => setWolfScribeTarget(),
  })

/** Roles that this build does not know are dropped. */
const sortedRoles = (ids: readonly string[] = []) =>
  sortByTeam(
    ids.flatMap(id => findRoleById(id) ?? []),
    Team.VILLAGER,
  )

/**
 * Turns ids into Role objects before they are stored, since the dialog and the limits compare
 * roles by identity. The uses and the target's id need no conversion and pass through in the rest.
 * A missing list counts as empty.
 */
export const events = {
  'wolf-scribe-state': ({possibleRoles, possibleCauseRoles, targetRole, targetCause, ...rest}) =>
    setState({
      ...rest,
      roles: sortedRoles(possibleRoles),
      causes: sortedRoles(possibleCauseRoles),
      targetRole: findRoleById(targetRole),
      targetCause: findRoleById(targetCause),
    }),
} satisfies RoleState['events']
