/*
 * Names the ways to play in Spanish, with a short explanation for the special modes, and words the
 * time played.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The hyphen in the quoted key is part of its name: without quotes it would not parse, and with an
 * underscore it would be another key. Play time takes hours first, then minutes: 2 and 5 give '2 h
 * 5 min'.
 */
export const play: Table = {
  dashboard_quick_game: 'Partida rápida',
  dashboard_advanced_game: 'Partida avanzada',
  dashboard_sandbox: 'Campo de pruebas',
  game_mode_fun_crazy: 'Diversión loca',
  crazy_game_mode_row_wars: 'Guerra de filas',
  crazy_game_mode_row_wars_info: 'Cada fila es un equipo. Gana la última fila en la que quede alguien con vida.',
  crazy_game_mode_all_coupled: 'Todos enamorados',
  crazy_game_mode_all_coupled_info: 'Todos tienen un amor secreto. Si muere uno, muere también el otro.',
  crazy_game_mode_mandatory_vote: 'Sin excusas',
  crazy_game_mode_mandatory_vote_info: 'Todos tienen que votar. Quien no vota recibe un voto en contra.',
  crazy_game_mode_unleashed_elements: 'Tiempo salvaje',
  'crazy_game_mode_unleashed-elements_info': 'Tormentas, nieblas y heladas barren la aldea y cambian las reglas.',
  hero_game_hint_title: 'Ha huido',
  player_play_time: '{0} h {1} min',
  player_play_time_short: '{0} min',
}
