/*
 * Checks how game mode ids are taken apart and put together, and how the servers' answers become
 * records. The id tests work on plain strings, while the later ones build role icons and a whole
 * answer and follow them through `fromObject`. The list of special rules is shared module state,
 * so the test that enables one changes it for whatever runs after it in this file.
 */
import {expect, test} from 'vitest'
import {RoleIcon} from '~/inventory/records/roleIcon'
import {ActiveGameModes} from '~/play/records/activeGameModes'
import {CrazyGameModes} from '~/play/records/crazyGameModes'
import {
  gameModeToGameModeCategory,
  gameModeToLanguage,
  languageToGameMode,
  sortedCategories,
} from '~/play/records/gameModes'
import {Roles} from '~/roles/records/roles'

// Both spellings occur, category first and language first, as does a numbered category:
// 'crazy-fun-2-en' loses 'crazy-fun-2-' and leaves 'en'. 'sandbox-2' has nothing to cut and is its
// own language.
test.each([
  ['en', 'quick', 'en'],
  ['advanced-tr', 'advanced', 'tr'],
  ['en-ranked', 'ranked', 'en'],
  ['crazy-fun-de', 'crazy-fun', 'de'],
  ['advanced-pt-BR', 'advanced', 'pt-BR'],
  ['sandbox-2', 'sandbox-2', 'sandbox-2'],
  ['en-crazy-fun', 'crazy-fun', 'en'],
  ['ranked-de', 'ranked', 'de'],
  ['crazy-fun-2-en', 'crazy-fun', 'en'],
  ['en-crazy-fun-2', 'crazy-fun', 'en'],
])('%s is a game of the kind %s in %s', (gameMode, category, language) => {
  // 'xx' stands first so that the id has to be found by its language, not its position. For
  // 'en-crazy-fun' the listed id must come back, not the usual spelling 'crazy-fun-en'.
  expect([
    gameModeToGameModeCategory(gameMode),
    gameModeToLanguage(gameMode),
    languageToGameMode(language, category, ['xx', gameMode]),
  ]).toEqual([category, language, gameMode])
})

// 'crazy-fun-advanced' contains two categories, and the one searched for first wins. 'sandbox' is
// neither among the categories looked for nor two letters long, so it has none.
test('ids that the app does not form itself', () => {
  expect(
    ['ranked-league-2', 'crazy-fun-advanced', 'custom', 'sandbox', 'crazy_fun', '', undefined].map(
      gameModeToGameModeCategory,
    ),
  ).toEqual(['ranked', 'crazy-fun', 'custom', undefined, undefined, undefined, undefined])
  expect([gameModeToLanguage('sandbox'), gameModeToLanguage(undefined)]).toEqual(['sandbox', undefined])
  // An unknown kind has index -1 in the display order, which puts it before 'quick' at 0 and
  // 'custom' at 5.
  expect(sortedCategories(['custom', 'quick', 'ranked-league-2'])).toEqual(['ranked-league-2', 'quick', 'custom'])
})

test('special rules once enabled stay, since a game may still run under them', () => {
  const find = () => CrazyGameModes.findCrazyGameModeById('unleashed-elements')
  // Has to run before the first `enable`, as the mode cannot be taken out of the list again.
  expect([find(), CrazyGameModes.findCrazyGameModeById('rows-wars')]).toEqual([undefined, CrazyGameModes.ROW_WARS])
  // The repeated id must not add a second entry, and the empty and missing lists must not remove
  // the first: the length ends at 5.
  for (const ids of [['unleashed-elements'], ['unleashed-elements'], [], undefined]) CrazyGameModes.enable(ids)
  expect([find(), CrazyGameModes.ALL_GAME_MODES.length, CrazyGameModes.ALL_GAME_MODES.at(-1)]).toEqual([
    CrazyGameModes.UNLEASHED_ELEMENTS,
    5,
    CrazyGameModes.UNLEASHED_ELEMENTS,
  ])
  expect([CrazyGameModes.DEFAULT.description, find()!.name]).toEqual([undefined, 'Wild weather'])
})

const picture = {fileName: 'seer.png', width: 1, height: 1}
/**
 * `more` is spread last, so it can override a default, even with undefined as for `roleId` below.
 */
const icon = (more: object) =>
  RoleIcon.fromObject({id: 'i', roleId: 'AURA_SEER', roleIconImage: picture, roleIconSmallImage: picture, ...more})

test('a role icon belongs to a role that the app knows', () => {
  expect([icon({})!.role === Roles.AURA_SEER, icon({roleId: 'NO_SUCH'}), icon({roleId: undefined})]).toEqual([
    true,
    undefined,
    undefined,
  ])
  // With both flags set, the mythical card outranks the legendary one.
  expect(
    [
      {},
      {unlocksWithLegendaryRoleCard: true},
      {unlocksWithLegendaryRoleCard: true, unlocksWithMythicalRoleCard: true},
    ].map(more => icon(more)!.getRarity()),
  ).toEqual(['EPIC', 'LEGENDARY', 'MYTHICAL'])
  expect(RoleIcon.fromObject(icon({})!.toObject())).toEqual(icon({}))
})

test("the open game modes, with random roles of the servers' own", () => {
  // 'odd' lacks a name and a team and refers to an icon and a role that don't exist, yet it must
  // still be read.
  const answer = {
    asianServersActive: true,
    customRandomRoles: [
      {id: 'healers', name: 'Healers', icon: 'i', roles: ['doctor', 'no-such-role'], team: 'VILLAGER'},
      {id: 'odd', icon: 'gone', roles: ['x']},
    ],
    activeGameModes: {
      quick: {
        id: 'quick',
        languageGameModes: ['en', 'de'],
        requiredAppVersions: [{platform: 'web', versionNumber: 7}],
        roleRotation: [
          {
            probability: 0.5,
            roleRotation: {
              roles: [
                [{role: 'seer'}, {role: 'healers'}],
                [{roles: ['seer', 'cupid']}, {role: 'no-such-role'}],
              ],
            },
          },
        ],
      },
      custom: {id: 'custom'},
    },
  }
  // The map holds only 'i', so the icon 'gone' falls back to 'EK2'.
  const {activeGameModes, customRandomRoles} = ActiveGameModes.fromObject(answer, new Map([['i', icon({})!]]))!
  const {healers, odd} = customRandomRoles
  expect([healers!.roles, healers!.name, healers!.icon.id, odd!.icon.id, odd!.roles]).toEqual([
    [Roles.DOCTOR],
    'Healers',
    'i',
    'EK2',
    [],
  ])
  expect(healers!.toObjectWithIds()).toEqual({
    id: 'healers',
    name: 'Healers',
    icon: 'i',
    roles: ['doctor'],
    team: 'VILLAGER',
  })
  // 'seer' occurs in both places but is listed once, and 'no-such-role' drops out. 'healers'
  // counts as a role itself and is not replaced by its doctor.
  expect(activeGameModes.quick!.allRoles().map(role => role.id)).toEqual(['seer', 'healers', 'cupid'])
  expect([activeGameModes.quick!.requiredAppVersions![0]!.versionNumber, activeGameModes.custom!.allRoles()]).toEqual([
    7,
    [],
  ])
  // A copy with a new name must keep its rotations and methods, hence the same three roles.
  expect(activeGameModes.quick!.copy({gameModeName: 'Schnell'}).allRoles()).toHaveLength(3)
  // An answer without game modes gives nothing at all, while an empty set of them is valid and
  // leaves the random roles an empty object.
  expect([
    ActiveGameModes.fromObject({message: 'Down'}),
    ActiveGameModes.fromObject({activeGameModes: {}})!.customRandomRoles,
  ]).toEqual([undefined, {}])
})
