/** The roles with something of their own to do. Those that are not here vote, and that is all. */
import type {Role} from '../engine/role.ts'
import {alphaWerewolf} from './alphaWerewolf.ts'
import {auraSeer} from './auraSeer.ts'
import {bodyguard} from './bodyguard.ts'
import {cupid} from './cupid.ts'
import {cursedHuman} from './cursedHuman.ts'
import {doctor} from './doctor.ts'
import {fool} from './fool.ts'
import {gunner} from './gunner.ts'
import {headhunter} from './headhunter.ts'
import {jailer} from './jailer.ts'
import {mayor} from './mayor.ts'
import {medium} from './medium.ts'
import {priest} from './priest.ts'
import {seer} from './seer.ts'
import {serialKiller} from './serialKiller.ts'
import {witch} from './witch.ts'

const roles: readonly Role[] = [
  seer,
  auraSeer,
  doctor,
  bodyguard,
  jailer,
  medium,
  gunner,
  priest,
  witch,
  mayor,
  cupid,
  cursedHuman,
  alphaWerewolf,
  fool,
  headhunter,
  serialKiller,
]
export const cast: {readonly [id: string]: Role | undefined} = Object.fromEntries(roles.map(role => [role.id, role]))
/** What can be dealt: `villager` and `werewolf` have no tricks. */
export const playedRoles: readonly string[] = ['villager', 'werewolf', ...roles.map(({id}) => id)]
