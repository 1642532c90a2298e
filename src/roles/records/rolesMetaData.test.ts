/*
 * Follows one server answer through `RolesMetaData`, into the catalogue and through the store,
 * then checks how rotations find their roles. `updateCatalogue` writes to the role records that
 * all these tests share, so the test that uses it ends by applying the built-in data again. The
 * storage test depends on its order: empty store, stored answer, then unusable text.
 */
import {expect, test} from 'vitest'
import {builtInRoles} from '~/roles/records/builtInRoles'
import {RoleRotationRole} from '~/roles/records/roleRotation'
import {Role} from '~/roles/records/role'
import {Roles} from '~/roles/records/roles'
import {RolesMetaData, updateCatalogue} from '~/roles/records/rolesMetaData'
import {loadStoredRoles, storeRoles} from '~/roles/storage'
import {stored} from '~/platform/fake/current'

const {SEER, DOCTOR, GUNNER, VIGILANTE, FOOL, JAILER, WARDEN, WEREWOLF, RANDOM_WEREWOLF} = Roles
/**
 * Rows with nothing but an id: they mark a role as released and leave its team and aura alone.
 */
const released = (...ids: string[]) => Object.fromEntries(ids.map(id => [id, {id}]))
/**
 * The unknown 'unicorn' appears as a released role, as a key and inside the lists, since each is
 * filtered separately. The jailer's 'VILLAGE' is to be read as VILLAGER.
 */
const answer = {
  roles: {
    ...released('seer', 'doctor', 'vigilante', 'gunner', 'fool', 'warden', 'random-werewolf', 'unicorn'),
    jailer: {id: 'jailer', team: 'VILLAGE', aura: 'EVIL', event: 'XMAS'},
  },
  rolesMapping: {vigilante: ['gunner', 'fool', 'unicorn'], jailer: ['warden', 'vigilante'], unicorn: ['seer']},
  randomRoleMapping: {'random-werewolf': ['werewolf', 'unicorn']},
  rankedRandomExcludedRoles: ['doctor', 'werewolf', 'unicorn'],
  roleEvent: {id: 'XMAS', title: 'Snow!', endTime: '2030-01-01', roles: ['santa', 'unicorn']},
  hash: 'abc',
}

test('an answer in records, without the roles that this client does not know', () => {
  const information = RolesMetaData.fromObject(answer)!
  expect([...information.rolesMapping]).toEqual([
    [VIGILANTE, [GUNNER, FOOL]],
    [JAILER, [WARDEN, VIGILANTE]],
  ])
  expect([...information.randomRoleMapping]).toEqual([[RANDOM_WEREWOLF, [WEREWOLF]]])
  // 'unicorn' is dropped while reading; WEREWOLF is known but not among the released roles, so the
  // getter drops it.
  expect(information.rankedRandomExcludedRoles).toEqual([DOCTOR])
  expect(information.roleEvent?.roles).toEqual([Roles.SANTA])
  // VIGILANTE opens both GUNNER and FOOL, but `isAdvancedRole` refuses FOOL by name. No role opens
  // SEER.
  expect([
    information.isAdvancedRole(GUNNER),
    information.isAdvancedRole(FOOL),
    information.isAdvancedRole(SEER),
  ]).toEqual([true, false, false])
  // Seven ids from `released` and the jailer make 8; 'unicorn' does not count.
  expect(information.getUnreleasedRoles()).toHaveLength(Roles.ALL_ROLES.length - 8)
  expect(information.toObject()).toBe(answer)
  expect(RolesMetaData.fromObject(undefined)).toBeUndefined()
  expect(RolesMetaData.fromObject({})!.getUnreleasedRoles()).toEqual(Roles.ALL_ROLES)
})

test('the catalogue follows the answer, in the same lists', () => {
  const before = Roles.ROLE_CARDS_BASE_ROLES
  updateCatalogue(RolesMetaData.fromObject(answer)!)
  expect(Roles.ROLE_CARDS_BASE_ROLES).toBe(before)
  // `Roles` took over the list itself when it was built, so new contents show only if that same
  // list is refilled. VIGILANTE is opened by JAILER but opens roles too, and is expected here and
  // not among the advanced ones.
  expect(before).toEqual([JAILER, VIGILANTE])
  expect(Roles.ROLE_CARDS_ADVANCED_ROLES).toEqual([WARDEN, GUNNER, FOOL])
  expect(Roles.ROLE_CARDS_OTHER_ROLES).toEqual([SEER, DOCTOR, RANDOM_WEREWOLF])
  expect([Roles.advancedRole(GUNNER), Roles.advancedRole(FOOL), Roles.advancedRole(SEER)]).toEqual([true, false, false])
  expect([JAILER.team, JAILER.aura, JAILER.event]).toEqual(['VILLAGER', 'EVIL', 'XMAS'])
  updateCatalogue(new RolesMetaData(builtInRoles))
  // A missing event clears the old one, whereas a missing aura would leave 'EVIL' standing, so the
  // built-in data has to name the aura.
  expect([JAILER.aura, JAILER.event]).toEqual(['GOOD', undefined])
})

test('what ships with the app serves until there is an answer worth keeping', async () => {
  const builtIn = await loadStoredRoles()
  expect(builtIn.hash).toBeUndefined()
  expect(builtIn.getUnreleasedRoles()).toEqual([])
  // Unknown ids are left out on reading, so an empty group would mean that none of its ids is in
  // the catalogue.
  for (const group of [...builtIn.rolesMapping.values(), ...builtIn.randomRoleMapping.values()])
    expect(group.length).toBeGreaterThan(0)
  expect(builtIn.randomRoleMapping.size).toBe(6)
  await storeRoles(RolesMetaData.fromObject(answer)!)
  expect((await loadStoredRoles()).hash).toBe('abc')
  // The first text parses but holds no roles, the second breaks off. Both must lead back to the
  // built-in data, which has no hash.
  for (const useless of ['{"hash":"abc"}', '{"hash":']) {
    stored.set('roles-meta-data', useless)
    expect((await loadStoredRoles()).hash).toBeUndefined()
  }
})

test('a rotation knows the random roles of its game mode first', () => {
  const renamedSeer = new Role({id: 'seer', name: 'Some seer', team: 'RANDOM'})
  expect(RoleRotationRole.fromObject({probability: 0.5, role: 'seer'}, {seer: renamedSeer})).toMatchObject({
    probability: 0.5,
    role: renamedSeer,
    roles: undefined,
  })
  // The unknown role keeps its place as undefined, so the others do not shift.
  expect(RoleRotationRole.fromObject({roles: ['doctor', 'unicorn', 'seer']}).roles).toEqual([DOCTOR, undefined, SEER])
})
