/*
 * Runs the loading of feature flags against a stubbed fetch and the real reducer, then reads the
 * result through the queries the app uses.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {config} from '~/base/config'
import {rootReducer, type Dispatch, type RootState} from '~/base/store'
import {Roles} from '~/roles/records/roles'
import {loadFeatureFlags, setFeatureFlags} from '~/settings/featureFlags/operations'
import {featureFlag, reworkedRoles} from '~/settings/featureFlags/state'

let state: RootState
/**
 * A minimal store: functions are called with dispatch and a getter, plain actions go through the
 * reducer and replace `state`.
 */
const dispatch = ((action: any) =>
  typeof action === 'function'
    ? action(dispatch, () => state)
    : ((state = rootReducer(state, action)), action)) as Dispatch
/**
 * A string is sent as it stands, so '<html>' arrives as a body that is not JSON.
 */
const load = (status: number, body: unknown) => {
  vi.stubGlobal('fetch', async () => new Response(typeof body === 'string' ? body : JSON.stringify(body), {status}))
  return dispatch(loadFeatureFlags())
}
beforeEach(() => {
  state = {}
})
afterEach(() => {
  vi.unstubAllGlobals()
})

test('each answer replaces the last one, under the names of the app', async () => {
  expect(featureFlag('miniGamesEnabled')(state)).toBe(false)
  await load(200, {
    miniGamesEnabled: true,
    swipeActionsEnabled: true,
    bodyPaintEnabled: true,
    season44QolEnabled: true,
    season37RoleQOLRoles: ['siren', 'unicorn'],
  })
  expect(
    [
      featureFlag('miniGamesEnabled'),
      featureFlag('swipActionsEnabled'),
      featureFlag('bodyPaintsEnabled'),
      featureFlag('season44QoLEnabled'),
    ].map(flag => flag(state)),
  ).toEqual([true, true, true, true])
  // 'unicorn' is no known role and is dropped.
  const roles = reworkedRoles('season37RoleQOLRoles')(state)
  expect(roles).toEqual([Roles.SIREN])
  // This answer leaves out miniGamesEnabled, which must then be off again and not keep its old
  // value.
  await load(200, {swipeActionsEnabled: true, season37RoleQOLRoles: ['siren', 'unicorn']})
  expect([featureFlag('miniGamesEnabled')(state), featureFlag('swipActionsEnabled')(state)]).toEqual([false, true])
  // The same array, not just an equal one, although the second answer brought a new list.
  expect(reworkedRoles('season37RoleQOLRoles')(state)).toBe(roles)
})

test('errors and answers that are no flags change nothing', async () => {
  await load(200, {miniGamesEnabled: true})
  const before = state
  await load(400, {message: 'No'})
  await load(200, '<html>')
  await load(200, [])
  dispatch(setFeatureFlags(undefined))
  // Compares identity: not even an equal copy of the state may have been made.
  expect(state).toBe(before)
})

test('test builds have their switches whatever the server says', async () => {
  // The config object is shared, so the switch is set back even if loading fails.
  Object.assign(config, {enableEarlyBirdBuild: true})
  await load(200, {legacyMusicEnabled: false, swipeActionsEnabled: false, season43RoleQOLRoles: []}).finally(() => {
    Object.assign(config, {enableEarlyBirdBuild: false})
  })
  expect([featureFlag('legacyMusicEnabled')(state), featureFlag('swipActionsEnabled')(state)]).toEqual([true, true])
  // The forced list wins over the empty one from the server.
  expect(reworkedRoles('season43RoleQOLRoles')(state)).toEqual([Roles.MEDIUM])
})
