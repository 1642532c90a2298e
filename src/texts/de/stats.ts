/*
 * German texts for statistics and achievements. The three help texts sort roles by difficulty:
 * common village roles, then werewolves and rarer village roles, then lone players and their
 * followers.
 */
import type {Table} from '~/base/texts/strings'

export const stats: Table = {
  stats_wins_as: 'Siege als {0}',
  achievements_help_roles_easy: 'Rollen des Dorfes, die es in vielen Spielen gibt.',
  achievements_help_roles_normal: 'Werwölfe und die selteneren Rollen des Dorfes.',
  achievements_help_roles_hard: 'Alle, die allein spielen, und ihre Gefolgschaft.',
  role_recruit: 'Rekrut',
}
