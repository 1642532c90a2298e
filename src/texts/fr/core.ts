/*
 * Gives the French reasons for a refused request, from friendships and private messages to gifts,
 * boosters and calendars, along with a few labels for friends and ranked leagues.
 */
import type {Table} from '~/base/texts/strings'

/**
 * purchase_error_unable tells the buyer that nothing was paid, so it must not be used once a
 * charge has gone through. The calendar limit picks its form by number: 1 gives '1 calendrier', 3
 * gives '3 calendriers'. The loyalty token text has no place for the number needed.
 */
export const core: Table = {
  friends_new_requests: 'Demandes d’amitié',
  friends_pending: 'Attend une réponse',
  friends_privacy_friend_request_failed_title: 'Ne cherche pas d’amis',
  friends_privacy_friend_request_failed_msg: 'Ce joueur n’accepte pas de demandes d’ami en ce moment.',
  banned_friend_request_failed_title: 'Impossible',
  banned_friend_request_failed_message: 'L’un de vous deux est banni : vous ne pouvez pas devenir amis pour l’instant.',
  private_chat_error: 'Ce joueur ne lit que les messages de ses amis.',
  min_level_required: 'Il te faut le niveau {0} pour cela.',
  min_loyalty_tokens_description_error: 'Il te faut plus de jetons de fidélité pour cela.',
  xp_booster_already_active_error: 'Un booster est déjà en cours. Utilise le suivant quand il s’arrêtera.',
  purchase_error_unable: 'Ce joueur ne peut pas recevoir le cadeau. Tu n’as rien payé.',
  error_gifting_too_high_gem_ratio: 'Tu ne peux pas envoyer de cadeaux en ce moment.',
  calendar_too_many_title: 'Plus de place pour un calendrier',
  calendar_too_many_description: 'Pas plus de {0|# calendrier|# calendriers} à la fois. Ouvre d’abord ceux que tu as.',
  error_capture_screen: 'L’image n’a pas pu être prise. Réessaie.',
  ranked_league_standard: 'Ligue standard',
  ranked_league_advanced: 'Ligue avancée',
}
