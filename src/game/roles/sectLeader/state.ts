/** Converts a player at night, or picks a member and then a victim for a sacrifice. Writes to the sect by day. */
import {not, type Query} from '~/base/store'
import {seatAbility, type BarAbility} from '~/game/roles/kit/ability'
import {lastingPlayer, playerOfDay} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {
  except,
  hasId,
  listedIn,
  livingPlayer,
  livingPlayerWhile,
  matchingAll,
  otherLivingPlayer,
} from '~/game/roles/kit/targets'
import {teamMessage} from '~/game/roles/kit/teamMessage'
import {send} from '~/game/send'
import {
  isPresident,
  lurkerConverterTeam,
  selfIsLoverAndPlayerIsLover,
  selfIsRecruitAndPlayerIsRecruit,
} from '~/game/state/queries/bonds'
import {canPerformNightAction, canPerformNonVillagerKillingNightAction} from '~/game/state/queries/effects'
import {isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {KEY_SECT_MEMBER_PLAYER_IDS} from '~/game/state/teams'
import {Team} from '~/roles/records/team'
import {featureFlag} from '~/settings/featureFlags/state'
import {SOUNDS} from '~assets/out/sounds'

const MAX_MEMBERS = 5
const KEY_CAN_SEND_MESSAGE = game.key('sect-leader-can-send-message', false)
const KEY_SACRIFICE_MEMBER_ID = game.key<string>('sect-leader-sacrifice-member-id')
const selection = switchOfDay('sect-leader-sacrifice-selection-day', 'SET_SECT_LEADER_SACRIFICE_SELECTION_ACTIVE')

/**
 * Dead members may stay in the list but take no place: 6 ids with 2 of them dead give 4, which is
 * below the limit of 5.
 */
const livingMemberCount: Query<number> = state =>
  KEY_SECT_MEMBER_PLAYER_IDS(state).filter(id => livingPlayer(id)(state)).length
export const isFull: Query<boolean> = state => livingMemberCount(state) >= MAX_MEMBERS
export const canActivateSacrificeSelection = allOf(
  featureFlag('sectLeaderReworkActive'),
  canPerformNonVillagerKillingNightAction,
  state => livingMemberCount(state) > 0,
)
/**
 * The switch alone is not enough. When the last living member dies or the action is no longer
 * allowed, the selection ends without anyone resetting the switch.
 */
export const sacrificeSelectionActive = allOf(selection.isOn, canActivateSacrificeSelection)

/** The plan that the server has. It is hidden, but still stands, while a new sacrifice is being put together. */
export const target = playerOfDay(
  'sect-leader-target-player-id',
  'sect-leader-target-day',
  'SECT_LEADER_SET_TARGET_ID',
  {
    among: livingPlayerWhile(allOf(isNight, not(sacrificeSelectionActive))),
  },
)
/**
 * The member id is stored without a day of its own, so it counts only while `target` has a
 * selected player. A member left from an earlier plan is ignored once the target is gone.
 */
export const sacrificedId: Query<string | undefined> = state =>
  target.selectedIds(state).length ? KEY_SACRIFICE_MEMBER_ID(state) : undefined
export const isSacrificed = matchingAll(livingPlayer, hasId(sacrificedId))

/** The first half of a sacrifice, which is not sent until it has a victim. */
export const pendingMember = lastingPlayer('sect-leader-pending-member-id', 'SET_SECT_LEADER_SACRIFICE_MEMBER_ID', {
  among: livingPlayerWhile(sacrificeSelectionActive),
})

const setSacrifice = game.sets('SET_SECT_LEADER_SACRIFICE', {
  memberId: KEY_SACRIFICE_MEMBER_ID,
  selectionDay: selection.key,
})
/**
 * Writes the member and ends the selection in one action. Without an argument it also forgets the
 * member.
 */
const storeMember = (memberId?: string) => setSacrifice({memberId, selectionDay: undefined})
const setState = game.sets('SET_SECT_LEADER_STATE', {
  canMessage: KEY_CAN_SEND_MESSAGE,
  targetPlayerId: target.KEY_PLAYER_ID,
  day: target.KEY_CHOSEN_DAY,
  targetMemberId: KEY_SACRIFICE_MEMBER_ID,
  selectionDay: selection.key,
})

const isMember = listedIn(KEY_SECT_MEMBER_PLAYER_IDS)
/**
 * Shared by conversion and sacrifice: another living player who is neither a member nor the
 * president, nor a lurker counted to this sect by its converter team.
 */
const isOutsider = matchingAll(
  otherLivingPlayer,
  except(isMember),
  except(isPresident),
  playerId => state => lurkerConverterTeam(playerId)(state) !== Team.SECT_LEADER,
)

export const convert = seatAbility({
  when: allOf(canPerformNightAction, not(isFull), not(sacrificeSelectionActive)),
  targets: isOutsider,
  choice: target,
  send: ({playerId}) => send('sect-leader-convert', {playerId}),
  // Conversion and sacrifice store their player in the same `target`. Were the member of an
  // earlier sacrifice kept, `sacrificedId` would return it and the player to convert would be
  // shown as a victim.
  onSent: () => storeMember(),
  sound: SOUNDS.ACCOMPLICE_SELECT,
})

export const pickMember = seatAbility({
  when: sacrificeSelectionActive,
  targets: matchingAll(
    isMember,
    livingPlayer,
    except(selfIsLoverAndPlayerIsLover),
    except(selfIsRecruitAndPlayerIsRecruit),
  ),
  choice: pendingMember,
  // Nothing goes to the server yet. The choice stays local until `pickVictim` sends the member and
  // the victim together.
  send: () => true,
})

export const pickVictim = seatAbility({
  // Opens once a member is picked. `pendingMember` accepts players only during the selection, so
  // this closes together with it.
  when: state => pendingMember.selectedIds(state).length > 0,
  targets: isOutsider,
  choice: target,
  send: ({playerId}, state) =>
    send('sect-leader-sacrifice', {memberId: pendingMember.targetId(state), targetPlayerId: playerId}),
  // Moves the pending member into the plan and closes the selection. That makes `target` visible
  // again, now with the new victim, and `sacrificedId` returns the member.
  onSent: state => storeMember(pendingMember.targetId(state)),
  sound: SOUNDS.BANDIT_SELECT_TARGET,
})

/** Closing the selection calls off whatever was planned for tonight. */
export const sacrificeButton: BarAbility = {
  isEnabled: canActivateSacrificeSelection,
  isActive: sacrificeSelectionActive,
  // Opens or closes the selection. The old state has to be read first, because the dispatches
  // change it.
  press: () => (dispatch, getState) => {
    const wasActive = sacrificeSelectionActive(getState())
    // Done in both directions, so a new selection starts without a member and a closed one leaves
    // none behind.
    dispatch(pendingMember.select([]))
    dispatch(selection.set(!wasActive))
    // Only closing reaches the server, with an empty sacrifice that stands for no plan. The local
    // target is cleared only if the send succeeded; opening leaves the existing plan alone.
    if (wasActive && send('sect-leader-sacrifice', {})) dispatch(target.select([]))
  },
}

/**
 * Dead members count here, unlike in `livingMemberCount`: the list only has to be non-empty.
 */
export const message = teamMessage(
  Team.SECT_LEADER,
  state => KEY_CAN_SEND_MESSAGE(state) && KEY_SECT_MEMBER_PLAYER_IDS(state).length > 0,
)

/**
 * The undefined day comes after the spread and so wins over the snapshot. A fresh state from the
 * server therefore ends a selection in progress.
 */
export const events = {
  'sect-leader-state': snapshot => setState({...snapshot, selectionDay: undefined}),
} satisfies RoleState['events']
