/*
 * Holds Spanish messages for requests that are turned down or fail, such as friend requests,
 * gifts, boosters and calendars, along with a few labels for friends and ranked leagues. `Table`
 * is a type-only import, so it leaves nothing behind at run time.
 */
import type {Table} from '~/base/texts/strings'

/**
 * `calendar_too_many_description` carries both noun forms in its slot: 1 gives "1 calendario" and
 * 3 gives "3 calendarios", so both forms and the # must survive rewording. `purchase_error_unable`
 * states that nothing was charged.
 */
export const core: Table = {
  friends_new_requests: 'Solicitudes de amistad',
  friends_pending: 'Espera una respuesta',
  friends_privacy_friend_request_failed_title: 'No busca amigos',
  friends_privacy_friend_request_failed_msg: 'Este jugador no acepta solicitudes de amistad por ahora.',
  banned_friend_request_failed_title: 'No es posible',
  banned_friend_request_failed_message: 'Uno de los dos está expulsado, así que ahora no podéis haceros amigos.',
  private_chat_error: 'Este jugador solo acepta mensajes de sus amigos.',
  min_level_required: 'Necesitas el nivel {0} para esto.',
  min_loyalty_tokens_description_error: 'Para esto necesitas más fichas de lealtad.',
  xp_booster_already_active_error: 'Ya tienes un potenciador en marcha. Usa el siguiente cuando acabe.',
  purchase_error_unable: 'Este jugador no puede recibir el regalo. No se ha cobrado nada.',
  error_gifting_too_high_gem_ratio: 'Ahora mismo no puedes enviar regalos.',
  calendar_too_many_title: 'Demasiados calendarios',
  calendar_too_many_description: 'Puedes tener {0|# calendario|# calendarios} a la vez. Abre antes los que ya tienes.',
  error_capture_screen: 'No se ha podido hacer la imagen. Vuelve a intentarlo.',
  ranked_league_standard: 'Liga estándar',
  ranked_league_advanced: 'Liga avanzada',
}
