/** Roles that jail, put to sleep or mute. */
import {atSuspect, mostSuspect} from '../../bots/habits.ts'
import type {Group} from '../group.ts'
import {jailer} from '../jailer.ts'

export const blockers: Group = {
  roles: [jailer],
  habits: {
    jailer: {
      day: atSuspect('jailer-select'),
      night(bot) {
        if ((mostSuspect(bot)?.suspicion ?? 0) > 2) bot.act('jailer-execute', {})
      },
    },
  },
}
