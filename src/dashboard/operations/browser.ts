/**
 * Outside browsers this check holds nobody back from playing.
 */
export const isTooOldForGames = () => false
