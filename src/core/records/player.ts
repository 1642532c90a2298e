/** One player, wherever one is shown: the own account, a profile, a seat or a spectator of a game. */
import {config} from '~/base/config'
import {flag, isPlain, number, one, record, text, time} from '~/base/record'
import {strings} from '~/base/texts/strings'
import {ProfileIconInfo} from '~/core/records/profileIcons'
import {labelOf} from '~/core/records/playerLabels'
import {role} from '~/roles/records/all'
import type {Role} from '~/roles/records/role'

/** Until their fourth game, people are newcomers, who are dealt easy roles only. */
export const NEWCOMER_GAMES = 3

const inGame = {
  connectionStatus: text,
  isAlive: flag,
  role,
  revealedRole: role,
  killedCause: text,
  /** The seat, from 0; -1 for a spectator, -2 for a player who has fled. */
  gridIdx: number,
  spectate: flag,
}
const statistics = {
  rank: number,
  level: number,
  xpTotal: number,
  xpUntilNextLevel: number,
  finishedGamesCount: number,
  totalPlayTimeInMinutes: number,
  exitGameBySuicideCount: number,
  exitGameAfterDeathCount: number,
  gamesSurvivedCount: number,
  gamesKilledCount: number,
  totalWinCount: number,
  totalLoseCount: number,
  totalTieCount: number,
  totalVillageWinCount: number,
  totalVillageLoseCount: number,
  totalWerewolfWinCount: number,
  totalWerewolfLoseCount: number,
  totalVotingWinCount: number,
  totalVotingLoseCount: number,
  totalSoloWinCount: number,
  totalSoloLoseCount: number,
  hasAchievements: flag,
  gender: text,
  lastOnline: time,
  seasonSkill: number,
  seasonMaxSkill: number,
  seasonPlayedCount: number,
  seasonBestRank: number,
}
const account = {
  creationTime: time,
  deletionTime: time,
  bannedUntilTime: time,
  banReason: text,
  banReasonMsg: text,
  receivedRoses: number,
  sentRoses: number,
  lastVideoAdWatched: time,
}
const looks = {
  profileIconInfo: one(ProfileIconInfo),
  equippedBackgroundId: text,
  equippedLoadingScreenId: text,
  equippedProfileIconBorderId: text,
  equippedBodyPaintId: text,
  equippedRoseSkinId: text,
  clanTag: text,
  personalMsg: text,
  playerStatus: text,
}
const choices = {
  noClanInvite: flag,
  hideClanTag: flag,
  hideBadges: flag,
  notificationsDisabledClanChat: flag,
  notificationsDisabledClanChatMentions: flag,
  notificationsDisabledClanAnnouncements: flag,
  notificationsDisabledClanActions: flag,
  roleCardsEnabled: flag,
  roleCardsArePublic: flag,
  roleCardsOldPlayerBonusAvailable: flag,
  roleCardsTalismanMigrationHintAvailable: flag,
}
const honor = {
  honorSeasonNumber: number,
  honor: number,
  honorCount: number,
  honorStage: number,
  reputation: number,
  canSeeClanInfo: flag,
}
/** Who may see which section of the profile, and where the sections stand. */
const profile = {
  visibilityLevel: text,
  visibilityRoses: text,
  visibilityAvatars: text,
  visibilityGameStats: text,
  visibilityRoleCards: text,
  visibilityBadges: text,
  visibilityRankedGames: text,
  visibilityAchievements: text,
  visibilityEvents: text,
  visibilityTeamStats: text,
  visibilityClan: text,
  visibilityMore: text,
  visibilityFavorites: text,
  profileIndexFavorites: number,
  profileIndexGameStats: number,
  profileIndexAvatars: number,
  profileIndexRoleCards: number,
  profileIndexBadges: number,
  profileIndexRankedGames: number,
  profileIndexAchievements: number,
  profileIndexEvents: number,
  profileIndexTeamStats: number,
  profileIndexClan: number,
  profileIndexMore: number,
  equippedBackgroundGradientPrimary: text,
  equippedBackgroundGradientAccent: text,
}
const allowed = {
  allowFriendRequests: flag,
  allowFriendRequestMessages: flag,
  allowFriendRequestGifts: flag,
  challengeTalismanEquipEnabled: flag,
  avatarSlotBackgroundEnabled: flag,
  markdownEnabled: flag,
  canEditPurchasableItemTags: flag,
}

export type Permission = 'allowFriendRequests' | 'allowFriendRequestMessages' | 'allowFriendRequestGifts'

export class Player extends record({
  id: text,
  username: text,
  ...inGame,
  ...statistics,
  ...account,
  ...looks,
  ...choices,
  ...honor,
  ...profile,
  ...allowed,
}) {
  /** Nothing for what has no id: an error's answer never becomes a player. */
  static override fromObject<R>(this: new (object?: object) => R, object: unknown): R | undefined {
    return object instanceof this ? object : isPlain(object) && text.read(object.id) ? new this(object) : undefined
  }

  /** A role that is known already stays, and the new one is shown beside it. */
  withRoleIfKnown(role: Role) {
    return this.copy(this.role ? {revealedRole: role} : {role})
  }
  /** Without a role the death reveals nothing new; what was known stays known. */
  asKilled(role: Role | undefined, killedCause: string) {
    return this.copy({isAlive: false, killedCause, role: role ?? this.role})
  }
  asRevived() {
    return this.copy({isAlive: true, killedCause: undefined})
  }

  /** Until the player forbids it; a server may not speak of it before. */
  permits(what: Permission) {
    return this[what] ?? true
  }

  /** Follows the clan's tag where the view shows it. */
  getUsernameWithClanTagSeparator() {
    return this.clanTag ? `${config.clans.clanTagSeparator}${this.username}` : this.username
  }
  getUsernameWithGridIndex() {
    return labelOf(this)
  }
  getTotalPlayTimeAsString() {
    const minutes = this.totalPlayTimeInMinutes ?? 0
    return minutes < 60
      ? strings.formatString(strings.player_play_time_short, minutes)
      : strings.formatString(strings.player_play_time, Math.floor(minutes / 60), minutes % 60)
  }
}
