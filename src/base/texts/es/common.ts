/*
 * Holds short Spanish texts for general use, such as buttons, errors and the lost connection.
 */
import type {Table} from '~/base/texts/strings'

/**
 * `chatTimeText` begins its text with `common_today`, hence the capital. In the error about space,
 * `{0}` is the subject of the sentence.
 */
export const common: Table = {
  common_cancel: 'Cancelar',
  common_error: 'Algo ha salido mal',
  common_loading: 'Despertando a la aldea…',
  common_ok: 'OK',
  common_today: 'Hoy',
  common_try_again: 'Reintentar',
  dialog_not_loaded: 'Esta página no ha llegado. Recarga para volver a intentarlo.',
  error_disk_space_full: '{0} no ha podido guardar: no queda espacio en este dispositivo. Libera un poco y vuelve a intentarlo.',
  error_too_many_requests_msg: '¡No tan rápido! Espera un momento y vuelve a intentarlo.',
  no_connection_headline: 'No hay camino a la aldea',
  reload_now: 'Recargar',
  share_avatar_copied: 'Copiado',
}
