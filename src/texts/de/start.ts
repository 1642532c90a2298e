/*
 * German texts for the way into the game: page names, changed terms, and what a player reads when
 * the game crashes, is closed or cannot be reached.
 */
import type {Table} from '~/base/texts/strings'

export const start: Table = {
  crashed_title: 'Da ist etwas schiefgegangen',
  crashed_msg: 'Das ließ sich nicht anzeigen. Der Fehler liegt bei uns, und dein Fortschritt ist sicher.',
  login_no_connection_hint: 'Das Dorf hat nicht geantwortet. Prüf deine Verbindung und versuch es noch einmal.',
  maintenance_mode_message: 'Der Schmied repariert das Tor. Es öffnet sich von selbst wieder, meistens innerhalb einer Stunde.',
  maintenance_mode_title: 'Das Dorf ist geschlossen',
  page_game: 'Spiel',
  page_home: 'Startseite',
  page_welcome: 'Willkommen',
  terms_and_conditions_update_msg: 'Wir haben sie klarer formuliert und Neues ergänzt. Bitte wirf einen Blick darauf, bevor es weitergeht.',
  terms_and_conditions_update_title: 'Neue Nutzungs\u00adbedingungen',
  tos_show: 'Lesen',
}
