/*
 * Holds the Spanish texts for loading, for a closed or unreachable village and for new terms of
 * use.
 */
import type {Table} from '~/base/texts/strings'

/**
 * "Las hemos escrito" refers to the "condiciones" of the title, so the message on the terms makes
 * sense only together with `terms_and_conditions_update_title`.
 */
export const start: Table = {
  common_loading_friend_referral: 'Mirando quién te envía…',
  common_loading_inventory: 'Abriendo tu baúl…',
  common_loading_notifications: 'Leyendo tus cartas…',
  common_loading_outfits: 'Ventilando el armario…',
  common_loading_sounds: 'Afinando los violines…',
  login_no_connection_hint: 'La aldea no ha respondido. Comprueba tu conexión y vuelve a intentarlo.',
  common_join_discord: 'Esperar con los demás',
  maintenance_mode_message: 'El herrero está arreglando la puerta. Se abrirá sola, casi siempre en menos de una hora.',
  maintenance_mode_title: 'La aldea está cerrada',
  terms_and_conditions_update_msg: 'Las hemos escrito con palabras más claras y hemos añadido lo nuevo. Échales un vistazo antes de seguir.',
  terms_and_conditions_update_title: 'Nuevas condiciones de uso',
  tos_show: 'Leer',
}
