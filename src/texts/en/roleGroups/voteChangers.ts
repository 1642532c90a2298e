/** Roles that change the day's vote. */
export const voteChangers = {} as const
