/*
 * Labels for filtering chat lines by author, mentioned seat or keyword, each showing its criterion
 * in {0}, and for clearing the filter.
 */
import type {Table} from '~/base/texts/strings'

export const game: Table = {
  game_ability_chat_stats_remove_filter: 'Volver a mostrarlo todo',
  game_ability_chat_stats_filter_by_author_active: 'Solo lo que ha dicho {0}',
  game_ability_chat_stats_filter_by_mentions_active: 'Solo líneas que mencionan el asiento {0}',
  game_ability_chat_stats_filter_by_keyword_active: 'Solo líneas con «{0}»',
}
