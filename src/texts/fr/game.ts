/*
 * French captions for a filtered game chat.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The mentions filter expects a seat number, the author filter a name.
 */
export const game: Table = {
  game_ability_chat_stats_remove_filter: 'Tout montrer à nouveau',
  game_ability_chat_stats_filter_by_author_active: 'Seulement ce que {0} a dit',
  game_ability_chat_stats_filter_by_mentions_active: 'Seulement les lignes qui mentionnent la place {0}',
  game_ability_chat_stats_filter_by_keyword_active: 'Seulement les lignes avec « {0} »',
}
