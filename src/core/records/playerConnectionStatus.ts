/** Whether the player of a seat is connected to the game. */
export const playerConnectionStatus = {CONNECTED: 'connected', DISCONNECTED: 'disconnected'} as const
