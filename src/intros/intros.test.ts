/*
 * Checks the record of visits and hints through the real reducer and operations, with a fake
 * storage beneath them. A small dispatch keeps the state in a variable, so a test can compare what
 * the store holds with what has been written to storage.
 */
import {beforeEach, expect, test, vi} from 'vitest'
import {KEY_ALERT} from '~/base/modals'
import {rootReducer, type Action, type Dispatch, type RootState} from '~/base/store'
import {appHintIds, hintIds, introIds, introIdsWithoutReset, roleHintIds} from '~/intros/ids'
import {countVisit, initIntros, markVisited, setShowHint, showHintAlert} from '~/intros/operations'
import {gameGridHints, introWasVisited, roleHintEnabled} from '~/intros/state'
import {stored} from '~/platform/fake/current'
import {Settings} from '~/settings/records/settings'
import {settingsSet} from '~/settings/state'

let state: RootState
/**
 * Functions are run with this same dispatch and a getter for the current state, so operations can
 * start one another. A plain action goes through the reducer and is then returned.
 */
const dispatch = ((action: Action | Function) =>
  typeof action === 'function'
    ? action(dispatch, () => state)
    : ((state = rootReducer(state, action)), action)) as Dispatch
const kept = () => JSON.parse(stored.get('intros') ?? '{}') as Record<string, unknown>
// In an empty state the intros have their default of false, so each test begins as if the record
// had not been read yet.
beforeEach(() => {
  state = {}
})

test('each id stands for one thing, except those that are both a visit and a hint', () => {
  const all = [introIds, introIdsWithoutReset, hintIds, appHintIds, roleHintIds].flatMap(ids => Object.values(ids))
  // indexOf finds the first place of an id, so the filter keeps the later ones: in a, b, a it
  // reports the last a.
  expect(all.filter((id, at) => all.indexOf(id) !== at)).toEqual([
    'friends-list-hint',
    'friends-online-hint',
    'friends-spectate-hint',
    'friends-long-press-hint',
    'game-over-full-screen-chat-hint-2',
  ])
})

test('a visit before the stored record has been read does not wipe it', async () => {
  stored.set('intros', JSON.stringify({'spectator-hint': false, 'sandbox-moon': 3}))
  // Neither call waits for the other: the visit finds no record and starts the read, and
  // initIntros joins it. The visit must then be added to the stored values, with defaults filling
  // the gaps. An id that is both a visit and a hint starts at 0, not at true.
  await Promise.all([dispatch(markVisited(introIds.INVENTORY_VISITED)), dispatch(initIntros())])
  expect(kept()).toMatchObject({
    'spectator-hint': false,
    'sandbox-moon': 3,
    [introIds.INVENTORY_VISITED]: 1,
    [hintIds.FRIENDS_FAVOURITE]: true,
    [hintIds.FRIENDS_LIST_HINT]: 0,
  })
  // Marking a second time leaves the 1 alone, whereas counting always adds: 3 becomes 4.
  await dispatch(markVisited(introIds.INVENTORY_VISITED))
  await dispatch(countVisit('sandbox-moon'))
  expect([kept()[introIds.INVENTORY_VISITED], kept()['sandbox-moon']]).toEqual([1, 4])
})

test("the settings hide intros and role hints without forgetting them; the grid's list stays the same while nothing in it changes", async () => {
  await dispatch(initIntros())
  dispatch(settingsSet({settings: new Settings({})}))
  const list = gameGridHints(state)
  // The visit replaces the intros, so the list is filtered afresh, and yet the very same array has
  // to come back.
  await dispatch(markVisited('anything'))
  expect([list.length, gameGridHints(state) === list]).toEqual([125, true])
  dispatch(settingsSet({settings: new Settings({showIntros: false, showRoleHints: false})}))
  expect([
    introWasVisited(introIds.LOOT_BOX_OPEN)(state),
    roleHintEnabled(roleHintIds.LOVER_HINT)(state),
    gameGridHints(state),
  ]).toEqual([true, false, []])
  // With the intros switched off this one passes for visited, so nothing is counted. The stored 0
  // shows that the setting has not leaked into the record.
  await dispatch(markVisited(introIds.LOOT_BOX_OPEN))
  expect(kept()[introIds.LOOT_BOX_OPEN]).toBe(0)
})

test('a hint asks before it acts, until it is switched off', async () => {
  await dispatch(initIntros())
  const act = vi.fn()
  const {SPECTATE_HINT} = hintIds
  dispatch(showHintAlert({msg: 'Watch?'}, SPECTATE_HINT, act))
  const shown = KEY_ALERT(state)
  expect([act.mock.calls.length, shown?.hintId, shown?.positiveBtnText, shown?.handlePositive]).toEqual([
    0,
    SPECTATE_HINT,
    'OK',
    act,
  ])
  await dispatch(setShowHint(SPECTATE_HINT, false))
  // Once switched off, the hint runs the action at once and the earlier alert stays as it was, the
  // same object.
  dispatch(showHintAlert({msg: 'Watch?'}, SPECTATE_HINT, act))
  expect([act.mock.calls.length, KEY_ALERT(state)]).toEqual([1, shown])
})
