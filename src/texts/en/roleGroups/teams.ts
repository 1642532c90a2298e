/** Roles with a team of their own or private messages. */
export const teams = {} as const
