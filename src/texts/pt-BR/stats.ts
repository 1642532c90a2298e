/*
 * Labels wins by role and explains the three difficulty groups of the role achievements, from
 * common village roles to solo players.
 */
import type {Table} from '~/base/texts/strings'

export const stats: Table = {
  stats_wins_as: 'Vitórias como {0}',
  achievements_help_roles_easy: 'Papéis da vila que aparecem em muitas partidas.',
  achievements_help_roles_normal: 'Os lobisomens e os papéis mais raros da vila.',
  achievements_help_roles_hard: 'Quem joga por conta própria, e seus seguidores.',
  role_recruit: 'Recruta',
}
