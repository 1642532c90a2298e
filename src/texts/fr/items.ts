/*
 * Labels items and the reasons for a reward in French.
 */
import type {Table} from '~/base/texts/strings'

/**
 * inventory_talisman_role puts the role after a colon, which avoids having to choose between 'de',
 * 'du' and 'de la'.
 */
export const items: Table = {
  inventory_talisman_role: 'Talisman : {0}',
  role_cards_gold_reward: 'Or de ta carte de rôle',
  ranked_gold_reward: 'Or de la saison classée',
  loot_box_reason_level_up: 'Nouveau niveau',
  honor_common: 'Honneur',
  join_hero_game_title: 'Partie de héros',
  webqel_easter_egg_finish_game: 'Première partie de {0} dans le navigateur',
  steamqel_easter_egg_finish_game: 'Première partie de {0} sur ordinateur',
}
