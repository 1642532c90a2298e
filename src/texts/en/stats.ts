/** How players have played. */
export const stats = {
  stats_wins_as: 'Wins as {0}',
  achievements_help_roles_easy: 'Roles of the village that many games have.',
  achievements_help_roles_normal: 'Werewolves, and the rarer roles of the village.',
  achievements_help_roles_hard: 'Everybody who plays alone, and their followers.',
  role_recruit: 'Recruit',
}
