/** One clan, with everything that it remembers. Its methods change it and tell its members; rights are the routes' matter. */
import {config} from '~/base/config'
import {SYSTEM_MARKERS} from '~/clans/records/chat'
import type {JoinType, MemberStatus} from '~/clans/records/clan'
import type {TransactionType} from '~/clans/records/ledger'
import type {ClanLogEntryType} from '~/clans/records/log'
import type {ClanRank} from '~/clans/records/rights'
import type {PushMessage} from '~/platform/services'
import {Refusal} from '../auth/refusal.ts'
import {levelSeenBy} from '../core/friendships.ts'
import {iso} from '../core/profile.ts'
import {villagers} from '../core/villagers.ts'
import {push} from '../push.ts'
import type {World} from '../world.ts'

export interface ClanSettings {
  readonly name: string
  readonly description: string
  readonly language: string
  readonly icon: string
  readonly iconColor: string
  readonly tag: string
  readonly joinType: JoinType
  readonly minLevel: number
}
/** A member, an invited player, or one who has asked to join. */
export interface Entry {
  readonly playerId: string
  readonly status: MemberStatus
  readonly since: number
  readonly joinMessage?: string | undefined
  xp: number
  coLeader: boolean
  participateInClanQuests: boolean
  flair?: string | undefined
}
interface ChatLine {
  readonly date: string
  readonly playerId?: string
  readonly msg?: string | undefined
  readonly emojiId?: string | undefined
  readonly isSystem?: boolean
  isPinned?: boolean
}
interface Announcement {
  readonly id: string
  readonly author: string
  readonly timestamp: string
  content: string
  editAuthor?: string
  editTimestamp?: string
}
interface Booking {
  readonly type: TransactionType
  readonly playerId?: string
  readonly gold?: number
  readonly gems?: number
  readonly comment?: string | undefined
  readonly clanQuestId?: string
}
interface LogEntry {
  readonly type: ClanLogEntryType
  readonly playerId: string
  readonly targetPlayerId?: string | undefined
  readonly comment?: string | undefined
}
type Dated<T> = T & {readonly id: string; readonly time: number}

type XpListener = (clan: Clan, playerId: string, xp: number, time: number) => void
const xpListeners: XpListener[] = []
/** Hears of all experience that members earn, in the order of time: a person's games, and the residents' as the clock goes on. */
export function onClanXp(listener: XpListener) {
  xpListeners.push(listener)
}

export class Clan {
  gold = 0
  gems = 0
  xp = 0
  questHistoryCount = 0
  readonly entries = new Map<string, Entry>()
  readonly ownedIcons = new Set<string>()
  /** When each player was put on it. */
  readonly blacklist = new Map<string, number>()
  readonly botIds = new Set<string>()
  // These lists are held oldest first.
  chat: ChatLine[] = []
  announcements: Announcement[] = []
  readonly ledger: Dated<Booking>[] = []
  readonly log: Dated<LogEntry>[] = []
  readonly xpGains: {readonly playerId: string; readonly xp: number; readonly time: number}[] = []
  private lastId = 0

  constructor(
    readonly world: World,
    readonly id: string,
    public settings: ClanSettings,
    public leaderId: string,
    readonly creationTime = world.now(),
  ) {}

  get members() {
    return [...this.entries.values()].filter(({status}) => status === 'ACCEPTED')
  }
  get isFull() {
    return this.members.length >= config.clans.maxMemberCount
  }
  rankOf(playerId: string): ClanRank {
    const entry = this.entries.get(playerId)
    if (entry?.status !== 'ACCEPTED') return 'visitor'
    if (playerId === this.leaderId) return 'leader'
    return entry.coLeader ? 'coLeader' : 'member'
  }
  nameOf(playerId: string | undefined) {
    return villagers(this.world).find(playerId)?.profile.username
  }
  nextId() {
    return `${this.id}-${++this.lastId}`
  }

  /** Adds or replaces a player's entry, without a word to anybody. */
  enter(
    playerId: string,
    status: MemberStatus,
    {joinMessage = undefined as string | undefined, since = this.world.now()} = {},
  ) {
    const entry: Entry = {playerId, status, since, joinMessage, xp: 0, coLeader: false, participateInClanQuests: true}
    this.entries.set(playerId, entry)
    if (status === 'ACCEPTED') this.showTag(playerId, this.settings.tag)
    return entry
  }
  /** Ends a membership, an invitation or a request. */
  remove(playerId: string) {
    if (this.rankOf(playerId) !== 'visitor') {
      this.showTag(playerId, undefined)
      this.saySystem('left', playerId)
    }
    this.entries.delete(playerId)
  }
  showTag(playerId: string, tag: string | undefined) {
    villagers(this.world).find(playerId)!.profile.clanTag = tag || undefined
  }

  /** A line's date identifies it, so each is later than the one before. */
  say(line: Omit<ChatLine, 'date'>, time = this.world.now()) {
    const earliest = Date.parse(this.chat.at(-1)?.date ?? '') + 1 || 0
    this.chat.push({...line, date: iso(Math.max(time, earliest))})
  }
  saySystem(kind: keyof typeof SYSTEM_MARKERS, playerId: string) {
    this.say({isSystem: true, playerId, msg: `${SYSTEM_MARKERS[kind]}${this.nameOf(playerId)}`})
  }
  note(entry: LogEntry, time = this.world.now()) {
    this.log.push({...entry, id: this.nextId(), time})
  }

  /** Moves gold or gems into the treasury, or with a negative amount out of it. Refuses to overdraw. */
  book(booking: Booking, time = this.world.now()) {
    const {gold = 0, gems = 0} = booking
    if (this.gold + gold < 0) throw new Refusal(409, 'The clan does not have enough gold')
    if (this.gems + gems < 0) throw new Refusal(409, 'The clan does not have enough gems')
    this.gold += gold
    this.gems += gems
    this.ledger.push({...booking, id: this.nextId(), time})
  }
  earn(playerId: string, xp: number, time = this.world.now()) {
    this.entries.get(playerId)!.xp += xp
    this.xp += xp
    this.xpGains.push({playerId, xp, time})
    for (const listener of xpListeners) listener(this, playerId, xp, time)
  }

  /** A push message to every member but the one who caused it. */
  tell(data: PushMessage['data'], exceptId?: string) {
    for (const {playerId} of this.members) if (playerId !== exceptId) push(this.world, playerId, data)
  }
  /** As `tell`, with a notification for those who have not switched this kind off. */
  notify(
    playerId: string,
    kind: 'Chat' | 'ChatMentions' | 'Announcements' | 'Actions',
    data: PushMessage['data'],
    body: string,
  ) {
    const isMuted = villagers(this.world).find(playerId)?.profile[`notificationsDisabledClan${kind}`]
    push(this.world, playerId, data, isMuted ? undefined : {title: this.settings.name, body})
  }

  /** What the app's `Clan` reads. The treasury is for members' eyes. */
  summary(viewerId: string) {
    const {id, settings, xp, leaderId, gold, gems, questHistoryCount} = this
    const treasury = this.rankOf(viewerId) !== 'visitor' && {gold, gems}
    return {id, ...settings, xp, leaderId, ...treasury, questHistoryCount, memberCount: this.members.length}
  }
  /** What the app's `ClanWithDetails` reads. Of invitations and requests, a visitor sees only their own. */
  details(viewerId: string, entries: readonly Entry[] = [...this.entries.values()]) {
    const isMember = this.rankOf(viewerId) !== 'visitor'
    const members = entries
      .filter(({playerId, status}) => isMember || status === 'ACCEPTED' || playerId === viewerId)
      .map(({since, ...entry}) => {
        const player = villagers(this.world).find(entry.playerId)!
        const {username, lastOnline, playerStatus, profileIconInfo} = player.profile
        const level = levelSeenBy(this.world, viewerId, player)
        const seen = playerStatus !== 'OFFLINE' && {lastOnline}
        return {...entry, creationTime: iso(since), username, level, profileIconInfo, ...seen}
      })
    return {clan: this.summary(viewerId), members, acceptedMembersCount: this.members.length}
  }
}
