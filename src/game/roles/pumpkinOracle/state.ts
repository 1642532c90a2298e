/** Learns each night how many of three players belong to the village. */
import {not, set, type Query} from '~/base/store'
import {seatAbility} from '~/game/roles/kit/ability'
import {severalPlayers} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {livingPlayer} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {isToday} from '~/game/state/phase'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {alivePlayersAsArray} from '~/game/state/queries/people'
import {game} from '~/game/state/slice'

/**
 * Both the cap on the choice and the number that must be reached before anything is sent, so the
 * two stay in step.
 */
const GROUP_SIZE = 3

export const group = severalPlayers('pumpkin-oracle-selected-player-ids', 'SET_PUMPKIN_ORACLE_TARGET_PLAYER_IDS', {
  max: GROUP_SIZE,
  dayKey: 'pumpkin-oracle-selection-day',
})
export const KEY_VILLAGE_PLAYER_COUNT = game.key('pumpkin-oracle-village-count', 0)
export const KEY_NON_VILLAGE_PLAYER_COUNT = game.key('pumpkin-oracle-non-village-count', 0)

/**
 * The answer brings its players and its day along with the counts, and hasResult needs that day to
 * be today.
 */
const setInfo = game.sets('SET_PUMPKIN_ORACLE_INFO', {
  targetPlayerIds: group.KEY_PLAYER_IDS,
  day: group.KEY_CHOSEN_DAY,
  villagersCount: KEY_VILLAGE_PLAYER_COUNT,
  nonVillagersCount: KEY_NON_VILLAGE_PLAYER_COUNT,
})
// A new choice must not inherit the counts of the last one.
game.also(group.setState, state => set(set(state, KEY_VILLAGE_PLAYER_COUNT, 0), KEY_NON_VILLAGE_PLAYER_COUNT, 0))

/**
 * An answer is recognised by its sum, not by the village count alone: 0 and 3 add up to 3 and
 * count as a result, while 0 and 0 mean that none has come.
 */
export const hasResult: Query<boolean> = state =>
  isToday(group.KEY_CHOSEN_DAY)(state) && KEY_VILLAGE_PLAYER_COUNT(state) + KEY_NON_VILLAGE_PLAYER_COUNT(state) > 0
const hasEnoughPlayers: Query<boolean> = state => alivePlayersAsArray(state).length >= GROUP_SIZE
/**
 * With two players alive this is false even with nothing selected, so nobody is invited to a
 * choice that cannot be completed.
 */
export const needsPlayers: Query<boolean> = state =>
  group.selectedIds(state).length < GROUP_SIZE && hasEnoughPlayers(state)

export const askPumpkin = seatAbility({
  when: allOf(canPerformNightAction, hasEnoughPlayers, not(hasResult)),
  targets: livingPlayer,
  choice: group,
  // One or two ids make the comparison true and nothing goes out. The third makes it false, and
  // the three ids leave together.
  send: ({selectedIds}) => selectedIds.length < GROUP_SIZE || send('pumpkin-oracle-ask', {playerIds: selectedIds}),
})

export const events = {'pumpkin-oracle-info': setInfo} satisfies RoleState['events']
