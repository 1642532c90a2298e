/*
 * Holds the Spanish texts around the chat, from the lobby through the course of a game to the
 * hints in the field for writing. They are plain strings keyed as in English, and `{0}` marks
 * where `formatString` puts a value.
 */
import type {Table} from '~/base/texts/strings'

/**
 * What `{0}` stands for depends on the text: a player, the number of a day, votes, seconds or the
 * winners. The unit is part of the text, so the countdown takes a bare 5 and reads "en 5 s."
 * Counts after a colon, as in "Jugadores que faltan: {0}", read right for 1 and for 5 without
 * plural forms. The village is addressed in the plural ("Hablad"), a single player as "tú".
 */
export const chat: Table = {
  // The lobby. {0} is a player.
  chat_lobby_welcome: 'Bienvenidos al fuego. Sed amables: algunos morirán pronto.',
  chat_lobby_joined: '{0} se sienta junto al fuego.',
  chat_lobby_left: '{0} se ha ido.',
  chat_start_countdown: 'La partida empieza en {0} s.',

  // The course of a game
  chat_day_discussion_intro: 'Día {0}. Hablad, escuchad y descubrid quién miente.',
  chat_werewolves_night_intro: 'Noche {0}. Solo tu manada puede leer esto.',
  chat_voting_intro: 'Hora de votar. Hacen falta {0} votos para enviar a alguien a la horca.',
  chat_discussion_skipped: 'Ya se ha hablado bastante: empieza la votación.',
  chat_night_without_victims: 'Todos han sobrevivido a la noche.',
  chat_vote_killed: 'La aldea ha votado: {0} va a la horca.',
  chat_vote_nobody: 'La aldea no se ha puesto de acuerdo. Nadie va a la horca.',
  chat_player_revived: '{0} vuelve a estar entre los vivos.',
  chat_winners: 'La partida ha terminado. Ganan: {0}.',
  chat_tie: 'La partida ha terminado y nadie ha ganado.',

  // How somebody died
  chat_player_died: '{0} ha muerto.',
  chat_died_werewolves: 'Los hombres lobo han matado a {0}.',
  chat_died_serial_killer: 'Alguien ha apuñalado a {0} en la oscuridad.',
  chat_died_fled: '{0} ha huido de la aldea.',
  chat_died_shot: '{0} ha muerto de un disparo.',
  chat_died_lover: '{0} ha muerto de amor.',

  // Lines
  chat_blocked_line: 'Un jugador que has bloqueado ha dicho algo.',

  // Reading and writing
  chat_to_newest: 'A las líneas más recientes',
  game_chat_new_message: 'Mensajes nuevos: {0}',
  chat_write: 'Di algo…',
  chat_write_dead: 'Solo te oyen los muertos…',
  chat_write_werewolves: 'Habla con tu manada…',
  chat_send: 'Enviar',
  chat_locked: '¡No tan rápido! Podrás escribir en {0} s',
  chat_not_now: 'Ahora solo puedes leer este chat.',
  chat_not_night: 'La aldea duerme. Podréis hablar por la mañana.',
  chat_not_muted: 'Hoy no puedes hablar.',

  // Its tabs
  chat_tab_public: 'Aldea',
  chat_tab_werewolf: 'Manada',

  // The lobby's chat panel
  lobby_start_game: 'Empezar la partida',
  lobby_start_starting: 'Empezando…',
  lobby_start_more_players_required: 'Jugadores que faltan: {0}',
}
