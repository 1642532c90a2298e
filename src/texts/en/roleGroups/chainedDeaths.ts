/** Roles with chained or delayed deaths. */
export const chainedDeaths = {} as const
