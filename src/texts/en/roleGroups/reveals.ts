/** Roles that reveal. */
export const reveals = {} as const
