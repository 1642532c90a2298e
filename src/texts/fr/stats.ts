/*
 * French labels for wins by role and for the groups of role achievements.
 */
import type {Table} from '~/base/texts/strings'

/**
 * stats_wins_as takes a bare role name: 'Recrue' gives 'Victoires en Recrue'.
 */
export const stats: Table = {
  stats_wins_as: 'Victoires en {0}',
  achievements_help_roles_easy: 'Les rôles du village présents dans beaucoup de parties.',
  achievements_help_roles_normal: 'Les loups-garous, et les rôles plus rares du village.',
  achievements_help_roles_hard: 'Tous ceux qui jouent seuls, et ceux qui les suivent.',
  role_recruit: 'Recrue',
}
