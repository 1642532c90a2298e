/** Roles that protect, or pierce protection. */
export const protectors = {
  role_witch_use_kill_title: 'Use your poison?',
  role_witch_use_kill_message: 'This player dies when the night ends, unless somebody protects them. You have only one poison.',
  witch_role_known_hint: 'You know that this player is on the side of the village. Poison them anyway?',
  role_witch_poison: 'Poison',
  role_witch_elixir: 'Protecting potion',
  role_witch_elixir_caption: 'Potion',
  role_witch_select_protect: 'Tap a player to protect them with your potion.',
  role_witch_select_kill: 'Tap the player to poison.',
  role_witch_selected_protect: 'Your potion protects {0} tonight.',
} as const
