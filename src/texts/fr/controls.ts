/*
 * Holds the French wording of the controls around a running game: what a player may or may not do
 * at night, the roles in play, the votes to start early or to cut the discussion short, watching,
 * the host's and voice buttons, emojis and roses. It has no logic; each text is looked up by its
 * key and the numbered braces are filled with values. Several texts describe rules of the game,
 * such as a vote that can be withdrawn or a jailed player whom only the jailer can hurt, so a
 * change to such a rule has to be carried over here as well.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The numbers in braces are positions in the list of values, not the order of reading.
 * roles_dead_of takes the total first and the dead second: 5 and 2 give '2 morts sur 5'.
 * roses_given_several takes the receiver first and the count second, while
 * roses_to_all_from_player takes the giver first and then the count. In
 * roses_to_player_from_player the giver is {0} and the receiver {1}. roses_not_claimed assures the
 * player that the gold is untouched, so it fits only a failure in which nothing was spent.
 * Apostrophes are the curly kind, which cannot end a single-quoted string; a straight one would
 * need a backslash.
 */
export const controls: Table = {
  roles_modal_all: 'Tout',

  // The night
  night_asleep_title: 'Tu dors à poings fermés',
  night_asleep_msg: 'Quelqu’un t’a endormi. Tu ne peux rien faire cette nuit.',
  night_concussed_title: 'Tu as la tête qui tourne',
  night_concussed_msg: 'Quelque chose t’a frappé fort. Tu ne peux ni parler ni agir.',
  night_own_role: 'En savoir plus sur ton rôle',
  night_pack_votes: 'Touche ta proie. Celle qui aura le plus de voix de la meute ne verra pas le matin.',
  night_jailed: 'Tu passes la nuit au cachot. Personne ne peut te faire de mal, sauf ton geôlier.',
  night_blocked: 'Quelque chose t’empêche d’agir cette nuit.',
  night_too_late: 'Trop tard pour cette nuit : le soleil va se lever.',
  night_mood_1: 'La dernière lanterne s’éteint. Quelque part, une porte grince.',
  night_mood_2: 'Le vent a tourné. Les chiens se taisent, tous en même temps.',
  night_mood_3: 'Des pattes sur le gravier. Tu remontes un peu la couverture.',
  night_mood_4: 'Une chouette appelle deux fois. Personne ne répond.',
  night_mood_5: 'Peu de fenêtres brillent encore. La tienne en fait partie.',
  day_dead_msg: 'Te voilà parmi les morts. Eux seuls entendent ce que tu écris.',

  // Roles of the game
  ranked_lobby_roles_message: 'Les rôles d’une partie classée restent secrets jusqu’à son début.',
  drafting_lobby_roles_message: 'Les rôles se choisissent quand la partie commence.',
  roles_in_game: 'Rôles de cette partie',
  roles_dead_of: '{1} morts sur {0}',
  roles_all_dead: 'Mort',
  roles_yours: 'Toi',
  roles_random_excluded: 'Un rôle aléatoire ne devient jamais : {0}',

  // Voting to start
  vote_to_start: 'Voter pour commencer',
  vote_to_start_remove_vote: 'Reprendre ma voix',
  vote_to_start_info: 'Pas besoin d’attendre que la table soit pleine. Dès que vous êtes assez d’accord, la partie commence.',
  vote_to_start_required: 'Voix manquantes : {0}',
  vote_to_start_min_player: 'Il faut au moins {0} joueurs pour que la partie commence.',

  // Skipping the discussion
  vote_to_skip: 'Voter pour passer la discussion',
  vote_to_skip_take_back: 'Continuer à parler',
  vote_to_skip_discussion_title: 'Assez parlé ?',
  vote_to_skip_discussion_msg: 'Tu votes pour finir la discussion et passer tout droit à la potence.',
  vote_to_skip_discussion_msg2: 'Elle s’arrête quand assez de joueurs sont d’accord. D’ici là, tu peux changer d’avis.',

  // Watching
  spectator_intro_msg: 'Tu laisses ta place et tu regardes la partie.',
  spectator_info_msg: 'Tu peux lire ce que disent les morts et leur parler.',
  spectator_info_msg_maybe_no_death_chat: 'Tu peux parler avec les morts, sauf si l’hôte a fermé leur chat.',
  spectator_join_game_msg: 'Avant le début de la partie, tu peux reprendre une place libre.',

  // Other buttons
  admin_end_phase: 'Finir cette phase',
  admin_kill_dummies: 'Renvoyer les bots',
  admin_all_vote: 'Faire voter tout le monde pour un joueur',
  voice_mute: 'Couper mon micro',
  voice_unmute: 'Allumer mon micro',
  voice_muted: 'Ton micro est coupé',
  voice_connecting: 'On relie ta voix…',
  hot_potato_pass: 'Passer la bombe',
  role_warden_eavesdrop: 'Écouter à la cellule',
  role_sorcerer_chat_listen: 'Écouter la meute',
  chat_read: 'Lire le chat : {0}',

  // Emojis
  show_emojis_animations: 'Les émojis restent immobiles dans tes parties. Tu peux changer cela dans les réglages.',
  emojis_play: 'Les laisser bouger',
  emojis_pause: 'Les figer',
  emoji_send: 'Envoyer : {0}',
  emoji_mark: 'Favori : {0}',

  // Roses
  roses_use_roses_single: 'Pour un joueur',
  roses_use_roses_all: 'Pour toute la table',
  roses_single_info: 'Qui la mérite ?',
  roses_all_info: 'Une pour chacun',
  roses_have: 'Tu en as {0}',
  roses_get_more: 'En obtenir : {0}',
  rose_trade_initiate: 'Proposer un échange',
  rose_trade_info: 'Tu demandes des roses et tu en rends autant.',
  roses_visibility: 'Une rose offerte maintenant reste entre toi et qui la reçoit.',
  roses_too_many_players: 'Trop de joueurs pour tout un bouquet',
  roses_to_player_from_player: '{0} à {1}',
  roses_to_all_from_player_once: '{0} à tous',
  roses_to_all_from_player: '{0} à tous ({1}x)',
  roses_pick_one: 'Qui reçoit ta rose ?',
  roses_pick_several: 'Qui reçoit tes {0} roses ?',
  roses_give_to: 'Offrir une rose à {0}',
  roses_given: 'Une rose pour {0}',
  roses_given_several: '{1} roses pour {0}',
  inventory_not_enough_gold_message2: 'Cela coûte {0} pièces d’or.',
  roses_not_claimed: 'Tu n’as pas pu prendre les roses, et ton or est toujours à toi. Réessaie dans un instant.',
  confirm_claim: 'Autant que ça ?',
  confirm_claim_info: 'Cela coûte {0} {1}.',
}
