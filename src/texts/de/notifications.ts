/*
 * German texts that call a player back to the game and explain why push messages do not arrive.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The greeting with {0} opens with the name, so it needs one; the title without it reads whole on
 * its own. push_error_browser ends in a colon and leads into whatever is displayed after it.
 */
export const notifications: Table = {
  play_reminder_title: 'Das Dorf wartet auf dich',
  play_reminder_title_username: '{0}, das Dorf wartet auf dich',
  play_reminder_message: 'Am Rand des Moors hat etwas geheult. Komm und finde heraus, wer es war.',
  push_error_title: 'Mitteilungen kommen nicht an',
  push_error_retry: 'Wiederholen',
  push_error_blocked: 'Mit Push-Mitteilungen erreichen dich Einladungen und private Nachrichten sofort. Leider blockiert dein Browser sie.',
  push_error_browser: 'Wenn du Brave benutzt, erlaube in den Einstellungen Google-Dienste für Push-Nachrichten:',
  push_error_persists: 'Wenn das nicht hilft oder du Brave nicht benutzt, sag uns bitte Bescheid, damit wir es beheben können :)',
}
