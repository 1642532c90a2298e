/*
 * Holds the German lines for loading, a closed village and new terms of use, merged into the
 * language's table by `de.ts`.
 */
import type {Table} from '~/base/texts/strings'

/**
 * German puts a space before an ellipsis that follows a whole word, unlike the English texts. In
 * `terms_and_conditions_update_msg`, "sie" refers to the "Nutzungsbedingungen" of the title, so
 * reword the two together.
 */
export const start: Table = {
  common_loading_friend_referral: 'Wer hat dich geschickt? …',
  common_loading_inventory: 'Deine Truhe wird geöffnet …',
  common_loading_notifications: 'Deine Briefe werden gelesen …',
  common_loading_outfits: 'Der Kleiderschrank wird gelüftet …',
  common_loading_sounds: 'Die Geigen werden gestimmt …',
  login_no_connection_hint: 'Das Dorf hat nicht geantwortet. Prüf deine Verbindung und versuch es noch einmal.',
  common_join_discord: 'Mit den anderen warten',
  maintenance_mode_message: 'Der Schmied repariert das Tor. Es öffnet sich von selbst wieder, meistens innerhalb einer Stunde.',
  maintenance_mode_title: 'Das Dorf ist geschlossen',
  terms_and_conditions_update_msg: 'Wir haben sie klarer formuliert und Neues ergänzt. Bitte wirf einen Blick darauf, bevor es weitergeht.',
  terms_and_conditions_update_title: 'Neue Nutzungsbedingungen',
  tos_show: 'Lesen',
}
