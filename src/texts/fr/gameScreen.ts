/*
 * French counterpart of the game screen's texts, covering a game from connecting to leaving. The
 * warnings before leaving differ by situation: roles still being drafted, a team left behind, a
 * player who can win alone, or a ranked game with points at stake. Showing the wrong one would
 * misstate what the player loses by going.
 */
import type {Table} from '~/base/texts/strings'

/**
 * Here game_time_left keeps 'Encore' outside the braces, as only the noun changes: 1 gives 'Encore
 * 1 seconde', 5 gives 'Encore 5 secondes'. In the grid wars text both places read {0}, so 4 gives
 * '4 rangs et 4 colonnes'; a second value would not be shown. players_off brings its own
 * parentheses while game_seat_off has none, so the two are not interchangeable.
 */
export const gameScreen: Table = {
  game_seat_empty: 'Place {0}, libre',
  game_seat_dead: '{0}, mort',
  game_seat_vote: 'Voter pour {0}',
  game_seat_voted: 'Reprendre ta voix pour {0}',
  game_seat_profile: 'Profil de {0}',
  game_seat_off: 'absent',
  game_self_dead: 'Tu as péri',
  game_spectator_mark: 'Tu regardes la partie. Touche pour voir le village derrière.',
  lobby_chat_drafting_player_numbered: 'Joueur {0}',

  lobby_connecting: 'Connexion…',
  game_day: 'Jour {0}',
  game_discussion: 'Débat',
  game_voting: 'Vote',
  game_time_left: 'Encore {0|# seconde|# secondes}',
  rules_title: 'Règles',

  game_leave_title: 'Quitter la partie',
  game_leave_message: 'Tu veux vraiment partir ?',
  game_leave_message_drafting: 'On choisit les rôles. Si tu pars maintenant, tu perds ta place dans cette partie.',
  game_leave_surrender_headline: 'Abandonner ?',
  game_leave_surrender_message: 'Ton équipe a encore besoin de toi. Si tu pars maintenant, elle se bat sans toi.',
  game_leave_suicide_message_solo: 'Tu es encore en jeu, et tu peux encore gagner, à toi tout seul.',
  game_leave_surrender_ban_message: 'Qui abandonne souvent doit attendre avant la partie suivante.',
  ranked_games_game_leave_surrender_message: 'C’est une partie classée : abandonner coûte des points de classement.',

  tutorial_v2_leave: 'Quitter l’entraînement ? Tu peux aussi passer tout de suite à une vraie partie.',
  tutorial_v2_confirm_skip: 'Tu n’as pas encore fini l’entraînement. Tu le retrouveras dans l’aide. Le passer ?',

  server_restarting_title: 'Le village est en travaux',
  server_restarting_msg: 'Ce serveur de jeu doit repartir de zéro, et ta partie avec lui. Nous sommes désolés ! Accepte ce chapeau de notre part.',
  server_restarting_claimed: 'Le chapeau est à toi. À la prochaine partie !',

  crazy_game_mode_row_wars_description: 'Il y a {0} rangs, et chacun est une équipe. La tienne est le rang où tu es assis : aide-le à rester le dernier debout.',
  crazy_game_mode_grid_wars: 'Guerre des cases',
  crazy_game_mode_grid_wars_description: 'Il y a {0} rangs et {0} colonnes. Un jour, ton rang est ton équipe ; le lendemain, c’est ta colonne.',

  left_players: 'Partis',
  players_hide: 'Fermer la liste',
  players_off: '(absent)',
  custom_games_kick_msg: 'Exclure {0} du salon ?',
}
