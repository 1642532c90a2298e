/*
 * German names of game kinds and special rules, with a one-line explanation for some of the rules,
 * and the formats for time played.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The hyphen in 'crazy_game_mode_unleashed-elements_info' is part of the key and forces the
 * quotes; with an underscore it would be a different key. {0} means hours in player_play_time but
 * minutes in the short form: 135 minutes need 2 and 15 for “2 Std. 15 Min.”.
 */
export const play: Table = {
  dashboard_quick_game: 'Schnelles Spiel',
  dashboard_advanced_game: 'Für Fortgeschrittene',
  dashboard_sandbox: 'Sandkasten',
  game_mode_fun_crazy: 'Verrückter Spaß',
  crazy_game_mode_row_wars: 'Krieg der Reihen',
  crazy_game_mode_row_wars_info: 'Jede Reihe ist ein Team. Die letzte Reihe, in der noch jemand lebt, gewinnt.',
  crazy_game_mode_all_coupled: 'Alle verliebt',
  crazy_game_mode_all_coupled_info: 'Jeder hat heimlich einen Schatz. Stirbt einer von beiden, stirbt auch der andere.',
  crazy_game_mode_mandatory_vote: 'Keine Ausreden',
  crazy_game_mode_mandatory_vote_info: 'Jeder muss abstimmen. Wer es nicht tut, bekommt selbst eine Stimme.',
  crazy_game_mode_unleashed_elements: 'Wildes Wetter',
  'crazy_game_mode_unleashed-elements_info': 'Sturm, Nebel und Frost fegen durchs Dorf und ändern die Regeln.',
  hero_game_hint_title: 'Geflohen',
  player_play_time: '{0} Std. {1} Min.',
  player_play_time_short: '{0} Min.',
}
