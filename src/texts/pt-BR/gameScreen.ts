/*
 * Words the game screen itself: seats and their actions, the day and its phases, the warnings
 * before leaving, the tutorial, a server restart and two team modes. The leave warnings come in
 * variants, because what a player loses differs between drafting, a team game, playing alone and a
 * ranked game.
 */
import type {Table} from '~/base/texts/strings'

/**
 * game_time_left keeps its verb inside the plural form, since Portuguese changes it too: 1 gives
 * “Falta 1 segundo” and 20 gives “Faltam 20 segundos”. crazy_game_mode_grid_wars_description uses
 * {0} twice, so one number serves for rows and columns alike: 4 reads “São 4 fileiras e 4
 * colunas”.
 */
export const gameScreen: Table = {
  game_seat_empty: 'Lugar {0}, livre',
  game_seat_dead: '{0}, sem vida',
  game_seat_vote: 'Votar em {0}',
  game_seat_voted: 'Retirar o voto em {0}',
  game_seat_profile: 'Perfil de {0}',
  game_seat_off: 'fora',
  game_self_dead: 'Você morreu',
  game_spectator_mark: 'Você está na plateia. Toque para ver o tabuleiro atrás.',
  lobby_chat_drafting_player_numbered: 'Jogador {0}',

  lobby_connecting: 'Conectando…',
  game_day: 'Dia {0}',
  game_discussion: 'Debate',
  game_voting: 'Votação',
  game_time_left: '{0|Falta # segundo|Faltam # segundos}',
  rules_title: 'Regras',

  game_leave_title: 'Sair da partida',
  game_leave_message: 'Quer mesmo ir embora?',
  game_leave_message_drafting: 'Os papéis estão sendo escolhidos. Se sair agora, você perde seu lugar nesta partida.',
  game_leave_surrender_headline: 'Vai desistir?',
  game_leave_surrender_message: 'Seu time ainda precisa de você. Se sair agora, ele continua a luta sem você.',
  game_leave_suicide_message_solo: 'Você ainda está na partida e pode vencer por conta própria.',
  game_leave_surrender_ban_message: 'Quem desiste muito tem que esperar antes da próxima partida.',
  ranked_games_game_leave_surrender_message: 'Esta é uma partida ranqueada: desistir custa pontos de destreza.',

  tutorial_v2_leave: 'Sair do tutorial? Você também pode ir direto para uma partida de verdade.',
  tutorial_v2_confirm_skip: 'Você ainda não terminou o tutorial. Ele estará na ajuda quando quiser. Pular?',

  server_restarting_title: 'A vila está em obras',
  server_restarting_msg: 'Este servidor precisa recomeçar, e sua partida com ele. Desculpe! Aceite este chapéu de presente.',
  server_restarting_claimed: 'O chapéu é seu. Até a próxima partida!',

  crazy_game_mode_row_wars_description: 'São {0} fileiras, e cada uma é um time. O seu é a fileira em que você está: ajude-a a ser a última de pé.',
  crazy_game_mode_grid_wars: 'Fileiras e colunas em guerra',
  crazy_game_mode_grid_wars_description: 'São {0} fileiras e {0} colunas. Num dia, seu time é sua fileira; no outro, sua coluna.',

  left_players: 'Foram embora',
  players_hide: 'Fechar a lista',
  players_off: '(fora)',
  custom_games_kick_msg: 'Tirar {0} da sala?',
}
