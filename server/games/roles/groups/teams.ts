/** Roles that form or change teams, or have a goal of their own. */
import {alphaWerewolf} from '../alphaWerewolf.ts'
import {cursedHuman} from '../cursedHuman.ts'
import {fool} from '../fool.ts'
import type {Group} from '../group.ts'
import {headhunter} from '../headhunter.ts'

export const teams: Group = {
  roles: [alphaWerewolf, cursedHuman, fool, headhunter],
  habits: {
    headhunter: {hears: {'headhunter-state': (bot, {targetPlayerId}) => (bot.targetId = targetPlayerId)}},
  },
}
