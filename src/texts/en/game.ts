/** In a game and its lobby. */
export const game = {
  game_ability_chat_stats_remove_filter: 'Show everything again',
  game_ability_chat_stats_filter_by_author_active: 'Only what {0} has said',
  game_ability_chat_stats_filter_by_mentions_active: 'Only lines that mention seat {0}',
  game_ability_chat_stats_filter_by_keyword_active: 'Only lines with “{0}”',
}
