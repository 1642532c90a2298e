/*
 * Supplies German captions for a chat view narrowed by speaker, seat or word, and for leaving that
 * view.
 */
import type {Table} from '~/base/texts/strings'

/**
 * The mention filter expects a seat, since "Platz" stands before its slot; the author filter reads
 * as a name.
 */
export const game: Table = {
  game_ability_chat_stats_remove_filter: 'Wieder alles zeigen',
  game_ability_chat_stats_filter_by_author_active: 'Nur was {0} gesagt hat',
  game_ability_chat_stats_filter_by_mentions_active: 'Nur Zeilen, die Platz {0} erwähnen',
  game_ability_chat_stats_filter_by_keyword_active: 'Nur Zeilen mit „{0}“',
}
