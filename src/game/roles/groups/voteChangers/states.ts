/** Roles that change the day's vote. */
import type {StateTable} from '~/game/roles/kit/role'
import * as flowerChild from '~/game/roles/flowerChild/state'
import * as guardianWolf from '~/game/roles/guardianWolf/state'
import * as resolutionist from '~/game/roles/resolutionist/state'
import * as gentlewolf from '~/game/roles/gentlewolf/state'
import * as wolffluencer from '~/game/roles/wolffluencer/state'
import * as stormWolf from '~/game/roles/stormWolf/state'
import * as swampWolf from '~/game/roles/swampWolf/state'
import * as ghostWolf from '~/game/roles/ghostWolf/state'
import * as assassin from '~/game/roles/assassin/state'

/**
 * ghostWolf stands here but not in the table of views.ts, so the two sets of keys differ by one.
 * satisfies keeps the exact keys, by which check.test.ts picks out assassin and stormWolf to give
 * them options.
 */
export const voteChangers = {
  flowerChild,
  guardianWolf,
  resolutionist,
  gentlewolf,
  wolffluencer,
  stormWolf,
  swampWolf,
  ghostWolf,
  assassin,
} satisfies StateTable
