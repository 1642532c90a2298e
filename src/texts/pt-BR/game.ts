/*
 * Labels the filters of the ability chat statistics, where {0} is the author, seat or keyword
 * filtered by.
 */
import type {Table} from '~/base/texts/strings'

export const game: Table = {
  game_ability_chat_stats_remove_filter: 'Mostrar tudo de novo',
  game_ability_chat_stats_filter_by_author_active: 'Só o que {0} disse',
  game_ability_chat_stats_filter_by_mentions_active: 'Só linhas que mencionam o lugar {0}',
  game_ability_chat_stats_filter_by_keyword_active: 'Só linhas com “{0}”',
}
