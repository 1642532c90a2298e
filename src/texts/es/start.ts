/*
 * Spanish texts met around the start of the app: page names, a crash, a failed connection,
 * maintenance and new terms of use.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The message about the terms says only 'Las', which points back to 'condiciones' in its title, so
 * the two belong together on screen. The crash text promises that progress is kept.
 */
export const start: Table = {
  crashed_title: 'Algo ha salido mal',
  crashed_msg: 'No se ha podido mostrar esto. El fallo es nuestro y tu progreso está a salvo.',
  login_no_connection_hint: 'La aldea no ha respondido. Comprueba tu conexión y vuelve a intentarlo.',
  maintenance_mode_message: 'El herrero está arreglando la puerta. Se abrirá sola, casi siempre en menos de una hora.',
  maintenance_mode_title: 'La aldea está cerrada',
  page_game: 'Partida',
  page_home: 'Inicio',
  page_welcome: 'Te damos la bienvenida',
  terms_and_conditions_update_msg: 'Las hemos escrito con palabras más claras y hemos añadido lo nuevo. Échales un vistazo antes de seguir.',
  terms_and_conditions_update_title: 'Nuevas condiciones de uso',
  tos_show: 'Leer',
}
