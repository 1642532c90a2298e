/*
 * Holds short French texts for general use, such as buttons, errors and the lost connection.
 */
import type {Table} from '~/base/texts/strings'

/**
 * Apostrophes are the curly ’, which also does not end a string in single quotes, as a straight
 * one would.
 */
export const common: Table = {
  common_cancel: 'Annuler',
  common_error: 'Il y a eu un problème',
  common_loading: 'Le village se réveille…',
  common_ok: 'OK',
  common_today: 'Aujourd’hui',
  common_try_again: 'Réessayer',
  dialog_not_loaded: 'Cette page n’est pas arrivée. Recharge pour réessayer.',
  error_disk_space_full: '{0} n’a pas pu enregistrer : cet appareil est plein. Libère un peu d’espace et réessaie.',
  error_too_many_requests_msg: 'Pas si vite ! Attends un instant, puis réessaie.',
  no_connection_headline: 'Aucun chemin vers le village',
  reload_now: 'Recharger',
  share_avatar_copied: 'Copié',
}
