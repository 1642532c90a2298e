/** Roles that redirect or undo. */
export const redirects = {
  role_time_traveler_ability_hint_title: 'Turn back time',
  role_time_traveler_caption: 'Turn back',
  role_time_traveler_ability_hint_msg: 'When this night ends, the game goes back to day {0}. Whoever has died since then is alive again.',
  role_time_traveler_night_ready: 'You can turn back time tonight with the button.',
  role_time_traveler_night_active: 'When this night ends, time turns back to day {0}.',
} as const
