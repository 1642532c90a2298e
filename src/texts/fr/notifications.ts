/*
 * Invites players back in French and explains what to try when push notifications are blocked or
 * fail to arrive.
 */
import type {Table} from '~/base/texts/strings'

/**
 * Use play_reminder_title when no name is known, because the other title would begin with an empty
 * place and a comma. push_error_browser leads into the setting to change, hence its closing colon.
 */
export const notifications: Table = {
  play_reminder_title: 'Le village t’attend',
  play_reminder_title_username: '{0}, le village t’attend',
  play_reminder_message: 'On a hurlé au bord de la lande. Viens découvrir qui c’était.',
  push_error_title: 'Les notifications n’arrivent pas',
  push_error_retry: 'Réessayer',
  push_error_blocked: 'Les notifications push t’apportent aussitôt les invitations et les messages privés. Malheureusement, ton navigateur les bloque.',
  push_error_browser: 'Si tu utilises Brave, active les services Google pour les messages push dans tes paramètres :',
  push_error_persists: 'Si le problème persiste ou si tu n’utilises pas Brave, dis-le-nous pour que nous puissions le corriger :)',
}
