/*
 * Deals games from fixed seeds and checks what holds for each of them, whatever the dice say. The
 * first tests gather 300 deals per game mode, either to look at them one by one or to see which
 * roles turn up at all. The last two give the roles themselves, to follow a random role and a wish
 * to their seats.
 */
import {expect, test} from 'vitest'
import {builtInRoles} from '~/roles/records/builtInRoles'
import {deal, rolesFor} from './deal.ts'
import {Random} from './engine/random.ts'
import {isWerewolfRole} from './engine/seat.ts'
import {playedRoles} from './roles/cast.ts'
import {setupOf} from './setups.ts'

const games = (gameMode: string) =>
  Array.from({length: 300}, (_, seed) => rolesFor(16, [], new Random(seed), setupOf(gameMode)))
/**
 * One game shows at most 16 roles, so the bounds of 25 and 100 below only mean something for all
 * games together.
 */
const rolesIn = (gameMode: string) => new Set<string>(games(gameMode).flat())

test.each(['en', 'advanced-de', 'en-ranked', 'sandbox-2', 'crazy-fun-en'])(
  '%s deals four werewolves, no assassin, and no special role twice',
  gameMode => {
    for (const roles of games(gameMode)) {
      const special = roles.filter(role => role !== 'villager')
      expect(roles.filter(isWerewolfRole)).toHaveLength(4)
      // A role dealt twice, an assassin or a role outside `playedRoles` is missing on the right,
      // so any of them makes the lists differ.
      expect(special).toEqual([...new Set(special)].filter(role => role !== 'assassin' && playedRoles.includes(role)))
    }
  },
)

test('quick games keep to a few roles, the sandbox has all, and nobody is a cupid where all are in love', () => {
  expect(rolesIn('en').size).toBeLessThan(25)
  expect(rolesIn('advanced-en').size).toBeGreaterThan(100)
  const inSandbox = rolesIn('sandbox-2')
  expect(playedRoles.filter(role => !inSandbox.has(role)).sort()).toEqual(['accomplice', 'assassin'])
  expect(rolesIn('crazy-fun-en')).not.toContain('cupid')
})

test('a random role of a custom game becomes one of its kind', () => {
  // Four places draw from the same candidates, and none repeats while another is unused, so
  // together they must show the whole list.
  const roles = rolesFor(4, Array<string>(4).fill('random-voting'), new Random(1))
  expect(new Set(roles)).toEqual(new Set(builtInRoles.randomRoleMapping['random-voting']))
})

test('a wished role takes the place of one of its side', () => {
  for (let seed = 0; seed < 10; seed++) {
    // With no witch and no villager to replace, the wish takes the seer's place. The other two are
    // shuffled, hence the sorting.
    const dealt = deal(['seer', 'wolf-seer', 'fool'], [{seat: 1, role: 'witch'}], new Random(seed))
    expect([dealt[1], dealt.toSorted()]).toEqual(['witch', ['fool', 'witch', 'wolf-seer']])
  }
})
