/*
 * Holds French labels for a player's details, all without placeholders.
 */
import type {Table} from '~/base/texts/strings'

export const friends: Table = {
  common_clan: 'Clan',
  common_level: 'Niveau',
  common_player_last_online: 'Dernière connexion',
  common_status: 'Statut',
  common_username: 'Nom',
}
