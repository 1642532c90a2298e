/** What a player can be reported for. A node with children is a group; only the ids of the others are sent. */
import type {TextKey} from '~/base/texts/strings'
import type {ReportPlayerReason} from '~/support/reasons'
import type {GlyphName} from '~assets/out/glyphs'

export const MIN_COMMENT_LENGTH = 10

export interface ReasonNode {
  readonly id: string
  readonly glyph: GlyphName
  readonly description: TextKey
  readonly explanation: TextKey
  readonly children?: readonly ReasonNode[]
}
/**
 * Only the text keys that have an explanation beside them. 'report_reason_flee' belongs because
 * 'report_reason_flee_info' is a key too; a key without such a partner maps to never and drops out
 * of the union.
 */
type Explained = {[Key in TextKey]: `${Key}_info` extends TextKey ? Key : never}[TextKey]

/**
 * Derives the explanation from the description, so 'report_reason_afk' brings
 * 'report_reason_afk_info'. A description without that partner does not compile, nor does an id
 * outside ReportPlayerReason.
 */
const reason = (id: ReportPlayerReason, glyph: GlyphName, description: Explained): ReasonNode => ({
  id,
  glyph,
  description,
  explanation: `${description}_info`,
})
/**
 * The 'OTHER' handed to `reason` only satisfies its type: `id` comes after the spread and replaces
 * it with the text key, such as 'report_group_killing'. Put before the spread, it would leave
 * every group with the id 'OTHER'.
 */
const group = (glyph: GlyphName, description: Explained, ...children: ReasonNode[]): ReasonNode => ({
  ...reason('OTHER', glyph, description),
  id: description,
  children,
})

/**
 * The same nodes stand at the top level of the chat reasons and inside a group of the game
 * reasons, so a change here shows in both.
 */
const chat = [
  reason('CHAT_HATE', 'frown', 'report_reason_chat_hate'),
  reason('CHAT_RACISM', 'ban', 'report_reason_chat_racism'),
  reason('CHAT_SPAM', 'bullhorn', 'report_reason_chat_spam'),
]
/**
 * The second node is written out because its texts do not pair up by the `_info` suffix. Its id is
 * therefore a plain string to the compiler, which does not check it against ReportPlayerReason.
 */
const profile = group('user', 'report_group_profile', reason('USERNAME', 'tag', 'report_reason_username'), {
  id: 'PROFILE_MSG',
  glyph: 'file-lines',
  description: 'common_personal_msg',
  explanation: 'report_reason_profile_msg_info',
})
const other = reason('OTHER', 'ellipsis-h', 'report_reason_other')

export const CHAT_REPORT_REASONS: readonly ReasonNode[] = [...chat, profile, other]

/**
 * Groups nest here: 'report_group_game' holds 'report_group_reveal', which holds
 * 'GAME_REVEAL_TEAM_SOLO'. Code that walks the tree has to go down until a node has no children.
 */
export const GAME_REPORT_REASONS: readonly ReasonNode[] = [
  group('comments', 'report_group_chat', ...chat),
  group(
    'theater-masks',
    'report_group_game',
    group(
      'eye',
      'report_group_reveal',
      reason('GAME_REVEAL_TEAM_WEREWOLVES', 'paw', 'report_reason_reveal_werewolves'),
      reason('GAME_REVEAL_TEAM_SOLO', 'mask', 'report_reason_reveal_solo'),
      reason('GAME_REVEAL_TEAM_LOVERS', 'heart', 'report_reason_reveal_lovers'),
      reason('GAME_REVEAL_TEAMMATES', 'users', 'report_reason_reveal_teammates'),
    ),
    group(
      'skull',
      'report_group_killing',
      reason('RANDOM_KILLING_CONFIRMED_TEAMMATES', 'user-slash', 'report_reason_kill_teammates'),
      reason('RANDOM_KILLING_RANDOM', 'dice', 'report_reason_kill_random'),
    ),
    group(
      'door-open',
      'report_group_abandonment',
      reason('GAME_ROLE_ABANDONMENT_FLEE', 'door-open', 'report_reason_flee'),
      reason('GAME_ROLE_ABANDONMENT_AFK', 'user-clock', 'report_reason_afk'),
      reason('GAME_ROLE_ABANDONMENT_ABILITIES', 'wand-sparkles', 'report_reason_abilities'),
    ),
    reason('GAME_FALSE_INFO', 'comment-dots', 'report_reason_false_info'),
  ),
  group(
    'user-secret',
    'report_group_cheating',
    reason('CHEATING_MULTIPLE_ACCOUNTS', 'users', 'report_reason_multiple_accounts'),
    reason('GAME_TEAMING', 'handshake', 'report_reason_teaming'),
    reason('CHEATING_ROSE_CODING', 'spa', 'report_reason_rose_coding'),
    reason('CHEATING_EMOJI_CODING', 'smile-wink', 'report_reason_emoji_coding'),
  ),
  profile,
  reason('ROSE_ABUSE', 'spa', 'report_reason_rose_abuse'),
  other,
]
