/*
 * Spanish labels for wins by role and for the groups of role achievements.
 */
import type {Table} from '~/base/texts/strings'

/**
 * A role name completes stats_wins_as: 'Recluta' gives 'Victorias como Recluta'.
 */
export const stats: Table = {
  stats_wins_as: 'Victorias como {0}',
  achievements_help_roles_easy: 'Roles de la aldea que salen en muchas partidas.',
  achievements_help_roles_normal: 'Los hombres lobo y los roles menos frecuentes de la aldea.',
  achievements_help_roles_hard: 'Quienes juegan en solitario, y sus seguidores.',
  role_recruit: 'Recluta',
}
