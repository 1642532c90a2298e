/** Height of the game's bar: a chat in front of the seats leaves it free. */
export const GAME_NAVBAR = 48
