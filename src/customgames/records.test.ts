/*
 * Checks `GameSettings` from the outside: storing and reading, adding and removing roles, changing
 * the number of players, comparing, and the password. The tests start from the same default `game`
 * and from `custom`, which makes random roles that share the id `mine` and differ only in name.
 * That shared id is what lets a test tell an edited role from a second one.
 */
import {expect, test} from 'vitest'
import {GameSettings} from '~/customgames/records'
import {RoleIcon} from '~/inventory/records/roleIcon'
import {CustomRandomRole} from '~/play/records/customRandomRole'
import {Roles} from '~/roles/records/roles'

const {SEER, WITCH, VILLAGER, ASSASSIN} = Roles
const icons = new Map([['star', new RoleIcon({id: 'star'})]])
const custom = (name: string) =>
  new CustomRandomRole({id: 'mine', name, team: 'VILLAGER', icon: icons.get('star')!, roles: [SEER, WITCH]})
const game = GameSettings.newDefaultCustomGame({name: 'Friday'})
const ids = (settings: GameSettings) => settings.roles.map(({id}) => id).join(' ')

test('settings come back as they were stored; what the catalogue does not know is left out', () => {
  // The mode is set on purpose, to show below that storing drops it.
  const settings = game.withRole(SEER).withRole(custom('Lucky')).copy({gameMode: 'custom'})
  const stored = JSON.parse(JSON.stringify(settings.toObject()))
  expect(stored).toMatchObject({
    name: 'Friday',
    roles: ['seer', 'mine'],
    customRandomRoles: [{id: 'mine', icon: 'star', roles: ['seer', 'witch']}],
  })
  expect(stored).not.toHaveProperty('gameMode')
  const read = GameSettings.fromObject(stored as object, icons)
  // The mode was not stored, and `equals` compares it, so it is cleared on the expected side
  // first.
  expect([read.equals(settings.copy({gameMode: undefined})), read.roles[1]!.name, read.roles[0]]).toEqual([
    true,
    'Lucky',
    SEER,
  ])
  // No icons are passed this time, so `mine` cannot be built and goes the way of the unknown id
  // and the number: only `seer` is left.
  expect(ids(GameSettings.fromObject({...(stored as object), roles: ['seer', 'mine', 'no-such-role', 7]}))).toBe('seer')
  expect(GameSettings.fromObject('nonsense')).toBeUndefined()
})

test('each option that is switched on is stored', () => {
  // An option is a field that gives `true` back unchanged, so new switches are covered without
  // being listed here.
  const options = Object.keys(GameSettings.fields).filter(name =>
    Object.is(Reflect.get(new GameSettings({[name]: true}), name), true),
  )
  const all = Object.fromEntries(options.map(name => [name, true]))
  // Guards the next check, which would pass with nothing to compare if the filter found no
  // options.
  expect(options.length).toBeGreaterThan(25)
  expect(GameSettings.fromObject(new GameSettings(all).toObject())).toMatchObject(all)
})

test('one role is removed at a time, and an edited random role exists in its new form only', () => {
  // Both custom roles have the id `mine`, so adding `New` also renames the one in the first seat.
  const withOwnRoles = game.withRole(custom('Old')).withRole(SEER).withRole(custom('New'))
  expect([withOwnRoles.roles.map(({name}) => name)[0], withOwnRoles.customRandomRoles.length]).toEqual(['New', 1])
  const once = withOwnRoles.withoutRole('mine')
  // The first removal takes the last `mine` and the other still needs its definition; the second
  // removal leaves none, so the definition goes too.
  expect([ids(once), once.customRandomRoles.length, once.withoutRole('mine').customRandomRoles.length]).toEqual([
    'mine seer',
    1,
    0,
  ])
  // Removing a role that is not there changes nothing, and the last entry shows that the settings
  // worked on stay as they were.
  expect([
    ids(withOwnRoles.withoutRole('witch')),
    ids(withOwnRoles.withRoleReplaced(WITCH, 0)),
    ids(withOwnRoles),
  ]).toEqual(['mine seer mine', 'witch seer mine', 'mine seer mine'])
})

test("the number of players and the assassins' convention follow each other", () => {
  const full = game.copy({roles: Array.from({length: 20}, () => VILLAGER)})
  const assassins = game.copy({isRowWars: true, hotPotatoEnabled: true}).withAssassinsConvention(true)
  const size = (settings: GameSettings) => [
    settings.roles.length,
    settings.getMaxPlayerCount(),
    settings.getGridRowNumber(),
    settings.assassinsConvention,
  ]
  // Twenty roles are cut to 9 and 16, but 25 seats leave them at 20: missing roles are not filled
  // up.
  expect([9, 16, 25].map(count => size(full.withPlayerCount(count)))).toEqual([
    [9, 9, 3, false],
    [16, 16, 4, false],
    [20, 25, 5, false],
  ])
  expect([assassins.roles.every(role => role === ASSASSIN), assassins.isRowWars, assassins.hotPotatoEnabled]).toEqual([
    true,
    false,
    true,
  ])
  // Only nine players keep the convention; any other count ends it and empties the roles.
  expect([9, 16, 25].map(count => size(assassins.withPlayerCount(count)))).toEqual([
    [9, 9, 3, true],
    [0, 16, 4, false],
    [0, 25, 5, false],
  ])
})

test.each([
  ['built anew', {}, true],
  ['another password', {password: 'a', hasPassword: false}, true],
  ['the same switched-off abilities in another list', {disabledRoleCardAbilities: []}, true],
  ['other excluded roles', {randomRolesExcludedRoles: [WITCH]}, false],
  ['a switch that is missing is not off', {votesHidden: undefined}, false],
  ['other backgrounds', {backgroundOverride: ['night']}, false],
])('equal settings: %s', (_, changes, same) => {
  // Compared in both directions, since a missing value on one side must not make the result depend
  // on who asks.
  const other = GameSettings.newDefaultCustomGame({name: 'Friday'}).copy(changes)
  expect([game.equals(other), other.equals(game)]).toEqual([same, same])
})

test('a password is set and taken away', () => {
  expect([game.withPassword('MOON').hasPassword, game.withPassword('').hasPassword]).toEqual([true, false])
})
