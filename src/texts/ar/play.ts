/*
 * Supplies Arabic names and short rules for game modes, plus two formats for time played.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The long time format takes hours and then minutes, so 3 and 25 give "3 س 25 د"; in the short one
 * {0} is the minutes. The info key containing a hyphen must be quoted, and lookups need that exact
 * spelling, which differs from its title key.
 */
export const play: Table = {
  dashboard_quick_game: 'مباراة سريعة',
  dashboard_advanced_game: 'مباراة متقدمة',
  dashboard_sandbox: 'التجارب',
  game_mode_fun_crazy: 'مرح مجنون',
  crazy_game_mode_row_wars: 'حرب الصفوف',
  crazy_game_mode_row_wars_info: 'كل صف من المقاعد فريق. يفوز آخر صف يبقى فيه حي.',
  crazy_game_mode_all_coupled: 'الكل عاشق',
  crazy_game_mode_all_coupled_info: 'لكل لاعب حبيب سري. إن مات أحدهما مات الآخر.',
  crazy_game_mode_mandatory_vote: 'لا أعذار',
  crazy_game_mode_mandatory_vote_info: 'على الجميع أن يصوّتوا. ومن لا يصوّت يُحسب صوت ضده.',
  crazy_game_mode_unleashed_elements: 'طقس جامح',
  'crazy_game_mode_unleashed-elements_info': 'تجتاح العواصف والضباب والصقيع القرية وتغيّر القواعد.',
  hero_game_hint_title: 'فرّ',
  player_play_time: '{0} س {1} د',
  player_play_time_short: '{0} د',
}
