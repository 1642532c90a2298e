/*
 * Checks which picture each of three players gets for a result: `a` is the first target, `b` the
 * second, and `c` is no target and can only be a suspect.
 */
import {expect, test} from 'vitest'
import {InformationRoleResult} from '~/game/roles/seerApprentice/records'

const about = {targetPlayerId: 'a', targetPlayer2Id: 'b'}

// The spy and sheriff rows differ in the picture for `a`, who is both target and suspect: the
// spy's suspect picture wins, the sheriff's target picture stays. The last row checks that an
// unknown role gives no pictures instead of failing.
test.each([
  [
    {seerRole: 'spy', suspectIds: ['a', 'c'], isSus: true},
    ['spy_icon_grid_sus', 'spy_icon_grid_overlay_2', 'spy_icon_grid_sus'],
  ],
  [{seerRole: 'sheriff', suspectIds: ['a', 'c']}, ['sheriff_oversee', 'sheriff_oversee', 'sheriff_suspect']],
  [{seerRole: 'analyst', aura: 'EVIL', aura2: 'GOOD'}, ['aura_seer_result_evil', 'aura_seer_result_good', undefined]],
  [{seerRole: 'gambler', teamGuess: 'werewolf', isSus: true}, ['note_gambler_werewolf_correct', undefined, undefined]],
  [{seerRole: 'role-of-the-future', suspectIds: ['c']}, [undefined, undefined, undefined]],
])('the images of %o', (fields, images) => {
  const result = InformationRoleResult.fromObject({...about, ...fields})!
  expect(['a', 'b', 'c'].map(id => result.getImageSourceForPlayerId(id))).toEqual(images)
})
