/** The clan's log and its blacklist. */
import {number, one, oneOf, or, record, text, time} from '~/base/record'
import {ProfileIconInfo} from '~/core/records/profileIcons'

const ClanLogEntryTypes = [
  'BLACKLIST_ADDED',
  'BLACKLIST_REMOVED',
  'JOIN_REQUEST_SENT_BY_CLAN',
  'JOIN_REQUEST_SENT_BY_EXTERNAL_PLAYER',
  'JOIN_REQUEST_ACCEPTED',
  'JOIN_REQUEST_DECLINED_BY_CLAN',
  'JOIN_REQUEST_DECLINED_BY_EXTERNAL_PLAYER',
  'JOIN_REQUEST_WITHDRAWN',
  'LEADER_CHANGED',
  'CO_LEADER_PROMOTED',
  'CO_LEADER_DEMOTED',
  'CO_LEADER_RESIGNED',
  'PLAYER_LEFT',
  'PLAYER_KICKED',
  'PLAYER_JOINED',
  'PLAYER_QUEST_PARTICIPATION_ENABLED',
  'PLAYER_QUEST_PARTICIPATION_DISABLED',
  'ALL_QUEST_PARTICIPATION_ENABLED',
  'ALL_QUEST_PARTICIPATION_DISABLED',
  'FLAIR_EDITED',
] as const
export type ClanLogEntryType = (typeof ClanLogEntryTypes)[number]

/** `player` did it, to `targetPlayer` if that is somebody else. */
export class ClanLogItem extends record({
  id: or(text, ''),
  /** Absent for a kind that this version does not know. */
  type: oneOf(ClanLogEntryTypes),
  creationTime: time,
  playerId: text,
  playerUsername: or(text, ''),
  targetPlayerId: text,
  targetPlayerUsername: text,
  /** The join message, the reason of a kick, or the new flair. */
  comment: text,
}) {}

export class BlacklistEntry extends record({
  playerId: or(text, ''),
  username: or(text, ''),
  level: number,
  profileIconInfo: one(ProfileIconInfo),
  creationTime: time,
}) {}
