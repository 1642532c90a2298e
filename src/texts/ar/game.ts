/*
 * Supplies Arabic captions for a filtered chat view, plus the one that brings all lines back.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The {0} differs by filter: the author, a seat, or the keyword, which goes inside «».
 */
export const game: Table = {
  game_ability_chat_stats_remove_filter: 'عرض الكل مجددًا',
  game_ability_chat_stats_filter_by_author_active: 'ما قاله {0} فقط',
  game_ability_chat_stats_filter_by_mentions_active: 'الأسطر التي تذكر المقعد {0} فقط',
  game_ability_chat_stats_filter_by_keyword_active: 'الأسطر التي فيها «{0}» فقط',
}
