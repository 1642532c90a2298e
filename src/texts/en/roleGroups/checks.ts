/** Roles that check players and learn a result. */
export const checks = {} as const
