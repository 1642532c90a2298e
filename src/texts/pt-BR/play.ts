/*
 * Names the ways to play and sums up the special modes in a line each.
 */
import type {Table} from '~/base/texts/strings'

/**
 * {0} changes its meaning between the play times: hours in player_play_time (2 and 5 give “2 h 5
 * min”), minutes in player_play_time_short. The key with a hyphen needs its quotes.
 */
export const play: Table = {
  dashboard_quick_game: 'Partida rápida',
  dashboard_advanced_game: 'Partida avançada',
  dashboard_sandbox: 'Modo de testes',
  game_mode_fun_crazy: 'Diversão maluca',
  crazy_game_mode_row_wars: 'Guerra das fileiras',
  crazy_game_mode_row_wars_info: 'Cada fileira é um time. Vence a última em que ainda houver alguém vivo.',
  crazy_game_mode_all_coupled: 'Todos apaixonados',
  crazy_game_mode_all_coupled_info: 'Todos têm um amor secreto. Se um morre, o outro morre também.',
  crazy_game_mode_mandatory_vote: 'Sem desculpas',
  crazy_game_mode_mandatory_vote_info: 'Todos precisam votar. Quem não vota recebe um voto contra si.',
  crazy_game_mode_unleashed_elements: 'Tempo selvagem',
  'crazy_game_mode_unleashed-elements_info': 'Temporal, neblina e geada varrem a vila e mudam as regras.',
  hero_game_hint_title: 'Fugiu',
  player_play_time: '{0} h {1} min',
  player_play_time_short: '{0} min',
}
