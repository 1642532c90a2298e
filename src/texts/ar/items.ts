/*
 * Supplies Arabic labels that mostly say where a reward came from, such as a role card, a ranked
 * season or a new level.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The talisman's quotation marks belong to the text, so pass the bare role name.
 */
export const items: Table = {
  inventory_talisman_role: 'تميمة «{0}»',
  role_cards_gold_reward: 'ذهب من بطاقة دورك',
  ranked_gold_reward: 'ذهب من موسم التصنيف',
  loot_box_reason_level_up: 'مستوى جديد',
  honor_common: 'التكريم',
  join_hero_game_title: 'مباراة بطل',
  webqel_easter_egg_finish_game: 'أول مباراة {0} في المتصفح',
  steamqel_easter_egg_finish_game: 'أول مباراة {0} على الحاسوب',
}
