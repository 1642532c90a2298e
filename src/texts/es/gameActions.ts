/*
 * Spanish messages for a game that cannot be reached or that turns the player away, plus a hint
 * about one role; none of them has a slot to fill.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The `game_unreachable` texts cover a server that gives no answer, the `game_refused` ones a
 * definite reason, so swapping them would mislead the player.
 */
export const gameActions: Table = {
  game_error_game_connection_lost: 'El camino a tu partida está cortado.',
  game_unreachable_title: 'No se puede llegar a tu partida',
  game_unreachable_msg: 'El servidor de juego no responde. Algunas redes bloquean las conexiones de juego: prueba con otra, como los datos móviles.',
  game_unreachable_keep_trying: 'Seguir intentando',
  game_refused_kicked: 'El anfitrión te ha pedido que salgas de la sala.',
  game_refused_password: 'Esa contraseña no abre esta puerta.',
  game_refused_full: 'No queda ninguna silla libre en esta mesa.',
  game_refused_gone: 'Esta partida ha terminado o ha seguido sin ti.',
  game_refused_outdated: 'Esta partida necesita una versión más nueva de Brindlemoor. Actualiza, por favor.',
  role_yule_wolf_hint_blocked_title: 'El lobo navideño vigila',
  role_yule_wolf_hint_blocked_wolf_msg: 'Las cintas no sujetan a un hombre lobo. Pero los demás atados se fijan en cómo votas.',
}
