/** How players have played. */
export const stats = {
  stats_wins_as: 'Wins as {0}',
  common_easy: 'Easy',
  common_normal: 'Normal',
  common_hard: 'Hard',
  achievements_help_roles_easy: 'Roles of the village that many games have.',
  achievements_help_roles_normal: 'Werewolves, and the rarer roles of the village.',
  achievements_help_roles_hard: 'Everybody who plays alone, and their followers.',
  role_recruit: 'Recruit',
  common_symbol_of_hours: 'h',
  common_symbol_of_minutes: 'm',
  common_symbol_of_seconds: 's',
}
