/*
 * Gathers the protectors' views into one table. Its keys repeat those of the group's state table,
 * so that a role can be looked up by the same name in either.
 */
import type {ViewTable} from '~/game/roles/kit/role'
import {bodyguard} from '~/game/roles/bodyguard/views'
import {butcher} from '~/game/roles/butcher/views'
import {doctor} from '~/game/roles/doctor/views'
import {ghostLady} from '~/game/roles/ghostLady/views'
import {jellyWolf} from '~/game/roles/jellyWolf/views'
import {nightWatchman} from '~/game/roles/nightWatchman/views'
import {snowAngel} from '~/game/roles/snowAngel/views'
import {toxicWolf} from '~/game/roles/toxicWolf/views'
import {watchdog} from '~/game/roles/watchdog/views'
import {werewolfBerserk} from '~/game/roles/werewolfBerserk/views'
import {witch} from '~/game/roles/witch/views'

/**
 * Shorthand entries: renaming an import here would also rename the role's key.
 */
export const protectors: ViewTable = {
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
}
