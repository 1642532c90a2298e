/** Once a game, ties three players in ribbons. Any of them, whatever the role, may give their life to free the others. */
import {not, sameItems, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {buttonAbility} from '~/game/roles/kit/ability'
import {severalPlayers} from '~/game/roles/kit/choice'
import {fullSetAbility} from '~/game/roles/kit/fullSet'
import {afterFirstNight, allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {lastingSwitch} from '~/game/roles/kit/switches'
import {
  listedIn,
  livingPlayer,
  livingPlayerWhile,
  matchingAll,
  otherLivingPlayer,
  type PlayerTest,
} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {yuleWolfSelectedSet} from '~/game/state/effects'
import {NO_IDS} from '~/game/state/lists'
import {KEY_PHASE_ACTION_TIME_IS_OVER} from '~/game/state/phase'
import {canPerformAction, selfIsYuleBlocked} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'

/**
 * The players already tied, as the state event reports them. Lists are compared by their items, so
 * an equal list in a new array counts as equal.
 */
const KEY_SELECTED_PLAYER_IDS = game.key('yule-wolf-selected-player-ids', NO_IDS, sameItems)
const KEY_PLAYER_HAS_SACRIFICED = game.key('yule-wolf-player-sacrificed', false)
/**
 * The tied players as one of them sees it, filled by the event for being tied and kept apart from
 * the wolf's own list.
 */
const KEY_OTHER_SELECTED_PLAYER_IDS = game.key('yule-wolf-other-selected-player-ids', NO_IDS, sameItems)
const setSelfSelected = game.sets('YULE_WOLF_SET_SELF_SELECTED', {selectedPlayerIds: KEY_OTHER_SELECTED_PLAYER_IDS})

/**
 * One tied player is enough to close the choice, so the ribbons cannot be handed out a second
 * time.
 */
export const hasTied: Query<boolean> = state => KEY_SELECTED_PLAYER_IDS(state).length > 0
/**
 * Holds the choice while it is being made. Once `hasTied` is true its test fails for everybody,
 * and the tied list takes over.
 */
const targets = severalPlayers('yule-wolf-target-player-ids', 'YULE_WOLF_SET_TARGET_PLAYER_IDS', {
  max: 3,
  among: livingPlayerWhile(not(hasTied)),
})

/**
 * `count` and the `max` of the choice have to stay equal: with a smaller `max` the set could never
 * be filled. The three ids are sent together, not one by one.
 */
export const tie = fullSetAbility({
  count: 3,
  armed: lastingSwitch('yule-wolf-selection-active', 'YULE_WOLF_TOGGLE_SELECTION'),
  when: allOf(canPerformAction, afterFirstNight, not(hasTied)),
  targets: otherLivingPlayer,
  choice: targets,
  send: playerIds => send('yule-wolf-select', {playerIds}),
})

/**
 * The wolf's marks vanish when the wolf dies, when a tied player has given their life, or, for a
 * single seat, when that player dies.
 */
const yuleWolfPlayerIsSelected = matchingAll(
  listedIn(KEY_SELECTED_PLAYER_IDS),
  livingPlayerWhile(allOf(selfIsAlive, not(KEY_PLAYER_HAS_SACRIFICED))),
)
/**
 * Covers both the choice in progress and the players already tied. While the ability is active it
 * stays false, so these marks do not mix with the selection.
 */
export const isMarked: PlayerTest = playerId => state =>
  !tie.isActive(state) && (targets.playerIsSelected(playerId)(state) || yuleWolfPlayerIsSelected(playerId)(state))

/**
 * Unlike the wolf's marks, this does not depend on the own player being alive.
 */
const yuleWolfPlayerIsAlsoSelected = matchingAll(listedIn(KEY_OTHER_SELECTED_PLAYER_IDS), livingPlayer)
/**
 * The own seat is decided by the block on the own player, the other seats by the list from the
 * event.
 */
export const wearsRibbons: PlayerTest = playerId => state =>
  playerId === ownPlayerId(state) ? selfIsYuleBlocked(state) : yuleWolfPlayerIsAlsoSelected(playerId)(state)

/**
 * Asks for the block and not for a role, so whoever is tied can use it. It closes when the phase's
 * time for actions is over.
 */
export const selfSacrifice = buttonAbility({
  when: allOf(selfIsYuleBlocked, not(KEY_PHASE_ACTION_TIME_IS_OVER)),
  question: () => ({
    title: strings.role_yule_wolf_sacrifice_self_hint_title,
    msg: strings.role_yule_wolf_sacrifice_self_hint_msg,
    positiveBtnText: strings.role_yule_wolf_give_life,
    image: 'yule_wolf_action_button_sacrifice',
    hintId: roleHintIds.YULE_WOLF_SELF_SACRIFICE,
  }),
  send: () => send('yule-wolf-self-sacrifice'),
})

/**
 * `playerKilled` is the event's name for the sacrifice that removes the wolf's marks. The second
 * event reaches a tied player and has two parts: the list goes to this role's key, and `selected`
 * to the shared effects, so both must be handled together.
 */
export const events = {
  'yule-wolf-state': game.sets('YULE_WOLF_SET_STATE', {
    targetPlayerIds: targets.KEY_PLAYER_IDS,
    selectedPlayerIds: KEY_SELECTED_PLAYER_IDS,
    playerKilled: KEY_PLAYER_HAS_SACRIFICED,
  }),
  'yule-wolf-self-selected': ({selectedPlayerIds, selected}) => [
    setSelfSelected({selectedPlayerIds}),
    yuleWolfSelectedSet({selected}),
  ],
} satisfies RoleState['events']
