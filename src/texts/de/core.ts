/*
 * Supplies German texts for requests that are refused or must wait, covering friendships,
 * messages, gifts, boosters and calendars, and names the two ranked leagues.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The calendar limit uses a plain {0}, unlike the Arabic text with its list of forms, because
 * "Kalender" is the same in singular and plural: 1 and 5 both read correctly.
 * purchase_error_unable states that nothing was paid, so it suits only a gift refused before any
 * charge.
 */
export const core: Table = {
  friends_new_requests: 'Freundschaftsanfragen',
  friends_pending: 'Wartet auf eine Antwort',
  friends_privacy_friend_request_failed_title: 'Sucht gerade keine Freunde',
  friends_privacy_friend_request_failed_msg: 'Dieser Spieler nimmt im Moment keine Anfragen an.',
  banned_friend_request_failed_title: 'Geht nicht',
  banned_friend_request_failed_message: 'Einer von euch ist gesperrt, deshalb könnt ihr gerade keine Freunde werden.',
  private_chat_error: 'Dieser Spieler liest nur Nachrichten von Freunden.',
  min_level_required: 'Dafür brauchst du Level {0}.',
  min_loyalty_tokens_description_error: 'Dafür brauchst du mehr Treuemarken.',
  xp_booster_already_active_error: 'Es läuft schon ein Booster. Nimm den nächsten, wenn er endet.',
  purchase_error_unable: 'Dieser Spieler kann das Geschenk nicht annehmen. Du hast nichts bezahlt.',
  error_gifting_too_high_gem_ratio: 'Du kannst im Moment keine Geschenke verschicken.',
  calendar_too_many_title: 'Kein Platz für Kalender',
  calendar_too_many_description: 'Mehr als {0} Kalender auf einmal gehen nicht. Öffne zuerst die, die du hast.',
  error_capture_screen: 'Das Bild ist nichts geworden. Versuch es noch einmal.',
  ranked_league_standard: 'Standardliga',
  ranked_league_advanced: 'Liga für Fortgeschrittene',
}
