/*
 * French names for the ways to play, the special modes with their rules in a line or two, and the
 * time played.
 */
import type {Table} from '~/base/texts/strings'

/**
 * One key is quoted because it contains a hyphen; its partner, which holds the name of the mode,
 * is spelt with underscores throughout. The short play time has minutes as {0}, whereas the long
 * one has hours there and minutes in {1}.
 */
export const play: Table = {
  dashboard_quick_game: 'Partie rapide',
  dashboard_advanced_game: 'Partie avancée',
  dashboard_sandbox: 'Bac à sable',
  game_mode_fun_crazy: 'Folie douce',
  crazy_game_mode_row_wars: 'Guerre des rangs',
  crazy_game_mode_row_wars_info: 'Chaque rang est une équipe. Le dernier rang où quelqu’un vit encore gagne.',
  crazy_game_mode_all_coupled: 'Tous amoureux',
  crazy_game_mode_all_coupled_info: 'Chacun a un amour secret. Si l’un meurt, l’autre meurt aussi.',
  crazy_game_mode_mandatory_vote: 'Pas d’excuses',
  crazy_game_mode_mandatory_vote_info: 'Tout le monde doit voter. Qui ne vote pas reçoit une voix contre lui.',
  crazy_game_mode_unleashed_elements: 'Temps déchaîné',
  'crazy_game_mode_unleashed-elements_info': 'Tempête, brouillard et gel balaient le village et changent les règles.',
  hero_game_hint_title: 'En fuite',
  player_play_time: '{0} h {1} min',
  player_play_time_short: '{0} min',
}
