/**
 * Where a role stores the players it has chosen. Most choices are stored with the day's number and expire when it changes.
 * Night N and the day after it have the same number.
 */
import {sameItems, type Operation, type Query, type Unchanged} from '~/base/store'
import {listedIn, livingPlayer, type PlayerTest} from '~/game/roles/kit/targets'
import {NO_IDS, selectList} from '~/game/state/lists'
import {isToday, KEY_DAY} from '~/game/state/phase'
import {game} from '~/game/state/slice'

export interface Choice {
  readonly selectedIds: Query<readonly string[]>
  readonly playerIsSelected: PlayerTest
  /** The selection after adding this player, or `undefined` when it is full. A choice of one player is replaced instead. */
  readonly withPlayer: (playerId: string) => Query<readonly string[] | undefined>
  readonly select: (playerIds: readonly string[]) => Operation
}

interface ChoiceOptions {
  /** A chosen player counts only while this holds. Living players by default; the medium passes `deadPlayer`. */
  readonly among?: PlayerTest
}

function selection(storedIds: Query<readonly string[]>, among: PlayerTest) {
  const selectedIds = selectList([state => state], state => storedIds(state).filter(id => among(id)(state)))
  return {selectedIds, playerIsSelected: listedIn(selectedIds)}
}

function singleChoice(targetId: Query<string | undefined>, store: (playerId?: string) => Operation, among: PlayerTest) {
  const storedIds: Query<readonly string[]> = state => {
    const id = targetId(state)
    return id === undefined ? NO_IDS : [id]
  }
  const choice: Choice = {
    ...selection(storedIds, among),
    withPlayer: playerId => () => [playerId],
    select: ([playerId]) => store(playerId),
  }
  return {...choice, targetId, targetSelected: store}
}

/** One player, until the next night. The arguments name the two keys and the action. */
export function playerOfDay(idKey: string, dayKey: string, action: string, {among = livingPlayer}: ChoiceOptions = {}) {
  const KEY_PLAYER_ID = game.key<string>(idKey)
  const KEY_CHOSEN_DAY = game.key<number>(dayKey)
  const chosen = game.sets(action, {playerId: KEY_PLAYER_ID, day: KEY_CHOSEN_DAY})
  const isCurrent = isToday(KEY_CHOSEN_DAY)
  const targetId: Query<string | undefined> = state => (isCurrent(state) ? KEY_PLAYER_ID(state) : undefined)
  const store =
    (playerId?: string): Operation =>
    (dispatch, getState) =>
      void dispatch(chosen({playerId, day: KEY_DAY(getState())}))
  return {
    ...singleChoice(targetId, store, among),
    KEY_PLAYER_ID,
    KEY_CHOSEN_DAY,
    /** Handles a state event that has these two fields. */
    setState: ({
      targetPlayerId,
      day,
    }: {
      readonly targetPlayerId?: string | Unchanged
      readonly day?: number | Unchanged
    }) => chosen({playerId: targetPlayerId, day}),
  }
}

/** One player, until the choice is changed: the avenger's target. */
export function lastingPlayer(idKey: string, action: string, {among = livingPlayer}: ChoiceOptions = {}) {
  const KEY_PLAYER_ID = game.key<string>(idKey)
  const setState = game.sets(action, {targetPlayerId: KEY_PLAYER_ID})
  const store =
    (playerId?: string): Operation =>
    dispatch =>
      void dispatch(setState({targetPlayerId: playerId}))
  return {...singleChoice(KEY_PLAYER_ID, store, among), KEY_PLAYER_ID, setState}
}

interface SeveralOptions extends ChoiceOptions {
  readonly max: number | Query<number>
  /** With a key for the day's number the choice expires by itself. Without one the role resets it, or keeps it. */
  readonly dayKey?: string
}

/** Up to `max` players, in the order in which they were chosen. */
export function severalPlayers(idsKey: string, action: string, {max, dayKey, among = livingPlayer}: SeveralOptions) {
  const KEY_PLAYER_IDS = game.key(idsKey, NO_IDS, sameItems)
  const KEY_CHOSEN_DAY = game.key<number>(dayKey ?? `${idsKey}-day`)
  const setState = game.sets(action, {targetPlayerIds: KEY_PLAYER_IDS, day: KEY_CHOSEN_DAY})
  const isCurrent = isToday(KEY_CHOSEN_DAY)
  const targetIds: Query<readonly string[]> = state => (!dayKey || isCurrent(state) ? KEY_PLAYER_IDS(state) : NO_IDS)
  const {selectedIds, playerIsSelected} = selection(targetIds, among)
  const choice: Choice = {
    selectedIds,
    playerIsSelected,
    withPlayer: playerId => state => {
      const limit = typeof max === 'number' ? max : max(state)
      return selectedIds(state).length < limit ? [...selectedIds(state), playerId] : undefined
    },
    select: targetPlayerIds => (dispatch, getState) =>
      void dispatch(setState({targetPlayerIds, day: KEY_DAY(getState())})),
  }
  return {...choice, KEY_PLAYER_IDS, KEY_CHOSEN_DAY, targetIds, setState}
}
