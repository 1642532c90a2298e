/** The way into the village: home, choosing a game, and what is asked before it begins. */
export const dashboard = {
  common_play: 'Play',
  common_inventory: 'Inventory',
  common_roles: 'Roles',
  loot_box_shop: 'Shop',
  wrapped: 'Your {0}',
  common_min_level: 'You need level {0} for this.',
  common_custom_games: 'Custom games',

  play_choose: 'What shall it be?',
  dashboard_play_with_friends: 'With friends',
  dashboard_sandbox_mode: 'Sandbox',
  game_language: 'Game language: {0}',
  play_nothing_open: 'No games are open at the moment.',

  dashboard_not_enough_wins: 'Not quite yet',
  ranked_games_not_enough_wins: 'Ranked games ask for {0} wins. You have {1}.',
  advanced_games_not_enough_wins: 'Advanced games ask for {0} wins. You have {1}.',
  sandbox_games_not_enough_wins: 'The sandbox asks for {0} wins. You have {1}.',
  early_bird_title: 'Early bird tester',
  early_bird_msg: 'You are one of the first to try this. Bring your early bird friends along.',
  early_bird_start: 'Start game',
  update_app_update_game_mode_message: 'Your {0} is too old for {1}. Update it and come back.',

  warning_previous_running_title: 'Your last game is still running',
  warning_previous_running_msg: 'You are still alive in it. If you begin another one, you give that one up.',
  warning_previous_running_positive: 'New game',
  warning_previous_running_negative: 'Go back to it',
  rejoin_game_confirm: 'Go back',
  rejoin_game_msg: 'Your game is still running, and the others are waiting for you.',
  rejoin_game_dead_msg: 'The game you died in is still running. Go back and see how it ends?',
  rejoin_game_drafting_msg: 'Your game is still choosing its roles. There is time to go back.',
} as const
