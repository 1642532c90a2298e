/*
 * Wording for friendships and for what a level unlocks; `{0}` is that level.
 */
import type {Table} from '~/base/texts/strings'

export const core: Table = {
  common_friends: 'Amigos',
  friends_new_requests: 'Quer ser seu amigo',
  friends_pending: 'Esperando resposta',

  min_level_required: 'Disponível a partir do nível {0}.',
}
