/*
 * Supplies the Spanish wording for what a player reads and presses around a game: night states,
 * role lists, votes to start or to skip the talk, spectating, voice, emojis and roses. It is plain
 * data without logic. The Spanish index spreads it into one flat table after `common` and before
 * `core`, so a key repeated in a later table would lose its text from here. Code finds a text by
 * its key and fills the numbered slots, which means wording can change freely while keys and slot
 * numbers have to stay as they are.
 */
import type {Table} from '~/base/texts/strings'

/**
 * Slots go by number, not by position, so a sentence may use them in any order. `roles_dead_of`
 * takes the total as {0} and the dead as {1}: with 8 and 3 it reads "Muertos: 3 de 8".
 * `roses_given_several` likewise puts the count {1} before the name {0}. Labels such as "Votos que
 * faltan: {0}" place the number after a colon, so they read correctly for 1 as well as 5. One rose
 * and several have separate keys, because the Spanish noun and verb change. `roses_not_claimed`
 * promises that the gold is untouched, so it fits only a purchase that took nothing.
 */
export const controls: Table = {
  roles_modal_all: 'Todo',

  // The night
  night_asleep_title: 'Duermes como un tronco',
  night_asleep_msg: 'Alguien te ha mandado a dormir. Esta noche no puedes hacer nada.',
  night_concussed_title: 'La cabeza te da vueltas',
  night_concussed_msg: 'Algo te ha golpeado con fuerza. No puedes hablar ni actuar.',
  night_own_role: 'Más sobre tu rol',
  night_pack_votes: 'Toca a tu presa. Quien reúna más votos de la manada no verá la mañana.',
  night_jailed: 'Pasas la noche entre rejas. Nadie puede hacerte daño, salvo tu carcelero.',
  night_blocked: 'Algo te impide actuar esta noche.',
  night_too_late: 'Demasiado tarde por hoy: está a punto de salir el sol.',
  night_mood_1: 'Se apaga el último farol. En algún sitio cruje una puerta.',
  night_mood_2: 'Ha cambiado el viento. Los perros callan, todos a la vez.',
  night_mood_3: 'Pisadas en la grava. Te subes un poco más la manta.',
  night_mood_4: 'Un búho llama dos veces. Nadie contesta.',
  night_mood_5: 'Quedan pocas ventanas con luz. Una es la tuya.',
  day_dead_msg: 'Has muerto. Los demás muertos oyen lo que escribes.',

  // Roles of the game
  ranked_lobby_roles_message: 'Los roles de una partida clasificatoria son secretos hasta que empieza.',
  drafting_lobby_roles_message: 'Los roles se eligen por turnos al empezar la partida.',
  roles_in_game: 'Roles de esta partida',
  roles_dead_of: 'Muertos: {1} de {0}',
  roles_all_dead: 'Sin vida',
  roles_yours: 'Tú',
  roles_random_excluded: 'Los roles aleatorios nunca serán: {0}',

  // Voting to start
  vote_to_start: 'Votar para empezar',
  vote_to_start_remove_vote: 'Retirar mi voto',
  vote_to_start_info: 'No hace falta esperar a que se llene la mesa. Cuando haya bastantes votos, la partida empieza.',
  vote_to_start_required: 'Votos que faltan: {0}',
  vote_to_start_min_player: 'Tiene que haber al menos {0} jugadores para empezar la partida.',

  // Skipping the discussion
  vote_to_skip: 'Votar para acabar el debate',
  vote_to_skip_take_back: 'Seguir hablando',
  vote_to_skip_discussion_title: '¿Basta de charla?',
  vote_to_skip_discussion_msg: 'Votas por acabar ya el debate e ir derechos a la horca.',
  vote_to_skip_discussion_msg2: 'Se acaba cuando haya bastantes votos. Hasta entonces puedes cambiar de idea.',

  // Watching
  spectator_intro_msg: 'Dejas tu asiento y ves la partida desde fuera.',
  spectator_info_msg: 'Puedes leer lo que dicen los muertos y hablar con ellos.',
  spectator_info_msg_maybe_no_death_chat: 'Puedes hablar con los muertos, si el anfitrión no ha cerrado su chat.',
  spectator_join_game_msg: 'Antes de que empiece la partida puedes volver a ocupar un asiento libre.',

  // Other buttons
  admin_end_phase: 'Terminar esta fase',
  admin_kill_dummies: 'Despedir a los bots',
  admin_all_vote: 'Hacer que todos voten a un jugador',
  voice_mute: 'Silenciar mi micrófono',
  voice_unmute: 'Activar mi micrófono',
  voice_muted: 'Tu micrófono está apagado',
  voice_connecting: 'Conectando tu voz…',
  hot_potato_pass: 'Pasar la bomba',
  role_warden_eavesdrop: 'Escuchar tras la celda',
  role_sorcerer_chat_listen: 'Escuchar a la manada',
  chat_read: 'Leer el chat: {0}',

  // Emojis
  show_emojis_animations: 'Los emojis están quietos en tus partidas. Puedes cambiarlo en los ajustes.',
  emojis_play: 'Dejar que se muevan',
  emojis_pause: 'Que se estén quietos',
  emoji_send: 'Enviar: {0}',
  emoji_mark: 'Favorito: {0}',

  // Roses
  roses_use_roses_single: 'Para un jugador',
  roses_use_roses_all: 'Para toda la mesa',
  roses_single_info: 'Elige quién la merece',
  roses_all_info: 'Una para cada uno',
  roses_have: 'Tienes {0}',
  roses_get_more: 'Conseguir más: {0}',
  rose_trade_initiate: 'Proponer un cambio',
  rose_trade_info: 'Pides rosas y devuelves las mismas.',
  roses_visibility: 'La rosa que regales ahora será un secreto entre tú y quien la reciba.',
  roses_too_many_players: 'Demasiados jugadores para un ramo entero',
  roses_to_player_from_player: '{0} a {1}',
  roses_to_all_from_player_once: '{0} a todos',
  roses_to_all_from_player: '{0} a todos ({1}×)',
  roses_pick_one: '¿Para quién es tu rosa?',
  roses_pick_several: '¿Para quién son tus {0} rosas?',
  roses_give_to: 'Regalar una rosa a {0}',
  roses_given: 'Una rosa para {0}',
  roses_given_several: '{1} rosas para {0}',
  inventory_not_enough_gold_message2: 'Cuesta {0} de oro.',
  roses_not_claimed: 'No se han podido comprar las rosas y tu oro sigue siendo tuyo. Vuelve a intentarlo en un momento.',
  confirm_claim: '¿Tantas?',
  confirm_claim_info: 'Cuesta {0} {1}.',
}
