/** Roles that protect, or pierce protection. */
import type {StateTable} from '~/game/roles/kit/role'
import * as bodyguard from '~/game/roles/bodyguard/state'
import * as butcher from '~/game/roles/butcher/state'
import * as doctor from '~/game/roles/doctor/state'
import * as ghostLady from '~/game/roles/ghostLady/state'
import * as jellyWolf from '~/game/roles/jellyWolf/state'
import * as nightWatchman from '~/game/roles/nightWatchman/state'
import * as snowAngel from '~/game/roles/snowAngel/state'
import * as toxicWolf from '~/game/roles/toxicWolf/state'
import * as watchdog from '~/game/roles/watchdog/state'
import * as werewolfBerserk from '~/game/roles/werewolfBerserk/state'
import * as witch from '~/game/roles/witch/state'

/**
 * Holds the roles that pierce protection, such as toxicWolf and werewolfBerserk, next to those
 * that give it. The check's options are keyed by these names, and satisfies keeps them as exact
 * keys while making sure that each module has the shape a state table needs.
 */
export const protectors = {
  bodyguard,
  butcher,
  doctor,
  ghostLady,
  jellyWolf,
  nightWatchman,
  snowAngel,
  toxicWolf,
  watchdog,
  werewolfBerserk,
  witch,
} satisfies StateTable
