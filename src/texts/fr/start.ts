/*
 * French texts for opening the app, and for what can stand in the way: a crash, no connection,
 * maintenance or new terms.
 */
import type {Table} from '~/base/texts/strings'

/**
 * In the message about the terms, 'les' and the endings of 'écrites' and 'complétées' agree with
 * 'conditions' in the title, so a new title may require changes there too.
 */
export const start: Table = {
  crashed_title: 'Il y a eu un problème',
  crashed_msg: 'Impossible d’afficher ceci. C’est notre faute, et ta progression est à l’abri.',
  login_no_connection_hint: 'Le village n’a pas répondu. Vérifie ta connexion et réessaie.',
  maintenance_mode_message: 'Le forgeron répare la porte. Elle se rouvre toute seule, en général dans l’heure.',
  maintenance_mode_title: 'Le village est fermé',
  page_game: 'Partie',
  page_home: 'Accueil',
  page_welcome: 'Bienvenue',
  terms_and_conditions_update_msg: 'Nous les avons écrites plus clairement et complétées. Jettes-y un œil avant de continuer.',
  terms_and_conditions_update_title: 'Nouvelles conditions d’utilisation',
  tos_show: 'Lire',
}
