/*
 * Holds a few Spanish texts on friends and on required levels.
 */
import type {Table} from '~/base/texts/strings'

export const core: Table = {
  common_friends: 'Amigos',
  friends_new_requests: 'Quiere ser tu amigo',
  friends_pending: 'Espera una respuesta',

  min_level_required: 'Puedes conseguirlo a partir del nivel {0}.',
}
