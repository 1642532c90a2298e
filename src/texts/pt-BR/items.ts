/*
 * Names items and the reasons for a reward, such as a new level, a ranked season or a first game
 * in the browser.
 */
import type {Table} from '~/base/texts/strings'

export const items: Table = {
  inventory_talisman_role: 'Talismã: {0}',
  role_cards_gold_reward: 'Ouro da sua carta de papel',
  ranked_gold_reward: 'Ouro da temporada ranqueada',
  loot_box_reason_level_up: 'Subida de nível',
  honor_common: 'Honraria',
  join_hero_game_title: 'Partida de herói',
  webqel_easter_egg_finish_game: 'Primeira partida de {0} no navegador',
  steamqel_easter_egg_finish_game: 'Primeira partida de {0} no computador',
}
