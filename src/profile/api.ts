/** Profiles, and what the core server knows of how players have played. */
import {core, maybe, orNothing, withArgs} from '~/base/http/requests'
import {any, flag, isPlain, list, number, one, or, record, table, text} from '~/base/record'
import {pictureSource} from '~/base/pictures'
import {strings, type TextKey} from '~/base/texts/strings'
import type {ById} from '~/core/records/byId'
import {HonorReward, HonorSeason} from '~/core/records/honor'
import {Player} from '~/core/records/player'
import type {RoleIcon} from '~/inventory/records/roleIcon'
import {BadgeIds, PlayerNote, ProfileFavorite, ReputationTransaction} from '~/profile/records/profile'
import {Achievement, PlayerRoleStats} from '~/profile/records/stats'
import {findRoleById} from '~/roles/records/all'
import type {PictureName} from '~assets/out/pictures'

class WinCount extends record({totalWinCount: number}) {}
/**
 * One entry of the achievements answer before it is matched with a role. Fields can be missing,
 * which is why achievement() gives defaults for the ids and numbers.
 */
class Progress extends record({roleId: text, roleIconId: text, level: number, points: number, pointsNextLevel: number, category: text}) {}

/** What players become through others. */
const linked: {readonly [id: string]: readonly [PictureName, TextKey]} = {
  lovers: ['cupid_select_lovers_sticker', 'role_lover'],
  'sect-member': ['icon_sect_member_filled_small', 'role_sect_member'],
  recruit: ['instigator_recruit', 'role_recruit'],
}
/**
 * Handed in by the caller of getAchievements, since the answer holds only the ids of role icons.
 * Without them the roles' own pictures are used.
 */
interface Icons {
  readonly roleIcons?: ById<RoleIcon> | undefined
}

/** Nothing for a role that this version does not know. */
function achievement(
  {roleId = '', roleIconId = '', level = 0, points = 0, pointsNextLevel = 0, category}: Progress,
  {roleIcons}: Icons,
): readonly Achievement[] {
  // A known role takes precedence over the `linked` table, for the name as well as for the
  // picture.
  const role = findRoleById(roleId)
  // The own-property check keeps an id such as "constructor" from finding something inherited from
  // Object.prototype.
  const other = Object.hasOwn(linked, roleId) ? linked[roleId] : undefined
  const name = role?.name ?? (other && strings[other[1]])
  // For a role, the picture of the given icon comes first and the role's small filled icon stands
  // in when the icon is not found. For "lovers", which is in the table, it is the cupid sticker.
  const picture = role ? (roleIcons?.get(roleIconId)?.roleIconSmallImage?.imageSrc ?? role.pngIconFilledSmallSource) : other && pictureSource(other[0])
  // The result has one entry or none, so flatMap in getAchievements drops what has no name or
  // picture without a separate filter. Three entries with one unknown id give two achievements.
  return name && picture ? [new Achievement(picture, level, points, pointsNextLevel, name, strings.formatString(strings.stats_wins_as, name), category)] : []
}

/**
 * Reads an object of stats. The request for all roles keeps only its values and drops the keys.
 */
const allStats = table({read: (stats: unknown) => PlayerRoleStats.fromObject(stats)})

/**
 * Gives null where there is no text, so a profile colour is either a string or null.
 */
const colorOrNull = or<string | null>(text, null)
/**
 * Shared by loading and saving, so both answers are read into the same records.
 */
const favorites = list(one(ProfileFavorite))

/**
 * Goes out in a list: `{body: 'entries'}` makes that argument the body of the request.
 */
export interface EntryUpdate {
  readonly type: string
  readonly visibility: string
  readonly order: number
}
/**
 * Both fields must be given, with null for the one that is not set.
 */
type FavoriteUpdate = {readonly emojiId: string | null; readonly roleId: string | null}

/**
 * Each request pairs a path with the types of its arguments and a reader for the answer. Names in
 * braces are filled from the arguments: in updateVisibility, `type` becomes part of the path. A
 * reader returns undefined when it finds nothing it can use, as getAchievements does for an answer
 * that is not an array.
 */
export const profileApi = {
  getPlayer: core.get('/profiles/{playerId}', {playerId: text}, Player),
  getAvatarSlotsForPlayer: core.get('/profiles/{playerId}/avatarSlots', {playerId: text}, list(any())),
  getBadgeIdsForPlayer: core.get('/profiles/{playerId}/badges', {playerId: text}, maybe(BadgeIds)),
  getProfileFavoritesForPlayer: core.get('/profiles/{playerId}/favorites', {playerId: text}, favorites),
  getNoteForPlayer: core.get('/profiles/{playerId}/note', {playerId: text}, maybe(PlayerNote)),
  saveNoteForPlayer: core.put('/profiles/{playerId}/note', {playerId: text, note: text}, maybe(PlayerNote)),
  getReputationSummary: core.get('/reputation/summary', {}, list(one(ReputationTransaction))),

  updateProfile: core.put('/players/profile', {msg: text, backgroundGradientPrimary: colorOrNull, backgroundGradientAccent: colorOrNull}, Player),
  updateProfileEntries: core.put('/players/profileEntries', {entries: any<readonly EntryUpdate[]>()}, Player, {body: 'entries'}),
  updateProfileFavorites: core.put('/profileFavorites', {favorites: any<readonly FavoriteUpdate[]>()}, favorites, {body: 'favorites'}),
  updateVisibility: core.put('/players/visibility/{type}', {type: text, visibility: text}, Player),
  updateProfileSwitch: core.put('/players/profileSwitches/{name}', {name: text, value: flag}, Player),

  /** From before there were role cards. */
  getLegacyPlayerRoleStats: core.get('/playerRoleStats/legacy/{roleId}', {roleId: text}, orNothing(PlayerRoleStats)),
  getAllPlayerRoleStatsButLegacy: core.get('/playerRoleStats/allExcludingLegacy/{roleId}', {roleId: text}, orNothing(PlayerRoleStats)),
  getAllPlayerRoleStatsForEachRole: core.get(
    '/playerRoleStats/all',
    {},
    {read: (answer: unknown) => (isPlain(answer) && isPlain(answer.stats) ? Object.values(allStats.read(answer.stats)!) : undefined)},
  ),
  getAchievements: core.get(
    '/playerRoleStats/achievements/{playerId}',
    {playerId: text},
    withArgs((answer, icons: Icons) =>
      Array.isArray(answer) ? Progress.fromObjectArray(answer).flatMap(progress => achievement(progress, icons)) : undefined,
    ),
  ),
  getTotalWinCount: core.get('/playerRoleStats/totalWinCount', {}, WinCount),

  savePersonalMsg: core.put('/players/personalMsg', {msg: text}, Player),
  getCurrentHonorSeason: core.get(
    '/honor/seasonAndProgress',
    {},
    maybe({read: answer => (isPlain(answer) ? HonorSeason.fromObject(answer.honorSeason) : undefined)}),
  ),
  /** Nothing when there is nothing to claim. */
  getClaimableHonorRewards: core.get(
    '/honor/rewards',
    {},
    maybe({
      read: answer => {
        const found = HonorReward.fromObjectArray(answer)
        // An empty list becomes undefined, so the presence of a value alone tells that there is
        // something to claim. One reward gives a list of one.
        return found.length ? found : undefined
      },
    }),
  ),
  claimHonorRewards: core.post('/honor/rewards/claim'),
}
