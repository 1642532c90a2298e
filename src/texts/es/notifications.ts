/*
 * Spanish texts for the reminder to come back and play, and for the help shown when push
 * notifications do not arrive.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The title with {0} needs a name; the plain title works without one. push_error_browser ends in a
 * colon, so what to change in the settings has to follow it.
 */
export const notifications: Table = {
  play_reminder_title: 'La aldea te espera',
  play_reminder_title_username: '{0}, la aldea te espera',
  play_reminder_message: 'Se han oído aullidos en la linde del páramo. Ven a descubrir quién ha sido.',
  push_error_title: 'Las notificaciones no llegan',
  push_error_retry: 'Reintentar',
  push_error_blocked: 'Con las notificaciones push recibes al instante invitaciones y mensajes privados. Por desgracia, tu navegador las bloquea.',
  push_error_browser: 'Si usas Brave, activa los servicios de Google para mensajes push en tus ajustes:',
  push_error_persists: 'Si el problema sigue o no usas Brave, avísanos para que podamos arreglarlo :)',
}
