/** Items: their rarities and kinds, and why rewards are given. */
export const items = {
  inventory_talisman_role: '{0} talisman',

  role_cards_gold_reward: 'Gold from your role card',
  ranked_gold_reward: 'Gold from the ranked season',
  loot_box_reason_level_up: 'Level up',
  honor_common: 'Honor',
  join_hero_game_title: 'Hero game',
  webqel_easter_egg_finish_game: 'First game of {0} in the browser',
  steamqel_easter_egg_finish_game: 'First game of {0} on the desktop',
} as const
