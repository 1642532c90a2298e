/** How each kind of log entry is worded and drawn, and the topic under which the filter offers it. */
import {strings, type TextKey} from '~/base/texts/strings'
import type {ClanLogEntryType, ClanLogItem} from '~/clans/records/log'
import type {GlyphName} from '~assets/out/glyphs'

/**
 * The check with satisfies makes sure that each value is a text key, while as const keeps the
 * exact keys for LogTopic. A topic added here gets its checkbox in the filter by itself.
 */
export const LOG_TOPICS = {
  members: 'clan_log_topic_members',
  requests: 'clan_invitations',
  ranks: 'clan_log_topic_ranks',
  quests: 'common_quests',
  blacklist: 'common_blacklist',
  flair: 'clan_flair',
} as const satisfies Record<string, TextKey>
export type LogTopic = keyof typeof LOG_TOPICS

/**
 * Two texts are possible because some entries name a second player and some do not; logLine
 * chooses between them.
 */
interface LogKind {
  readonly topic: LogTopic
  readonly glyph: GlyphName
  /** Filled with who did it, and to whom. */
  readonly text: TextKey
  /** Where it concerns nobody else. */
  readonly ownText?: TextKey | undefined
}
/**
 * An omitted ownText stays undefined, which lets the default in logLine take effect.
 */
const kind = (topic: LogTopic, glyph: GlyphName, text: TextKey, ownText?: TextKey) => ({topic, glyph, text, ownText})

/**
 * The Record type demands an entry for each ClanLogEntryType, so a new type does not compile until
 * it has a topic, an icon and a text here. ClanLogModal relies on this when it looks up a kind
 * without checking the result.
 */
export const LOG_KINDS: Readonly<Record<ClanLogEntryType, LogKind>> = {
  PLAYER_JOINED: kind('members', 'user-plus', 'clan_log_joined'),
  PLAYER_LEFT: kind('members', 'door-open', 'clan_log_left'),
  PLAYER_KICKED: kind('members', 'user-slash', 'clan_log_kicked'),
  JOIN_REQUEST_SENT_BY_CLAN: kind('requests', 'paper-plane', 'clan_log_invited'),
  JOIN_REQUEST_SENT_BY_EXTERNAL_PLAYER: kind('requests', 'envelope', 'clan_log_asked'),
  JOIN_REQUEST_ACCEPTED: kind('requests', 'check', 'clan_log_accepted', 'clan_log_joined'),
  JOIN_REQUEST_DECLINED_BY_CLAN: kind('requests', 'times', 'clan_log_request_declined'),
  JOIN_REQUEST_DECLINED_BY_EXTERNAL_PLAYER: kind('requests', 'times', 'clan_log_invitation_declined'),
  JOIN_REQUEST_WITHDRAWN: kind('requests', 'times', 'clan_log_invitation_withdrawn', 'clan_log_request_withdrawn'),
  LEADER_CHANGED: kind('ranks', 'crown', 'clan_log_leader_changed'),
  CO_LEADER_PROMOTED: kind('ranks', 'arrow-up', 'clan_log_promoted'),
  CO_LEADER_DEMOTED: kind('ranks', 'arrow-down', 'clan_log_demoted'),
  CO_LEADER_RESIGNED: kind('ranks', 'user-minus', 'clan_log_resigned'),
  PLAYER_QUEST_PARTICIPATION_ENABLED: kind('quests', 'toggle-on', 'clan_log_quests_on', 'clan_log_own_quests_on'),
  PLAYER_QUEST_PARTICIPATION_DISABLED: kind('quests', 'toggle-off', 'clan_log_quests_off', 'clan_log_own_quests_off'),
  ALL_QUEST_PARTICIPATION_ENABLED: kind('quests', 'toggle-on', 'clan_log_all_quests_on'),
  ALL_QUEST_PARTICIPATION_DISABLED: kind('quests', 'toggle-off', 'clan_log_all_quests_off'),
  BLACKLIST_ADDED: kind('blacklist', 'ban', 'clan_log_blacklist_added'),
  BLACKLIST_REMOVED: kind('blacklist', 'check', 'clan_log_blacklist_removed'),
  FLAIR_EDITED: kind('flair', 'tag', 'clan_log_flair', 'clan_log_own_flair'),
}

/**
 * Where a kind has no ownText, its text serves both cases. A JOIN_REQUEST_ACCEPTED entry by Ann
 * for Ben uses clan_log_accepted with both names, and one by Ann without a target uses
 * clan_log_joined.
 */
export function logLine({text, ownText = text}: LogKind, entry: ClanLogItem) {
  // A missing target and a target equal to the acting player are treated alike.
  const isOwn = !entry.targetPlayerId || entry.targetPlayerId === entry.playerId
  // The names are passed in a fixed order, the acting player first, which the texts must follow. A
  // missing second name is passed as an empty string.
  return strings.formatString(strings[isOwn ? ownText : text], entry.playerUsername, entry.targetPlayerUsername ?? '')
}
