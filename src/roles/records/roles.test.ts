/*
 * Compares the whole catalogue with the English texts and the picture list, then checks the
 * lookups, the order of teams and the words for teams and auras. The role records are shared by
 * identity, so results are compared with the records themselves. Sorting works on the given list
 * itself, which is why the cases pass fresh lists and treat the catalogue apart.
 */
import {describe, expect, test} from 'vitest'
import {english} from '~/texts/english'
import {strings} from '~/base/texts/strings'
import {roleRows as pictures} from '~assets/roles'
import {findRoleForTeam, newRole} from '~/roles/records/all'
import {Role} from '~/roles/records/role'
import {Roles} from '~/roles/records/roles'
import {getTeamSorting} from '~/roles/records/sorting'
import {getTeamDescription, getTeamString} from '~/roles/records/teamTexts'
import {RoleAura, Team, type TeamId} from '~/roles/records/team'

const {ALL_ROLES, sortByTeam} = Roles
/**
 * Such a role is not in the catalogue, so `sortByTeam` finds no position for it and uses -1, ahead
 * of catalogue roles with the same rank.
 */
const own = (id: string, team: TeamId) => new Role({id, team, name: id})

test('every role has a name, a description and its pictures', () => {
  const icons = new Set(pictures.map(({base}) => `icon_${base}_filled`))
  // A role without a filled icon has an empty name there, which is not in the set, so it counts as
  // incomplete too.
  const incomplete = ALL_ROLES.filter(
    role => !(role.nameKey in english) || !role.description || !icons.has(role.pngIconFilled),
  )
  // Comparing ids instead of a count makes a failure name the roles concerned.
  expect(incomplete.map(role => role.id)).toEqual([])
})

test('lookups give the one record of a role', () => {
  expect(Roles.findRoleById('random-all')).toBe(Roles.RANDOM_ALL)
  // Plain objects inherit a `constructor`, so a bare property lookup would find something here.
  expect(Roles.findRoleById('constructor')).toBeUndefined()
  expect(findRoleForTeam('VILLAGE')).toBe(Roles.VILLAGER)
  expect(findRoleForTeam('VILLAGER')).toBe(Roles.VILLAGER)
  expect(findRoleForTeam('WEREWOLF')).toBe(Roles.WEREWOLF)
  expect(findRoleForTeam('BANDIT')).toBe(Roles.BANDIT)
})

test('a fixed name stands before the text, but not before the English one', () => {
  const role = newRole('seer', 'seer', 'VILLAGER', 'GOOD')
  role.name = 'Nightingale'
  // Setting `name` overrides only the shown text; `nameEn` still goes through `nameKey`.
  expect([role.name, role.nameEn]).toEqual(['Nightingale', english.role_seer_name])
  role.descriptionKey = 'role_doctor_description'
  expect(role.description).toBe(strings.role_doctor_description)
})

describe('order of teams', () => {
  // A Map keeps the order of insertion, so its keys come out by rank.
  const order = (team?: TeamId) => [...getTeamSorting(team).keys()]
  const some: readonly TeamId[] = [
    'VILLAGER',
    'RANDOM_VILLAGER',
    'LURKER',
    'WEREWOLF',
    'RANDOM_WEREWOLF',
    'HEADHUNTER',
    'FOOL',
    'SERIAL_KILLER',
    'BOMBER',
    'RANDOM',
  ]
  // RANDOM_WEREWOLF has no front of its own and keeps the usual order. FOOL brings the other
  // voting teams along behind it, BOMBER and RANDOM move alone.
  test.each<[TeamId | undefined, string]>([
    [undefined, 'VILLAGER RANDOM_VILLAGER LURKER WEREWOLF RANDOM_WEREWOLF HEADHUNTER FOOL SERIAL_KILLER BOMBER RANDOM'],
    [
      'RANDOM_WEREWOLF',
      'VILLAGER RANDOM_VILLAGER LURKER WEREWOLF RANDOM_WEREWOLF HEADHUNTER FOOL SERIAL_KILLER BOMBER RANDOM',
    ],
    [
      'WEREWOLF',
      'WEREWOLF RANDOM_WEREWOLF VILLAGER RANDOM_VILLAGER LURKER HEADHUNTER FOOL SERIAL_KILLER BOMBER RANDOM',
    ],
    ['FOOL', 'FOOL HEADHUNTER VILLAGER RANDOM_VILLAGER LURKER WEREWOLF RANDOM_WEREWOLF SERIAL_KILLER BOMBER RANDOM'],
    ['BOMBER', 'BOMBER VILLAGER RANDOM_VILLAGER LURKER WEREWOLF RANDOM_WEREWOLF HEADHUNTER FOOL SERIAL_KILLER RANDOM'],
    ['RANDOM', 'RANDOM VILLAGER RANDOM_VILLAGER LURKER WEREWOLF RANDOM_WEREWOLF HEADHUNTER FOOL SERIAL_KILLER BOMBER'],
  ])('seen from %s', (team, expected) => {
    expect(
      order(team)
        .filter(each => some.includes(each))
        .join(' '),
    ).toBe(expected)
    // 2 village, 2 other, 2 werewolf, 4 voting and 17 solo teams plus RANDOM make 28. A team moved
    // to the front must not appear a second time.
    expect(order(team)).toHaveLength(28)
  })

  test('roles of a player come first in their team, and every role has a place', () => {
    const ownRole = own('mine', 'VILLAGER')
    const {ASSASSIN, LURKER, WEREWOLF, SEER, DOCTOR} = Roles
    // VILLAGER has rank 0, LURKER 3 and WEREWOLF 4; a team without a rank gets 3.5, between the
    // last two. The own role ties with SEER and DOCTOR at 0 and wins by its position of -1.
    expect(sortByTeam([ASSASSIN, WEREWOLF, LURKER, DOCTOR, SEER, ownRole])).toEqual([
      ownRole,
      SEER,
      DOCTOR,
      LURKER,
      ASSASSIN,
      WEREWOLF,
    ])
    // WEREWOLF has rank 0 from its own side, yet DOCTOR stays first because only the rest is
    // sorted.
    expect(sortByTeam([DOCTOR, WEREWOLF, SEER], 'WEREWOLF', true)).toEqual([DOCTOR, WEREWOLF, SEER])
    expect(sortByTeam([], undefined, true)).toEqual([])
  })

  test('the catalogue itself is never reordered', () => {
    // For VILLAGER the very same list comes back unsorted; other teams throw, since sorting in
    // place would change the order for every reader.
    expect(sortByTeam(ALL_ROLES, 'VILLAGER')).toBe(ALL_ROLES)
    expect(() => sortByTeam(ALL_ROLES, 'WEREWOLF')).toThrow('copy')
    expect(sortByTeam([...ALL_ROLES], 'WEREWOLF')[0]).toBe(Roles.WEREWOLF)
    expect(ALL_ROLES[0]).toBe(Roles.VILLAGER)
  })
})

test('teams and auras in words', () => {
  expect(getTeamString(Roles.HEADHUNTER)).toBe('Solo or Village')
  expect(getTeamString(Roles.HEADHUNTER, true)).toBe('Solo or Evil alliance')
  expect(getTeamString(Roles.CUPID)).toBe('Village and Lovers')
  expect(getTeamString(Roles.BOMBER)).toBe('Solo')
  // The first four reach the default by their team; CURSED_HUMAN is turned away before its team is
  // read.
  for (const role of [Roles.BANDIT, Roles.EVIL_DETECTIVE, Roles.INSTIGATOR, Roles.FOOL, Roles.CURSED_HUMAN])
    expect(getTeamDescription(role)).toBeUndefined()
  expect(Team.findStringForTeam('VILLAGE')).toBe(Team.findStringForTeam('VILLAGER'))
  expect(Team.findStringForTeam('ARSONIST')).toBe(strings.role_arsonist_name)
  // Known teams without a display text, an inherited property name and a missing id all end in the
  // same empty answer.
  for (const id of ['FOOL', 'LURKER', 'CUPID', 'RANDOM', 'toString', undefined])
    expect(Team.findStringForTeam(id)).toBe('')
  expect(RoleAura.getAuraString('MISTY')).toBe('MISTY')
})
