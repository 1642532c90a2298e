/*
 * German names for item kinds and the reasons a reward is given. {0} stands at the end of the
 * talisman text, where English has it in front, so each language places the inserted name by its
 * own grammar.
 */
import type {Table} from '~/base/texts/strings'

export const items: Table = {
  inventory_talisman_role: 'Talisman: {0}',
  role_cards_gold_reward: 'Gold von deiner Rollenkarte',
  ranked_gold_reward: 'Gold aus der Ranglisten-Saison',
  loot_box_reason_level_up: 'Neues Level',
  honor_common: 'Ehre',
  join_hero_game_title: 'Heldenspiel',
  webqel_easter_egg_finish_game: 'Erstes Spiel von {0} im Browser',
  steamqel_easter_egg_finish_game: 'Erstes Spiel von {0} am Computer',
}
