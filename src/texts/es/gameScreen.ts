/*
 * Holds the Spanish wording of the screen where a game is played: the seats, the phase and its
 * clock, the warnings before leaving, the tutorial, a restarting server and the team modes. It is
 * plain data with no logic of its own. Each text is found by its key, and the numbered braces mark
 * where values go, so keys and braces have to survive a change of wording.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The text of game_seat_voted names what the next tap does, taking the vote back, and not the
 * present state. In game_time_left the number picks one of two forms and takes the place of the #:
 * 1 gives 'Queda 1 segundo', 5 gives 'Quedan 5 segundos'. The verb sits inside the braces because
 * it changes too. The grid wars description uses {0} twice, so one number serves for both rows and
 * columns: 4 gives '4 filas y 4 columnas'.
 */
export const gameScreen: Table = {
  game_seat_empty: 'Asiento {0}, libre',
  game_seat_dead: '{0}, sin vida',
  game_seat_vote: 'Votar a {0}',
  game_seat_voted: 'Retirar el voto a {0}',
  game_seat_profile: 'Perfil de {0}',
  game_seat_off: 'fuera',
  game_self_dead: 'Has muerto',
  game_spectator_mark: 'Estás de público. Toca para ver el tablero de detrás.',
  lobby_chat_drafting_player_numbered: 'Jugador {0}',

  lobby_connecting: 'Conectando…',
  game_day: 'Día {0}',
  game_discussion: 'Debate',
  game_voting: 'Votación',
  game_time_left: '{0|Queda # segundo|Quedan # segundos}',
  rules_title: 'Reglas',

  game_leave_title: 'Dejar la partida',
  game_leave_message: '¿Seguro que quieres irte?',
  game_leave_message_drafting: 'Se están eligiendo los roles. Si te vas ahora, pierdes tu sitio en esta partida.',
  game_leave_surrender_headline: '¿Te rindes?',
  game_leave_surrender_message: 'Tu equipo aún te necesita. Si te vas ahora, seguirá luchando sin ti.',
  game_leave_suicide_message_solo: 'Sigues en la partida y todavía puedes ganarla por tu cuenta.',
  game_leave_surrender_ban_message: 'Quien se rinde a menudo tiene que esperar antes de la siguiente partida.',
  ranked_games_game_leave_surrender_message: 'Es una partida clasificatoria: rendirse cuesta puntos de destreza.',

  tutorial_v2_leave: '¿Dejar el tutorial? También puedes ir directamente a una partida de verdad.',
  tutorial_v2_confirm_skip: 'Aún no has acabado el tutorial. Lo encontrarás de nuevo en la ayuda. ¿Saltarlo?',

  server_restarting_title: 'La aldea está en obras',
  server_restarting_msg: 'Este servidor tiene que empezar de nuevo, y tu partida con él. ¡Lo sentimos! Acepta este sombrero de nuestra parte.',
  server_restarting_claimed: 'El sombrero es tuyo. ¡Hasta la próxima partida!',

  crazy_game_mode_row_wars_description: 'Hay {0} filas y cada una es un equipo. El tuyo es la fila en la que estás: ayúdala a ser la última en pie.',
  crazy_game_mode_grid_wars: 'Guerra de filas y columnas',
  crazy_game_mode_grid_wars_description: 'Hay {0} filas y {0} columnas. Un día tu equipo es tu fila; al siguiente, tu columna.',

  left_players: 'Se han ido',
  players_hide: 'Cerrar la lista',
  players_off: '(fuera)',
  custom_games_kick_msg: '¿Echar a {0} de la sala?',
}
