/** The pack's seers, and roles that disguise. */
export const disguises = {} as const
