/*
 * Holds Spanish labels for a player's details, all without placeholders.
 */
import type {Table} from '~/base/texts/strings'

export const friends: Table = {
  common_clan: 'Clan',
  common_level: 'Nivel',
  common_player_last_online: 'Última conexión',
  common_status: 'Estado',
  common_username: 'Nombre',
}
