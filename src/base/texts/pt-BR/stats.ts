/*
 * Holds the wording of statistics and achievements, with short signs for units of time.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The signs for time begin with a space, so they follow a figure directly: 5 becomes "5 h".
 */
export const stats: Table = {
  stats_wins_as: 'Vitórias como {0}',
  common_easy: 'Fácil',
  common_normal: 'Normal',
  common_hard: 'Difícil',
  achievements_help_roles_easy: 'Papéis da vila que aparecem em muitas partidas.',
  achievements_help_roles_normal: 'Os lobisomens e os papéis mais raros da vila.',
  achievements_help_roles_hard: 'Quem joga por conta própria, e seus seguidores.',
  role_recruit: 'Recruta',
  common_symbol_of_hours: ' h',
  common_symbol_of_minutes: ' min',
  common_symbol_of_seconds: ' s',
}
