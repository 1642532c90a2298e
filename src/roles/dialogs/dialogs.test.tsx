/*
 * Checks what random roles can become, what aura seers are told, and what the role dialog shows
 * for different roles and players. The catalogue is filled once while the module loads, and both
 * the plain functions and the dialog tests work from that same information. The dialog tests each
 * build a store of their own, put a player and the open dialog into it and then render the real
 * modal. Requests are made to fail throughout, so the results rest on local data alone.
 */
import {act, fireEvent, render, screen} from '@testing-library/react'
import {beforeEach, describe, expect, test, vi} from 'vitest'
import {Provider} from '~/base/react'
import {KEY_OPEN_DIALOGS, showModal} from '~/base/modals'
import {batch} from '~/base/store'
import {Player} from '~/core/records/player'
import {rolesMetaDataSet} from '~/core/state/catalogue'
import {ownPlayerSet} from '~/core/state/ownPlayer'
import {CustomRandomRole} from '~/play/records/customRandomRole'
import {MODAL_ROLE_DETAILS} from '~/roles/dialogIds'
import {RoleDetailsModal} from '~/roles/dialogs/RoleDetailsModal'
import {builtInRoles} from '~/roles/records/builtInRoles'
import {auraSeerUnknownTargets, getRandomRolesForRole} from '~/roles/records/possibleRoles'
import type {Role} from '~/roles/records/role'
import {Roles} from '~/roles/records/roles'
import {RolesMetaData, updateCatalogue} from '~/roles/records/rolesMetaData'
import {createStore} from '~/base/createStore'
import {StackDialogs} from '~/ui/dialog/context'

const {
  SEER,
  DOCTOR,
  FOOL,
  HEADHUNTER,
  BANDIT,
  RANDOM_VOTING,
  RANDOM_WEREWOLF,
  LOCKSMITH,
  NIGHT_WATCHMAN,
  SNOW_ANGEL,
  VILLAGER,
} = Roles
/**
 * Only the fool is excluded from ranked games here, instead of the built-in list, so the ranked
 * cases below have a result that differs from the unranked ones.
 */
const information = new RolesMetaData({...builtInRoles, rankedRandomExcludedRoles: ['fool']})
// Has to run before the tests, since the relation of base and advanced roles is filled in from
// this information.
updateCatalogue(information)
const ownRole = new CustomRandomRole({
  id: 'mine',
  name: 'Healers',
  icon: undefined as never,
  roles: [SEER, DOCTOR],
  team: 'RANDOM',
})

beforeEach(() => {
  // Set anew before each test, so that anything the dialog tries to load is rejected at once.
  vi.spyOn(globalThis, 'fetch').mockRejectedValue(new Error('No connection'))
})

describe('random roles', () => {
  // Random voting can become headhunter, fool or anarchist. Excluding the headhunter leaves the
  // other two; a ranked game ignores that setting and drops the fool instead. Without role cards
  // the anarchist goes, as the fool's cards open it, and so does the headhunter in the third case.
  test.each([
    ['a game with exclusions', RANDOM_VOTING, {excluded: [HEADHUNTER]}, ['fool', 'anarchist']],
    ['a ranked game has its own', RANDOM_VOTING, {excluded: [HEADHUNTER], isRanked: true}, ['headhunter', 'anarchist']],
    ['without role cards only base roles', RANDOM_VOTING, {roleCardsDisabled: true}, ['fool']],
    ['one that a player has made keeps all', ownRole, {roleCardsDisabled: true, excluded: [SEER]}, ['seer', 'doctor']],
  ])('%s', (_, role, setting, become) =>
    expect(getRandomRolesForRole(role, {information, ...setting}).map(({id}) => id)).toEqual(become),
  )
  // A good aura alone gives an empty text. The bandit brings in the accomplice, although only the
  // bandit was handed over.
  test('aura seers are told whom they cannot read', () => {
    const tell = (...roles: Role[]) => auraSeerUnknownTargets(roles, {information})
    expect([tell(SEER), tell(SEER, FOOL), tell(BANDIT)]).toEqual([
      '',
      'Unknown: Fool',
      '\n\nShown as unknown: Bandit or Accomplice',
    ])
    expect(tell(RANDOM_VOTING, RANDOM_WEREWOLF)).toContain('Headhunter, Fool or Anarchist')
  })
})

describe('a role in detail', () => {
  // The player and the catalogue go into the store before the dialog is opened and rendered, so
  // the first render already has both. The store is returned for tests that look at the state
  // afterwards.
  function open(role: Role, {level = 20, isRanked = false} = {}) {
    const store = createStore()
    store.dispatch(
      batch(
        ownPlayerSet({player: new Player({id: 'me', username: 'Me', level, roleCardsEnabled: true})}),
        rolesMetaDataSet({rolesMetaData: information}),
      ),
    )
    store.dispatch(showModal(MODAL_ROLE_DETAILS, {role, isRanked}))
    render(
      <Provider store={store}>
        <StackDialogs render={() => <RoleDetailsModal />} />
      </Provider>,
    )
    return store
  }
  test('a base role has its advanced ones, and a tap on one takes the place of this dialog', async () => {
    const store = open(DOCTOR)
    for (const {name} of [NIGHT_WATCHMAN, LOCKSMITH, SNOW_ANGEL]) expect(screen.getByText(name)).toBeTruthy()
    await act(async () => {
      fireEvent.click(screen.getByRole('button', {name: LOCKSMITH.name}))
    })
    // A single entry proves that the locksmith replaced the doctor; a stacked dialog would leave
    // two.
    expect(KEY_OPEN_DIALOGS(store.getState())).toEqual([{modalId: MODAL_ROLE_DETAILS, role: LOCKSMITH}])
  })
  // The last two columns are the texts that must be there and those that must not.
  test.each([
    ['an advanced role comes from its base role', LOCKSMITH, {}, ['Its base role', 'Aura: Good'], ['Statistics']],
    ['at the lowest level there are no cards yet', DOCTOR, {level: 5}, ['Statistics'], ['Its advanced roles']],
    [
      'a random role tells only what it becomes',
      RANDOM_VOTING,
      {isRanked: true},
      [/Anarchist or Headhunter$/],
      ['Statistics', /Aura/, /Fool/],
    ],
    ['a role without cards', VILLAGER, {}, ['Aura: Good'], ['Statistics', 'Its base role']],
  ])('%s', (_, role, setting, shown, hidden) => {
    open(role, setting)
    for (const text of shown) expect(screen.getByText(text)).toBeTruthy()
    // queryByText gives null for an absent text, where getByText would throw.
    for (const text of hidden) expect(screen.queryByText(text)).toBeNull()
  })
})
