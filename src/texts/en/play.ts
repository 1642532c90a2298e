/** Kinds of games, special rules, and how a player is named in a game. */
export const play = {
  dashboard_quick_game: 'Quick game',
  dashboard_advanced_game: 'Advanced game',
  dashboard_sandbox: 'Sandbox',
  game_mode_fun_crazy: 'Crazy fun',

  crazy_game_mode_row_wars: 'Row wars',
  crazy_game_mode_row_wars_info: 'Every row of seats is a team. The last row with somebody alive wins.',
  crazy_game_mode_all_coupled: 'All in love',
  crazy_game_mode_all_coupled_info: 'Everybody has a secret sweetheart. If one dies, so does the other.',
  crazy_game_mode_mandatory_vote: 'No excuses',
  crazy_game_mode_mandatory_vote_info: 'Everybody has to vote. Whoever does not is voted against.',
  crazy_game_mode_unleashed_elements: 'Wild weather',
  'crazy_game_mode_unleashed-elements_info': 'Storm, fog and frost sweep through the village and change the rules.',

  hero_game_hint_title: 'Fled',
  player_play_time: '{0} h {1} min',
  player_play_time_short: '{0} min',
} as const
