import type {Table} from '~/base/texts/strings'

export const notifications: Table = {
  notifications_turn_on: 'Activar notificaciones',
  play_reminder_title: 'La aldea te espera',
  play_reminder_title_username: '{0}, la aldea te espera',
  play_reminder_message: 'Se han oído aullidos en la linde del páramo. Ven a descubrir quién ha sido.',
}
