/** Who else reads a line of the public chat, where that is not everybody. It is shown and spoken, since a public answer could give the writer away. */
import {strings} from '~/base/texts/strings'
import {stringKeys} from '~/game/protocol/systemLines'
import type {ChatMessage} from '~/game/records/chatMessage'
import {textIn} from '~/ui/chat/systemTexts'

const {
  STRING_GAME_ROLE_CARD_ABILITY_WHISPER_USED_FROM: WHISPER_FROM,
  STRING_GAME_PRIVATE_MESSAGE_FROM: PRIVATE_FROM,
  PARAM_PLAYER,
  PARAM_PLAYER_USERNAME,
} = stringKeys

/** Nothing for a line that everybody reads. */
export function readersTitle(line: ChatMessage) {
  const {msgKey, msgArgs} = line
  if (line.isWhisperMessage || line.isPrivateMessage) {
    const other = msgArgs?.[PARAM_PLAYER] as {readonly [name: string]: string} | undefined
    const isReceived = msgKey === WHISPER_FROM || msgKey === PRIVATE_FROM
    return strings.formatString(
      isReceived ? strings.game_ability_whisper_from : strings.game_ability_whisper_to,
      textIn(other?.[PARAM_PLAYER_USERNAME]),
    )
  }
  if (line.isInstigatorMessage) return strings.chat_readers_recruits
  if (line.isAlphaWerewolfGrowlMessage) return strings.chat_readers_pack
  if (line.isSectLeaderMessage) return strings.chat_readers_sect
  if (line.isRowChatMessage) return strings.chat_readers_row
  return line.isColumnChatMessage ? strings.chat_readers_column : undefined
}
