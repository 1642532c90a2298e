/** Who said a line: a player at a seat, or a role that speaks without showing who it is. */
import {strings, textOf} from '~/base/texts/strings'
import type {Player} from '~/core/records/player'
import {PlayerUtils} from '~/core/records/playerUtils'
import * as authors from '~/game/records/chatMessage'

const roles: {readonly [authorId: string]: string | undefined} = {
  [authors.JAILER_AUTHOR_ID]: 'role_jailer_name',
  [authors.MEDIUM_AUTHOR_ID]: 'role_medium_name',
  [authors.RITUALIST_AUTHOR_ID]: 'role_ritualist_name',
  [authors.CONJUROR_AUTHOR_ID]: 'role_conjuror_name',
  [authors.FERRYMAN_AUTHOR_ID]: 'role_ferryman_name',
}

export interface Naming {
  readonly hidePlayerNames?: boolean
  readonly hideGridIdx?: boolean
}
/** Nothing for somebody who is not among the players. */
export function authorLabel(
  {authorId = '', draftingAuthorIdx, isAnonymousWerewolfMessage}: authors.ChatMessage,
  players: readonly Player[],
  {hidePlayerNames, hideGridIdx}: Naming = {},
): string | undefined {
  if (Object.hasOwn(roles, authorId)) return textOf(roles[authorId]!)
  if (isAnonymousWerewolfMessage)
    return strings.formatString(
      strings.chat_anonymous_werewolf,
      authorId.slice(authors.ANONYMOUS_WEREWOLF_AUTHOR_ID.length),
    )
  // While roles are drafted, nobody knows who sits where.
  if (draftingAuthorIdx !== undefined) return String(draftingAuthorIdx + 1)
  return hidePlayerNames
    ? PlayerUtils.getPlayerPositionAligned(players, authorId)
    : PlayerUtils.getPlayerNameWithPosition(players, authorId, hideGridIdx)
}
/** The same to read: chats are not drawn again when a player dies or votes. */
export const sameLabels = (a: readonly Player[], b: readonly Player[]) =>
  a === b ||
  (a.length === b.length &&
    a.every((player, i) => {
      const other = b[i]!
      return (
        player === other ||
        (player.id === other.id &&
          player.username === other.username &&
          player.gridIdx === other.gridIdx &&
          player.spectate === other.spectate)
      )
    }))
