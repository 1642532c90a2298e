/** Lone killers, and the new moon. */
export const loneKillers = {} as const
