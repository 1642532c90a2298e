import type {Table} from '~/base/texts/strings'

export const notifications: Table = {
  notifications_turn_on: 'Mitteilungen einschalten',
  play_reminder_title: 'Das Dorf wartet auf dich',
  play_reminder_title_username: '{0}, das Dorf wartet auf dich',
  play_reminder_message: 'Am Rand des Moors hat etwas geheult. Komm und finde heraus, wer es war.',
}
