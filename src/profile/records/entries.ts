/** The entries of a profile: who may see each, and in which order they stand. */
import type {TextKey} from '~/base/texts/strings'
import type {Player} from '~/core/records/player'

export const VISIBILITIES = ['PUBLIC', 'FRIENDS_ONLY', 'PRIVATE'] as const
export type Visibility = (typeof VISIBILITIES)[number]

export const isVisibility = (value: unknown): value is Visibility => VISIBILITIES.some(known => known === value)

/** An unknown value moves to `PUBLIC`. */
export function getNextVisibility(visibility: string | undefined): Visibility {
  const position = VISIBILITIES.findIndex(known => known === visibility)
  return VISIBILITIES[(position + 1) % VISIBILITIES.length]!
}

interface Entry {
  readonly label: TextKey
  /** The server's name for it. */
  readonly type: string
  readonly visibility: keyof Player & `visibility${string}`
  /** Absent for the entries that cannot be moved. */
  readonly order?: keyof Player & `profileIndex${string}`
}

type Movable =
  Exclude<Entry['visibility'], 'visibilityLevel' | 'visibilityRoses'> extends `visibility${infer Name}` ? Name : never
const movable = (name: Movable, type: string, label: TextKey): Entry => ({
  label,
  type,
  visibility: `visibility${name}`,
  order: `profileIndex${name}`,
})

const entries = {
  level: {label: 'common_level', type: 'LEVEL', visibility: 'visibilityLevel'},
  roses: {label: 'stats_received_roses', type: 'ROSES', visibility: 'visibilityRoses'},
  favorites: movable('Favorites', 'FAVORITES', 'common_favourites'),
  gameStats: movable('GameStats', 'GAME_STATS', 'stats_game_stats'),
  avatars: movable('Avatars', 'AVATARS', 'common_avatars'),
  roleCards: movable('RoleCards', 'ROLE_CARDS', 'common_role_cards'),
  badges: movable('Badges', 'BADGES', 'common_badges'),
  rankedGames: movable('RankedGames', 'RANKED_GAMES', 'common_ranked_games'),
  achievements: movable('Achievements', 'ACHIEVEMENTS', 'common_achievements'),
  events: movable('Events', 'EVENTS', 'events_summary'),
  teamStats: movable('TeamStats', 'TEAM_STATS', 'stats_team_stats'),
  clan: movable('Clan', 'CLAN', 'common_clan'),
  more: movable('More', 'MORE', 'common_more'),
} satisfies Record<string, Entry>

export type EntryId = keyof typeof entries
/** In their default order. */
export const PROFILE_ENTRIES: Readonly<Record<EntryId, Entry>> = entries
const ENTRY_IDS = Object.keys(entries) as EntryId[]

/** Equal places keep the default order. */
export function sortedEntryIds(player: Player): EntryId[] {
  const placeOf = (id: EntryId) => {
    const {order} = PROFILE_ENTRIES[id]
    return (order && player[order]) ?? ENTRY_IDS.indexOf(id)
  }
  return ENTRY_IDS.toSorted((a, b) => placeOf(a) - placeOf(b))
}

/** What the server sends in place of a count that the viewer may not see. */
export const HIDDEN = -1
