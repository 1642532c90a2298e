/*
 * German labels about players, merged into the flat table by `de.ts`.
 */
import type {Table} from '~/base/texts/strings'

export const friends: Table = {
  common_clan: 'Clan',
  common_level: 'Level',
  common_player_last_online: 'Zuletzt online',
  common_status: 'Status',
  common_username: 'Name',
}
