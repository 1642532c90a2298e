/** The game's screen: its bar, the way out, its seats, the list of players. */
export const gameScreen = {
  game_seat_empty: 'Seat {0}, free',
  game_seat_dead: '{0}, dead',
  game_seat_vote: 'Vote for {0}',
  game_seat_voted: 'Take back the vote for {0}',
  game_seat_profile: 'Profile of {0}',
  game_seat_off: 'off',
  game_self_dead: 'You are dead',
  game_spectator_mark: 'You are watching. Tap to see the board behind.',
  lobby_chat_drafting_player_numbered: 'Player {0}',

  lobby_connecting: 'Connecting…',
  game_day: 'Day {0}',
  game_discussion: 'Talk',
  game_voting: 'Vote',
  game_time_left: '{0|# second left|# seconds left}',
  rules_title: 'Rules',

  game_leave_title: 'Leave the game',
  game_leave_message: 'Are you sure that you want to go?',
  game_leave_message_drafting: 'The roles are being chosen. If you go now, you give up your place in this game.',
  game_leave_surrender_headline: 'Give up?',
  game_leave_surrender_message: 'Your team still needs you. If you go now, they fight on without you.',
  game_leave_suicide_message_solo: 'You are still in the game, and you can still win it on your own.',
  game_leave_surrender_ban_message: 'Whoever gives up often has to wait before the next game.',
  ranked_games_game_leave_surrender_message: 'This is a ranked game: giving up costs skill points.',

  tutorial_v2_leave: 'Leave the tutorial? You can also go straight into a real game.',
  tutorial_v2_confirm_skip: 'You have not finished the tutorial yet. You will find it again in the help. Skip it?',

  server_restarting_title: 'The village is being rebuilt',
  server_restarting_msg: 'This game server has to start anew, and your game with it. We are sorry! Please take this hat from us.',
  server_restarting_claimed: 'The hat is yours. See you in the next game!',

  crazy_game_mode_row_wars_description: 'There are {0} rows, and each is a team. Yours is the row you sit in: help it to be the last one standing.',
  crazy_game_mode_grid_wars: 'Grid wars',
  crazy_game_mode_grid_wars_description: 'There are {0} rows and {0} columns. Your row is your team on one day, your column on the next.',

  left_players: 'Left',
  players_hide: 'Close the list',
  players_off: '(off)',
  custom_games_kick_msg: 'Remove {0} from the lobby?',
} as const
