/** The pack's seers, and roles that disguise. */
export const disguises = {
  role_sorcerer_select_target1: 'Tap a player to learn their role. By day you can mark them for the pack.',
  role_sorcerer_mark: 'Mark',
  role_sorcerer_seat_mark: 'Mark {0}',
  role_sorcerer_mark_hint_title: 'Mark a player',
  role_sorcerer_mark_hint_info: 'Tap a player you have checked. The pack sees your mark, and learns their role.',
  role_sorcerer_resign: 'Give up your checks and marks for good? You become a werewolf, and talk and hunt with the pack.',
  chat_sorcerer_marked: 'The sorcerer has marked {0} for the pack.',

  role_wolf_seer_select: 'Tap a player to show their role to the pack. You do not hunt until you resign.',
  wolf_seer_resign_info: 'Give up your checks for good? From then on you hunt with the pack.',
  wolf_seer_resign_confirm: 'Resign',
  chat_wolf_seer_result: 'The wolf seer has looked at {0}.',
  chat_wolf_seer_resigned: 'You have resigned, and now hunt with the pack.',

  role_blind_werewolf_select: 'Tap two players to learn what kind of role they have. You do not hunt until you resign.',
  chat_blind_werewolf_strong_villager: '{0} smells like a strong villager.',
  chat_blind_werewolf_regular_villager: '{0} smells like an ordinary villager.',
  chat_blind_werewolf_killer: '{0} smells like a killer.',
  chat_blind_werewolf_voting: '{0} smells like a vote seeker.',
  chat_blind_werewolf_werewolf: '{0} smells like a werewolf.',
  chat_blind_werewolf_other: '{0} smells like none of the usual roles.',
  role_blind_werewolf_done: 'That is all for tonight. The pack knows what you have found.',

  role_wolf_shaman_enchant: 'Enchant',
  role_wolf_shaman_enchanted: 'Enchanted',
  role_wolf_shaman_seat_enchant: 'Enchant {0}',
  role_wolf_shaman_known_warning: 'This player’s role is known, so the village may see through your spell. Enchant them anyway?',

  role_wolf_trickster_trick: 'Trick',
  role_wolf_trickster_selected_hint: 'When {0} dies, the village takes them for the wolf trickster, and their role becomes your disguise.',
  chat_wolf_trickster_swapped: 'Your trick has worked. You now pass for {0}.',

  role_confusion_wolf_caption: 'Hide',
  werewolf_confusion_wolf_hide_night_kills_title: 'Hide tonight’s kills',
  werewolf_confusion_wolf_hide_night_kills_details: 'Only the pack learns the roles of the players who die tonight.',

  remove_selection: 'Remove',
  wolf_scribe_abotuary: 'Obituary',
  wolf_scribe_abotuary_info: 'If this player dies in the night, the village reads your version.',
  wolf_scribe_abotuary_title: 'Obituary for {0}',
  wolf_scribe_abotuary_cause: 'Cause of death',
  wolf_scribe_abotuary_hint: 'Choose a cause, a role or both. What you leave out is told truthfully.',
  wolf_scribe_abotuary_hint_2: 'Bombers, arsonists and sect leaders rarely leave only one body.',
  wolf_scribe_abotuary_hint_3: 'Choose a role that could die this way.',

  role_shapeshifter_select: 'Tap a player to kill them and take on their shape.',
  role_shapeshifter_selected: 'You kill {0} tonight. Tap another player to change your mind.',
  role_shapeshifter_kill_and_shapeshift_hint_title: 'Kill and shapeshift',
  role_shapeshifter_kill_and_shapeshift_hint_description: 'You attack this player when the night ends. If they die, whoever checks you sees their role.',
  shapeshifter_latest_kill_hint_title: 'Your shape',
  shapeshifter_latest_kill_hint: 'Whoever checks you sees this player’s role.',
} as const
