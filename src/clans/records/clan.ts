/** A clan, its members, and the two together. */
import {config} from '~/base/config'
import {flag, isPlain, list, number, one, oneOf, or, record, text, time} from '~/base/record'
import {numberText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {glyphOf, iconOf} from '~/clans/records/icons'
import type {ClanRank} from '~/clans/records/rights'
import {ProfileIconInfo} from '~/core/records/profileIcons'
import {wasOnline} from '~/friends/records/playerStatus'

/**
 * Keys into `strings`. The extra `all` is no join type: it is the label that `typeToString` falls
 * back to when called without a type.
 */
const JOIN_TYPE_LABELS = {
  PUBLIC: 'clan_join_public',
  JOIN_BY_REQUEST: 'clan_join_by_request',
  PRIVATE: 'clan_join_invitation',
  all: 'common_all',
} as const
/**
 * `ClanJoinTypes` also holds a function, so this list is the one to loop over for the join types
 * alone. `JoinType` is derived from it.
 */
export const JOIN_TYPES = ['PUBLIC', 'JOIN_BY_REQUEST', 'PRIVATE'] as const
export type JoinType = (typeof JOIN_TYPES)[number]

export const ClanJoinTypes = {
  PUBLIC: 'PUBLIC',
  JOIN_BY_REQUEST: 'JOIN_BY_REQUEST',
  PRIVATE: 'PRIVATE',
  // Without an argument the label is that of `all`; an unlisted type gives 'unknown'.
  // `Object.hasOwn` keeps inherited names such as 'toString' from passing as a type.
  typeToString: (type = 'all') =>
    Object.hasOwn(JOIN_TYPE_LABELS, type) ? strings[JOIN_TYPE_LABELS[type as JoinType]] : 'unknown',
} as const

/**
 * Each key equals its value, so `MemberStatus`, which is made of the keys, also describes the
 * values. `ClanMember.status` accepts what is listed here.
 */
export const ClanMemberStatus = {ACCEPTED: 'ACCEPTED', INVITED: 'INVITED', JOIN_REQUESTED: 'JOIN_REQUESTED'} as const
export type MemberStatus = keyof typeof ClanMemberStatus

/**
 * Nearly every field has a fallback, so `new Clan()` is a complete blank clan; just `id` and
 * `leaderId` stay absent.
 */
export class Clan extends record({
  /** Absent until the clan is founded. */
  id: text,
  name: or(text, ''),
  description: or(text, ''),
  xp: or(number, 0),
  /** A flag's code, in upper case if it is a country's. */
  language: or(text, 'GB'),
  /** "set:glyph:styles" */
  icon: or(text, iconOf('kiwi-bird')),
  iconColor: or(text, '#1976D2'),
  tag: or(text, ''),
  joinType: or(text, ClanJoinTypes.PUBLIC),
  leaderId: text,
  gold: or(number, 0),
  gems: or(number, 0),
  questHistoryCount: or(number, 0),
  minLevel: or(number, 0),
  memberCount: or(number, 0),
}) {
  static createNew() {
    return new Clan()
  }
  xpFormatted() {
    return numberText(this.xp)
  }
  /**
   * The middle part of the icon: 'font-awesome-5:kiwi-bird:solid' gives 'kiwi-bird'. An icon
   * without a colon gives an empty string.
   */
  get iconName() {
    return glyphOf(this.icon)
  }
  /**
   * Just the fields that can be edited. Id, leader, experience, treasury and counts are left out,
   * so a new field that can be edited has to be added here too.
   */
  asClanNewOrUpdateRequest() {
    const {name, description, language, icon, iconColor, tag, joinType, minLevel} = this
    return {name, description, language, icon, iconColor, tag, joinType, minLevel}
  }
}

/** A member, an invited player, or one who has asked to join. */
export class ClanMember extends record({
  playerId: or(text, ''),
  joinMessage: text,
  creationTime: time,
  xp: or(number, 0),
  status: oneOf(Object.values(ClanMemberStatus)),
  username: or(text, ''),
  level: or(number, 0),
  lastOnline: time,
  profileIconInfo: one(ProfileIconInfo),
  coLeader: or(flag, false),
  participateInClanQuests: or(flag, false),
  flair: text,
}) {
  isOnline() {
    return wasOnline(this.lastOnline)
  }
  /**
   * A member without a status counts as not accepted.
   */
  hasAccepted() {
    return this.status === ClanMemberStatus.ACCEPTED
  }
}

export class ClanWithDetails extends record({
  clan: or(one(Clan), new Clan()),
  /** Of every status: the leader, the co-leaders, then the others, each by experience. */
  members: or(list(one(ClanMember)), []),
  acceptedMembersCount: number,
}) {
  /** Nothing for what names no clan: an error's answer never becomes one. */
  static override fromObject<R>(this: new (object?: object) => R, object: unknown): R | undefined {
    return object instanceof this ? object : isPlain(object) && isPlain(object.clan) ? new this(object) : undefined
  }
  /**
   * Sorts the members before the record is built, so every reader may rely on their order. The raw
   * `leaderId` is read from the input because `this.clan` does not exist before `super`.
   */
  constructor(object: object = {}) {
    const {clan, members} = object as {clan?: {leaderId?: unknown}; members?: unknown}
    const leaderId = text.read(clan?.leaderId)
    // The leader comes first whatever the experience. Without a leader id nobody gets place 0,
    // since a member's missing id is '' and not undefined.
    const place = (member: ClanMember) => (member.playerId === leaderId ? 0 : member.coLeader ? 1 : 2)
    const sorted = ClanMember.fromObjectArray(members).sort((a, b) => place(a) - place(b) || b.xp - a.xp)
    // `members` stands after the spread so that the sorted list replaces the raw one.
    super({...object, members: sorted})
  }

  /**
   * Filtering keeps the constructor's order, so an accepted leader still comes first.
   */
  get acceptedMembers() {
    return this.members.filter(member => member.hasAccepted())
  }
  get acceptedMemberAndNotLeader() {
    return this.acceptedMembersExceptId(this.clan.leaderId)
  }
  acceptedMembersExceptId(playerId: string | undefined) {
    return this.acceptedMembers.filter(member => member.playerId !== playerId)
  }
  /**
   * The count that came with the record wins, even if it is 0; the list is counted only when there
   * is none. A clan with an empty member list can therefore still be full.
   */
  get acceptedMemberCount() {
    return this.acceptedMembersCount ?? this.acceptedMembers.length
  }
  get clanIsFull() {
    return this.acceptedMemberCount >= config.clans.maxMemberCount
  }
  /**
   * Counts co-leader flags among members of every status, not just the accepted ones.
   */
  get canPromoteToCoLeader() {
    return this.members.filter(member => member.coLeader).length < config.clans.maxCoLeaderCount
  }
  get clanQuestParticipationMemberCount() {
    return this.acceptedMembers.filter(member => member.participateInClanQuests).length
  }
  /**
   * The check for an id matters: without it, an absent player would equal the absent leader of a
   * clan that is not founded yet.
   */
  playerIsLeader(playerId: string | undefined) {
    return !!playerId && playerId === this.clan.leaderId
  }
  /** Whatever the status. */
  member(playerId: string | undefined) {
    return this.members.find(member => member.playerId === playerId)
  }
  /**
   * The rank that `may` and `mayActOn` expect. The leader is known by id alone, before any look at
   * the list, so neither an entry nor a status is needed. Invited and asking players come out as
   * visitors, even with a co-leader flag.
   */
  rankOf(playerId: string | undefined): ClanRank {
    if (this.playerIsLeader(playerId)) return 'leader'
    const member = this.member(playerId)
    if (!member?.hasAccepted()) return 'visitor'
    return member.coLeader ? 'coLeader' : 'member'
  }
  hasInvited(playerId: string | undefined) {
    return this.member(playerId)?.status === ClanMemberStatus.INVITED
  }
  isAskedBy(playerId: string | undefined) {
    return this.member(playerId)?.status === ClanMemberStatus.JOIN_REQUESTED
  }
  /** Whether that player has to ask before joining. */
  needsRequestFrom(playerId: string | undefined) {
    // An invitation replaces the request. False does not mean that joining is possible: a private
    // clan gives false as well.
    return this.clan.joinType === ClanJoinTypes.JOIN_BY_REQUEST && !this.hasInvited(playerId)
  }
  /** Whether a player who has no clan may join or ask to. */
  isOpenTo({id, level = 0}: {readonly id?: string | undefined; readonly level?: number | undefined}) {
    // A private clan is closed here even to a player it has invited.
    const isOpen = this.clan.joinType !== ClanJoinTypes.PRIVATE && !this.clanIsFull
    // The minimum level is inclusive: level 12 passes a minimum of 12 but not of 13. A player
    // without a level counts as 0, and one who has already asked is turned down.
    return isOpen && !this.isAskedBy(id) && level >= this.clan.minLevel
  }
}

/** Among the open entries of a player without a clan; the others are the player's own requests. */
export const isInvitation = ({members}: ClanWithDetails) => members[0]?.status === ClanMemberStatus.INVITED
