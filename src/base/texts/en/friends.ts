/** Friends, requests and private chats. */
export const friends = {
  common_clan: 'Clan',
  common_level: 'Level',
  common_player_last_online: 'Last online',
  common_status: 'Status',
  common_username: 'Name',
} as const
