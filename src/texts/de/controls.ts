/*
 * Supplies the German wording for what a player can do or is told around the table: at night,
 * while voting to start or to skip the talk, as a spectator, and when sending emojis or roses. The
 * entries are plain strings whose numbered slots are filled at display time, and de.ts merges them
 * into the German table. Several situations have two wordings, one for the certain or single case
 * and one for the other, so the caller has to choose the key that matches the state of the game.
 */
import type {Table} from '~/base/texts/strings'

/**
 * Slot numbers follow the arguments, not the word order. roles_dead_of puts {1} first, so 5 and 2
 * give "2 von 5 tot", and roses_given_several likewise takes the receiver as {0} and the count as
 * {1}. Texts with a fixed plural need a count above one: "deine {0} Rosen" would read wrongly for
 * 1, which is why roses_pick_one exists. Placing the number after a colon, as in
 * vote_to_start_required, avoids that problem. roses_not_claimed tells the player the gold is
 * still there, so it fits only a failure that spent nothing.
 */
export const controls: Table = {
  roles_modal_all: 'Alle',

  // The night
  night_asleep_title: 'Du schläfst tief und fest',
  night_asleep_msg: 'Jemand hat dich schlafen geschickt. Heute Nacht kannst du nichts tun.',
  night_concussed_title: 'Dir brummt der Schädel',
  night_concussed_msg: 'Etwas hat dich hart getroffen. Du kannst weder reden noch handeln.',
  night_own_role: 'Mehr über deine Rolle',
  night_pack_votes: 'Tippe auf deine Beute. Wer die meisten Stimmen des Rudels bekommt, sieht den Morgen nicht mehr.',
  night_jailed: 'Du sitzt heute Nacht im Kerker. Niemand kann dir etwas tun, außer dem Kerkermeister.',
  night_blocked: 'Etwas hält dich heute Nacht zurück.',
  night_too_late: 'Zu spät für heute: Gleich geht die Sonne auf.',
  night_mood_1: 'Die letzte Laterne erlischt. Irgendwo knarrt eine Tür.',
  night_mood_2: 'Der Wind hat gedreht. Die Hunde verstummen, alle auf einmal.',
  night_mood_3: 'Pfoten auf dem Kies. Du ziehst die Decke ein Stück höher.',
  night_mood_4: 'Ein Käuzchen ruft zweimal. Niemand antwortet.',
  night_mood_5: 'Nur wenige Fenster sind noch hell. Deins ist eines davon.',
  day_dead_msg: 'Du bist tot. Was du schreibst, hören die anderen Toten.',

  // Roles of the game
  ranked_lobby_roles_message: 'Die Rollen eines Ranglistenspiels bleiben geheim, bis es beginnt.',
  drafting_lobby_roles_message: 'Die Rollen werden gewählt, wenn das Spiel beginnt.',
  roles_in_game: 'Rollen in diesem Spiel',
  roles_dead_of: '{1} von {0} tot',
  roles_all_dead: 'Tot',
  roles_yours: 'Du',
  roles_random_excluded: 'Zufällige Rollen werden nie: {0}',

  // Voting to start
  vote_to_start: 'Für den Start stimmen',
  vote_to_start_remove_vote: 'Stimme zurücknehmen',
  vote_to_start_info: 'Der Tisch muss nicht voll sein. Sobald genug von euch zustimmen, geht es los.',
  vote_to_start_required: 'So viele Stimmen fehlen noch: {0}',
  vote_to_start_min_player: 'Mindestens {0} Spieler müssen da sein, bevor das Spiel beginnen kann.',

  // Skipping the discussion
  vote_to_skip: 'Besprechung überspringen',
  vote_to_skip_take_back: 'Weiterreden',
  vote_to_skip_discussion_title: 'Genug geredet?',
  vote_to_skip_discussion_msg: 'Du stimmst dafür, die Besprechung zu beenden und gleich zum Galgen zu gehen.',
  vote_to_skip_discussion_msg2: 'Sie endet, wenn genug Spieler zustimmen. Bis dahin kannst du es dir anders überlegen.',

  // Watching
  spectator_intro_msg: 'Du gibst deinen Platz auf und schaust dem Spiel zu.',
  spectator_info_msg: 'Du liest bei den Toten mit und kannst mit ihnen reden.',
  spectator_info_msg_maybe_no_death_chat: 'Du kannst mit den Toten reden, es sei denn, der Gastgeber hat ihren Chat geschlossen.',
  spectator_join_game_msg: 'Bis das Spiel beginnt, kannst du dich wieder auf einen freien Platz setzen.',

  // Other buttons
  admin_end_phase: 'Diese Phase beenden',
  admin_kill_dummies: 'Die Bots wegschicken',
  admin_all_vote: 'Alle für einen Spieler stimmen lassen',
  voice_mute: 'Mikrofon ausschalten',
  voice_unmute: 'Mikrofon einschalten',
  voice_muted: 'Dein Mikrofon ist aus',
  voice_connecting: 'Deine Stimme wird verbunden …',
  hot_potato_pass: 'Bombe weitergeben',
  role_warden_eavesdrop: 'An der Zelle lauschen',
  role_sorcerer_chat_listen: 'Das Rudel belauschen',
  chat_read: 'Chat lesen: {0}',

  // Emojis
  show_emojis_animations: 'In deinen Spielen stehen Emojis still. Das kannst du in den Einstellungen ändern.',
  emojis_play: 'Bewegen lassen',
  emojis_pause: 'Stillhalten',
  emoji_send: 'Senden: {0}',
  emoji_mark: 'Liebling: {0}',

  // Roses
  roses_use_roses_single: 'Für einen Spieler',
  roses_use_roses_all: 'Für den ganzen Tisch',
  roses_single_info: 'Wer hat sie verdient?',
  roses_all_info: 'Alle bekommen eine',
  roses_have: 'Du hast {0}',
  roses_get_more: 'Mehr holen: {0}',
  rose_trade_initiate: 'Tausch anbieten',
  rose_trade_info: 'Du bittest um Rosen und gibst ebenso viele zurück.',
  roses_visibility: 'Von einer Rose, die du jetzt verschenkst, wissen nur du und wer sie bekommt.',
  roses_too_many_players: 'Zu viele Spieler für einen ganzen Strauß',
  roses_to_player_from_player: '{0} an {1}',
  roses_to_all_from_player_once: '{0} an alle',
  roses_to_all_from_player: '{0} an alle ({1}x)',
  roses_pick_one: 'Wer bekommt deine Rose?',
  roses_pick_several: 'Wer bekommt deine {0} Rosen?',
  roses_give_to: '{0} eine Rose schenken',
  roses_given: 'Eine Rose für {0}',
  roses_given_several: '{1} Rosen für {0}',
  inventory_not_enough_gold_message2: 'Es kostet {0} Gold.',
  roses_not_claimed: 'Das mit den Rosen hat nicht geklappt, und dein Gold hast du noch. Versuch es gleich noch einmal.',
  confirm_claim: 'So viele?',
  confirm_claim_info: 'Das kostet {0} {1}.',
}
