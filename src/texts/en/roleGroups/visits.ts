/** Roles that visit, watch killers or set traps. */
export const visits = {} as const
