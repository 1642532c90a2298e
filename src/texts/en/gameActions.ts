/** What a game says about joining, leaving and voting. */
export const gameActions = {
  game_error_game_connection_lost: 'The road to your game is blocked.',
  game_unreachable_title: 'Your game cannot be reached',
  game_unreachable_msg: 'The game server does not answer. Some networks block game connections: try another one, such as mobile data.',
  game_unreachable_keep_trying: 'Keep trying',
  game_refused_kicked: 'The host has asked you to leave the lobby.',
  game_refused_password: 'That password does not open this door.',
  game_refused_full: 'Every chair at this table is taken.',
  game_refused_gone: 'This game is over, or has moved on without you.',
  game_refused_outdated: 'This game needs a newer version of Brindlemoor. Please update.',
  role_yule_wolf_hint_blocked_title: 'The yule wolf is watching',
  role_yule_wolf_hint_blocked_wolf_msg: 'The ribbons do not hold a werewolf. But the others in them watch how you vote.',
}
