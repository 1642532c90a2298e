/** Roles that visit, watch killers or set traps. */
import type {StateTable} from '~/game/roles/kit/role'
import * as beastHunter from '~/game/roles/beastHunter/state'
import * as harlot from '~/game/roles/harlot/state'
import * as journalist from '~/game/roles/journalist/state'
import * as mortician from '~/game/roles/mortician/state'
import * as sheriff from '~/game/roles/sheriff/state'
import * as spiritSeer from '~/game/roles/spiritSeer/state'
import * as toughGuy from '~/game/roles/toughGuy/state'
import * as trapper from '~/game/roles/trapper/state'

/**
 * Harlot's entry, for instance, carries host, visit and events, because the import takes the whole
 * module. satisfies checks the entries against StateTable and leaves those exports visible in the
 * type of the table.
 */
export const visits = {
  beastHunter,
  harlot,
  journalist,
  mortician,
  sheriff,
  spiritSeer,
  toughGuy,
  trapper,
} satisfies StateTable
