import type {Table} from '~/base/texts/strings'

export const notifications: Table = {
  notifications_turn_on: 'Activer les notifications',
  play_reminder_title: 'Le village t’attend',
  play_reminder_title_username: '{0}, le village t’attend',
  play_reminder_message: 'On a hurlé au bord de la lande. Viens découvrir qui c’était.',
}
