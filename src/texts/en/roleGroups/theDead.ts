/** Roles that deal with the dead. */
export const theDead = {} as const
