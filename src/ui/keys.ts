/** Keys that a piece answers while it has the focus. Phones' toolkit has none. */
export const keys = (_table: Readonly<Record<string, () => void>>): {} => ({})
