/*
 * Holds the French texts for loading, for a closed or unreachable village and for new terms of
 * use.
 */
import type {Table} from '~/base/texts/strings'

/**
 * "Nous les avons écrites" agrees with the feminine plural "conditions" of the title: whoever
 * rewords one must check the other.
 */
export const start: Table = {
  common_loading_friend_referral: 'Qui t’envoie ?…',
  common_loading_inventory: 'On ouvre ta malle…',
  common_loading_notifications: 'On lit ton courrier…',
  common_loading_outfits: 'On aère l’armoire…',
  common_loading_sounds: 'On accorde les violons…',
  login_no_connection_hint: 'Le village n’a pas répondu. Vérifie ta connexion et réessaie.',
  common_join_discord: 'Attendre avec les autres',
  maintenance_mode_message: 'Le forgeron répare la porte. Elle se rouvre toute seule, en général dans l’heure.',
  maintenance_mode_title: 'Le village est fermé',
  terms_and_conditions_update_msg: 'Nous les avons écrites plus clairement et complétées. Jettes-y un œil avant de continuer.',
  terms_and_conditions_update_title: 'Nouvelles conditions d’utilisation',
  tos_show: 'Lire',
}
