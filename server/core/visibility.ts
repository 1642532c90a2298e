/** Who may see what of a player. */
import {HIDDEN, PROFILE_ENTRIES, type EntryId} from '~/profile/records/entries'
import type {World} from '../world.ts'
import {friendships} from './friendships.ts'
import type {Villager} from './villagers.ts'

/**
 * Answers what one player may see of another. The owner's visibility setting for each entry of the
 * profile is judged by friendships, and maySee puts the exceptions before it. profileSeenBy then
 * builds the answer field by field from the lists below, asking maySee about the entries that can
 * be hidden.
 */
export const allows = (world: World, viewer: Villager, owner: Villager, visibility: unknown) =>
  friendships(world).allows(viewer.id, owner.id, visibility)

/**
 * The order matters: one's own profile is open, and clanmates see the clan whatever its setting.
 * Hidden badges and private role cards are then refused before the setting is asked.
 */
export function maySee(world: World, viewer: Villager, owner: Villager, entry: EntryId) {
  const {profile} = owner
  if (viewer.id === owner.id) return true
  // The tag must not be empty, or two players without a clan would pass for clanmates.
  if (entry === 'clan' && profile.clanTag && profile.clanTag === viewer.profile.clanTag) return true
  if (entry === 'badges' && profile.hideBadges) return false
  if (entry === 'roleCards' && !profile.roleCardsArePublic) return false
  return allows(world, viewer, owner, profile[PROFILE_ENTRIES[entry].visibility])
}

const ALWAYS_SHOWN = [
  'id',
  'username',
  'personalMsg',
  'playerStatus',
  'profileIconInfo',
  'equippedBackgroundId',
  'equippedBackgroundGradientPrimary',
  'equippedBackgroundGradientAccent',
  'honor',
  'honorSeasonNumber',
  ...Object.values(PROFILE_ENTRIES).flatMap(({order}) => order ?? []),
]

/**
 * Maps an entry to the counts that are shown or hidden together with it.
 */
const COUNTS: {readonly [Entry in EntryId]?: readonly string[]} = {
  level: ['level'],
  roses: ['receivedRoses', 'sentRoses'],
  gameStats: ['totalWinCount', 'totalLoseCount', 'totalTieCount', 'exitGameBySuicideCount'],
  rankedGames: ['seasonSkill', 'seasonMaxSkill', 'seasonBestRank', 'seasonPlayedCount'],
  teamStats: ['Village', 'Werewolf', 'Voting', 'Solo'].flatMap(team => [
    `total${team}WinCount`,
    `total${team}LoseCount`,
  ]),
  more: ['gamesSurvivedCount', 'gamesKilledCount', 'exitGameAfterDeathCount', 'totalPlayTimeInMinutes'],
}

/** Only what is listed here leaves the world, so a new field of the profile is private. */
export function profileSeenBy(world: World, viewer: Villager, owner: Villager) {
  const {profile} = owner
  if (viewer.id === owner.id) return profile
  const sees = (entry: EntryId) => maySee(world, viewer, owner, entry)
  // A hidden count keeps its name and is sent as HIDDEN, so it can be told from a missing one.
  const counts = Object.entries(COUNTS).flatMap(([entry, names]) =>
    names.map(name => [name, sees(entry as EntryId) ? profile[name] : HIDDEN]),
  )
  return {
    ...Object.fromEntries(ALWAYS_SHOWN.map(name => [name, profile[name]])),
    ...Object.fromEntries(counts),
    clanTag: profile.hideClanTag ? undefined : profile.clanTag,
    lastOnline: profile.playerStatus === 'OFFLINE' ? undefined : profile.lastOnline,
    creationTime: sees('more') ? profile.creationTime : undefined,
    hasAchievements: sees('achievements') && profile.hasAchievements,
    canSeeClanInfo: sees('clan'),
  }
}
