/** Roles that kill by day. */
import {atSuspect} from '../../bots/habits.ts'
import type {Group} from '../group.ts'
import {gunner} from '../gunner.ts'
import {priest} from '../priest.ts'

export const dayWeapons: Group = {
  roles: [gunner, priest],
  habits: {
    gunner: {day: atSuspect('gunner-shoot', 0.8)},
    priest: {day: atSuspect('priest-throw-holy-water', 1.6)},
  },
}
