/** Where the bounds cross, the upper one holds. */
export const clamp = (value: number, lowest: number, highest: number) => Math.min(Math.max(value, lowest), highest)
