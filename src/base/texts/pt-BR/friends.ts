/*
 * Labels for a player's details: clan, level, status, name, last visit.
 */
import type {Table} from '~/base/texts/strings'

export const friends: Table = {
  common_clan: 'Clã',
  common_level: 'Nível',
  common_player_last_online: 'Última vez online',
  common_status: 'Status',
  common_username: 'Nome',
}
