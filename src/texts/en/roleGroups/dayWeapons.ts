/** Roles that kill by day. */
export const dayWeapons = {
  role_gunner_bullets: 'Bullets',
  role_gunner_use_bullet_title: 'Shoot this player?',
  role_gunner_use_bullet_message: 'They die at once, and everybody sees who fired. You can shoot once a day.',
} as const
