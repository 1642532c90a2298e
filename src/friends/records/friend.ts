/** A friend of the player, and what the list of friends asks about one. */
import {flag, list, number, one, or, record, text, type Field} from '~/base/record'
import type {Player} from '~/core/records/player'
import {ProfileIconInfo} from '~/core/records/profileIcons'
import {friendFromRow} from '~/friends/records/friendRow'
import {playerStatus, wasOnline} from '~/friends/records/playerStatus'

/** Sent as a text and kept as a date, since long lists are sorted by it. */
const date: Field<Date> = {
  read(value) {
    const read = new Date(value as string)
    return Number.isNaN(read.getTime()) ? undefined : read
  },
  write: (value: Date | null) => value && value.toISOString(),
}

interface FlatIcon {
  readonly profileIconId?: unknown
  readonly profileIconColor?: unknown
  readonly profileIconForegroundColor?: unknown
  readonly profileIconColorMode?: unknown
  readonly profileIconGradientPrimary?: unknown
  readonly profileIconGradientAccent?: unknown
  readonly profileIconGradientDirection?: unknown
  readonly profileIconBorderId?: unknown
}
/** The server's lists spread the icon over the friend. */
const iconOf = (flat: FlatIcon) =>
  new ProfileIconInfo({
    iconId: flat.profileIconId,
    backgroundColor: flat.profileIconColor,
    foregroundColor: flat.profileIconForegroundColor,
    mode: flat.profileIconColorMode,
    gradientPrimary: flat.profileIconGradientPrimary,
    gradientAccent: flat.profileIconGradientAccent,
    gradientDirection: flat.profileIconGradientDirection,
    borderId: flat.profileIconBorderId,
  })

export class Friend extends record({
  id: or(text, ''),
  username: or(text, ''),
  level: number,
  lastOnline: date,
  profileIconInfo: one(ProfileIconInfo),
  clanTag: text,
  playerStatus: text,
  favourite: flag,
  creationTime: or<Date | null>(date, null),
}) {
  constructor(friend: {readonly profileIconInfo?: unknown} & FlatIcon = {}) {
    super(friend.profileIconInfo ? friend : {...friend, profileIconInfo: iconOf(friend)})
  }

  /** By the clock: a friend who has left is not online for as long as the list is kept. */
  get isOnline() {
    return wasOnline(this.lastOnline)
  }
  isInvisible() {
    return this.playerStatus === playerStatus.OFFLINE
  }

  /** The newer look at the same player. */
  static fromFriendMergedWithPlayer(friend: Friend, player: Player) {
    const {
      username = friend.username,
      level,
      lastOnline,
      clanTag,
      profileIconInfo = friend.profileIconInfo,
      playerStatus,
    } = player
    return friend.copy({username, level, lastOnline: date.read(lastOnline), clanTag, profileIconInfo, playerStatus})
  }
}

/** The server's lists of friends; a row without an id is left out. */
export const FriendRows = list<Friend>({
  read: row => (Array.isArray(row) && text.read(row[0]) ? new Friend(friendFromRow(row)) : undefined),
})
