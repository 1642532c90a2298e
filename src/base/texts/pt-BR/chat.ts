/*
 * Holds the Brazilian wording of the chat: the lobby, the course of a game, deaths, the input with
 * its reasons for being closed, and the tabs. The texts are plain data that `formatString`
 * completes: with "Ada" for `{0}`, `chat_lobby_joined` becomes "Ada se senta perto da fogueira." A
 * placeholder without a value stays in the text as it is.
 */
import type {Table} from '~/base/texts/strings'

/**
 * What `{0}` means changes from text to text: a player, the number of a day or night, votes,
 * seconds or a count of messages. Counts that follow a colon, as in "Novas mensagens: {0}", read
 * well with 1 and with 5, so they need no plural forms.
 */
export const chat: Table = {
  // The lobby. {0} is a player.
  chat_lobby_welcome: 'Bem-vindos à fogueira. Sejam gentis: alguns aqui logo estarão mortos.',
  chat_lobby_joined: '{0} se senta perto da fogueira.',
  chat_lobby_left: '{0} foi embora.',
  chat_start_countdown: 'A partida começa em {0} s.',

  // The course of a game
  chat_day_discussion_intro: 'Dia {0}. Falem, escutem e descubram quem está mentindo.',
  chat_werewolves_night_intro: 'Noite {0}. Só a sua alcateia pode ler isto.',
  chat_voting_intro: 'Hora de votar. São necessários {0} votos para mandar alguém à forca.',
  chat_discussion_skipped: 'Já se falou o bastante: a votação começa.',
  chat_night_without_victims: 'Todos sobreviveram à noite.',
  chat_vote_killed: 'A vila votou: {0} vai para a forca.',
  chat_vote_nobody: 'A vila não chegou a um acordo. Ninguém vai para a forca.',
  chat_player_revived: '{0} está de volta entre os vivos.',
  chat_winners: 'A partida acabou. Vencedores: {0}.',
  chat_tie: 'A partida acabou e ninguém venceu.',

  // How somebody died
  chat_player_died: '{0} morreu.',
  chat_died_werewolves: 'Os lobisomens mataram {0}.',
  chat_died_serial_killer: 'Alguém apunhalou {0} no escuro.',
  chat_died_fled: '{0} fugiu da vila.',
  chat_died_shot: '{0} morreu com um tiro.',
  chat_died_lover: '{0} morreu de coração partido.',

  // Lines
  chat_blocked_line: 'Um jogador que você bloqueou disse algo.',

  // Reading and writing
  chat_to_newest: 'Para as linhas mais novas',
  game_chat_new_message: 'Novas mensagens: {0}',
  chat_write: 'Diga algo…',
  chat_write_dead: 'Só os mortos ouvem você…',
  chat_write_werewolves: 'Fale com a sua alcateia…',
  chat_send: 'Enviar',
  chat_locked: 'Calma! Você pode escrever de novo em {0} s',
  chat_not_now: 'Agora você só pode ler este chat.',
  chat_not_night: 'A vila está dormindo. Falem pela manhã.',
  chat_not_muted: 'Você não pode falar hoje.',

  // Its tabs
  chat_tab_public: 'Vila',
  chat_tab_werewolf: 'Alcateia',

  // The lobby's chat panel
  lobby_start_game: 'Começar a partida',
  lobby_start_starting: 'Começando…',
  lobby_start_more_players_required: 'Jogadores que faltam: {0}',
}
