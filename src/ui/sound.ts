/** The kit's sounds. The player is put in at start, so that the kit draws without it. */
export const kitSounds = {
  tap: () => {},
  coins: () => {},
}
