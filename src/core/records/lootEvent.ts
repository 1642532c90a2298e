/** The event or collection that an item belongs to. */
const BY_NUMBER = {
  0: 'XMAS',
  1: 'EASTER',
  2: 'HALLOWEEN',
  3: 'EARLY_BIRD',
  4: 'ST_PATRICK',
  5: '2018-WM',
  6: 'BATTLE_PASS',
  7: 'WHEEL',
  8: 'ITEMS_COLLECTION',
  11: 'ROLE_CARDS',
  12: 'LEVEL_UP_CARD',
  13: 'EMOJIS_COLLECTION',
  14: 'BUNDLE_OFFER',
  15: 'HONOR_REWARD',
  16: 'SUBSCRIPTION',
  17: 'TWITCH',
} as const
/**
 * BLACK_FRIDAY has no number, so getNumberByEvent gives undefined for it.
 */
export type LootEvent = (typeof BY_NUMBER)[keyof typeof BY_NUMBER] | 'BLACK_FRIDAY'

/**
 * Object keys are strings, hence the Number: '2018-WM' leads to 5, not '5'.
 */
const numbers = new Map<string, number>(Object.entries(BY_NUMBER).map(([number, event]) => [event, Number(number)]))

export const LootEvent = {
  // Numbers that are not in the table, such as 9 and 10, give undefined.
  getEventByNumber: (number: number): LootEvent | undefined => BY_NUMBER[number as keyof typeof BY_NUMBER],
  getNumberByEvent: (event: string | undefined) => (event === undefined ? undefined : numbers.get(event)),
}
