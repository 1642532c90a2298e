/** Roles that protect, or pierce protection. */
export const protectors = {
  role_witch_use_kill_title: 'Poison {0}?',
  role_witch_use_kill_message: 'This player dies when the night ends, unless somebody protects them. You have only one poison.',
  witch_role_known_hint: 'You know that this player is on the side of the village. Poison them anyway?',
  role_witch_poison: 'Poison',
  role_witch_elixir: 'Protecting potion',
  role_witch_elixir_caption: 'Potion',
  role_witch_select_protect: 'Tap a player to protect them with your potion.',
  role_witch_select_kill: 'Tap the player to poison.',
  role_witch_selected_protect: 'Your potion protects {0} tonight.',

  role_protection_saved: '{0} was attacked tonight, and you saved them.',
  role_attack_survived: '{0} has survived a deadly attack.',

  role_werewolf_berserk_frenzy: 'Frenzy',
  werewolf_berserk_use_frenzy: 'Start the frenzy?',
  werewolf_berserk_use_frenzy_mgs: 'Tonight the pack’s victim dies even when protected, and so do the protectors. You can do this once.',

  role_ghost_lady_visit: 'Tap a player to haunt their house and keep them safe tonight.',
  role_ghost_lady_saved: 'You have saved {0} and are bound to them: if they die, so do you.',
  role_ghost_lady_saved_you: '{0} is the ghost lady. She has saved your life tonight and is now bound to you.',
  ghost_lady_bound_hint_title: 'Bound',
  ghost_lady_bound_hint_msg: 'You have saved this player. If they die, so do you.',

  role_night_watchman_used_all_protections: 'Your lantern has burnt out: you have no protections left.',
  role_night_watchman_saved_hint: 'You have saved this player from an attack.',

  role_jelly_wolf_jelly: 'Jelly',
  protect_player_from_village_killing_abilities_info: 'Choose a player to cover in jelly. It stops the next shot, poison or other killing ability of the village.',
  chat_jelly_wolf_player_cannot_be_killed: 'When the night ends, your jelly covers this player. The village’s next attempt to kill them will fail.',
  role_jelly_wolf_selected_target: 'This player is covered in jelly. It stops the village’s next killing ability, but not its vote.',

  role_butcher_meat: 'Meat',
  role_butcher_select_players: 'Tap players to feed them. They are safe tonight, but cannot vote tomorrow.',

  role_watchdog_ww_caption: 'Wolves',
  role_watchdog_solo_killers_caption: 'Killers',
  role_watchdog_seat_ww: 'Guard {0} from werewolves',
  role_watchdog_seat_solo_killers: 'Guard {0} from solo killers',
  role_watchdog_select_target_two: 'Press a dog, then tap the player it should guard. Your dogs can stop two more attacks.',
  role_watchdog_select_target_one: 'Press a dog, then tap the player it should guard. Your dogs can stop one more attack.',
  role_watchdog_protect_from_ww_hint_title: 'Guard from wolves',
  role_watchdog_protect_from_ww_hint_description: 'The dog stays with this player until it has driven off the werewolves or you send it elsewhere.',
  role_watchdog_protect_from_solo_killers_hint_title: 'Guard from solo killers',
  role_watchdog_protect_from_solo_killers_hint_description: 'The dog stays with this player until it has driven off a solo killer or you send it elsewhere.',

  role_snow_angel_snow: 'Snow',
  role_snow_angel_general_hint_msg: 'Your snow is only used up when it saves a life. You can’t choose last night’s player, nor one you have saved before.',
  role_snow_angel_last_night_hint_title: 'Protected last night',
  role_snow_angel_last_night_hint_msg: 'You can’t protect the same player two nights in a row.',
  role_snow_angel_selected_hint_title: 'Saved before',
  role_snow_angel_selected_hint_msg: 'Your snow has saved this player once. It can’t protect them again.',
} as const
