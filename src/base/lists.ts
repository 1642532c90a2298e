/** Without the item if the list holds it, otherwise with it at the end. */
export const toggled = <T>(list: readonly T[], item: T) =>
  list.includes(item) ? list.filter(other => other !== item) : [...list, item]
