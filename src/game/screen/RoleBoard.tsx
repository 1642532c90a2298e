/**
 * Draws nothing: it takes no props and always returns null.
 */
export const RoleBoard = () => null
