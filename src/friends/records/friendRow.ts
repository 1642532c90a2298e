/**
 * Imports nothing. Lists of friends can be long: each friend travels as a row of values, whose places are these.
 * The local world writes rows, the app reads them.
 */
const LAYOUT = [
  'id',
  'username',
  'level',
  'profileIconId',
  'profileIconColor',
  'playerStatus',
  'favourite',
  undefined,
  undefined,
  'canSeeClanInfo',
  'clanTag',
  'lastOnline',
  'profileIconBorderId',
  'creationTime',
  'profileIconForegroundColor',
  'profileIconColorMode',
  'profileIconGradientPrimary',
  'profileIconGradientAccent',
  'profileIconGradientDirection',
] as const

type MinimizedFriend = {readonly [K in NonNullable<(typeof LAYOUT)[number]>]?: unknown}

export const friendFromRow = (row: readonly unknown[]): MinimizedFriend =>
  Object.fromEntries(LAYOUT.flatMap((name, at) => (name ? [[name, row[at] ?? undefined]] : [])))
export const rowFromFriend = (friend: MinimizedFriend): unknown[] =>
  Array.from(LAYOUT, name => (name ? (friend[name] ?? null) : null))
