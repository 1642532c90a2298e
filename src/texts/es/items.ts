/*
 * Labels items, sources of gold and other rewards in Spanish.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The colon in the talisman text lets a role name follow unchanged, with no article to agree with
 * it.
 */
export const items: Table = {
  inventory_talisman_role: 'Talismán: {0}',
  role_cards_gold_reward: 'Oro de tu carta de rol',
  ranked_gold_reward: 'Oro de la temporada clasificatoria',
  loot_box_reason_level_up: 'Subida de nivel',
  honor_common: 'Honor',
  join_hero_game_title: 'Partida de héroe',
  webqel_easter_egg_finish_game: 'Primera partida de {0} en el navegador',
  steamqel_easter_egg_finish_game: 'Primera partida de {0} en el escritorio',
}
