/** Roles that reveal. */
export const reveals = {
  role_mayor_reveal_info: 'Tell everybody that you are the mayor? From then on your vote counts twice.',

  role_nutcracker_hint_title: 'The nutcracker’s march',
  role_nutcracker_hint_msg: 'Nobody on the side of the village can be voted out today.',
  role_nutcracker_reveal_info: 'Tell everybody that you are the nutcracker? Then nobody on the side of the village can be voted out today.',
  chat_nutcracker_spared: 'The nutcracker steps in: {0} is on the side of the village, and stays.',

  role_pacifist_reveal_msg: 'Reveal the role of {0} to everybody? You can do this only once.',
  role_pacifist_reveal_private_msg: 'Reveal the role of {0}? Only you will see it, and you can do this only once.',

  role_loudmouth_reveal_hint: 'Reveal the role of {0} to everybody when you die?',
  role_loudmouth_reveal_player_selected_hint: 'When you die, this player’s role is revealed to everybody.',
  role_loudmouth_select: 'Select',
  role_loudmouth_night: 'Press Select and choose whose role is revealed when you die.',

  role_bellringer_bell: 'Bell',
  role_bellringer_reveal_hint: 'Tap up to two players to reveal their roles to everybody at dawn. Your bell rings only once.',
  chat_bellringer_rang: 'The bell rings out over the village.',

  shadow_wolf_double_votes: 'Double votes',
  shadow_wolf_caption: 'Shadow',
  shadow_wolf_double_votes_info: 'Today the votes of the werewolves count twice, and the village cannot see who votes for whom.',

  role_seat_delude: 'Delude {0}',
  role_illusionist_night_select: 'Tap a player to delude them. By day you can kill all the deluded at once.',
  role_illusionist_night_selected: 'You delude {0} tonight.',
  role_illusionist_selected_target: 'You have deluded this player. They die when you let the illusion burst.',
  role_illusionist_kill_targets: 'Kill all the players you have deluded?',
  role_illusionist_kill_delude_first: 'No deluded player is alive. Delude somebody at night first.',
  role_illusionist_kill_discussion_phase_only: 'You can kill only during the discussion.',

  role_seat_pray: 'Pray for {0}',
  role_prayer_pray: 'Tap a player to pray for them. If they die before the next night, you are granted a power.',
  role_prayer_praying: 'You pray for {0} tonight.',
  role_prayer_ability_reveal_hint: 'Tap a player to reveal their role to everybody. You can do this only once.',
  role_prayer_ability_kill_hint: 'Tap a player to kill them at once. You can do this only once.',
  role_prayer_ability_protect_hint: 'At night, tap a player to keep them alive. You can do this in one night only.',
  chat_prayer_granted_protect: 'Your prayer for {0} was heard. In one night, you can protect a player.',
  chat_prayer_granted_reveal: 'Your prayer for {0} was heard. Once, by day, you can reveal a player’s role.',
  chat_prayer_granted_kill: 'Your prayer for {0} was heard. Once, you can kill a player.',
} as const
