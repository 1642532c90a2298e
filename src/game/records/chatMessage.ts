/** One line of a chat in a game or its lobby. */
import {any, flag, from, number, or, record, text, type PlainObject} from '~/base/record'
import {stringKeys} from '~/game/protocol/systemLines'

/** `description` stands before the button; one without text is a question mark. */
export interface ChatButton {
  readonly key?: string
  readonly text?: string
  readonly description?: string
}

/** Authors who are no players: the game itself, and those who speak without showing who they are. */
export const SYSTEM_AUTHOR_ID = 'system'
export const INFO_AUTHOR_ID = 'info'
export const JAILER_AUTHOR_ID = 'jailer'
export const MEDIUM_AUTHOR_ID = 'medium'
export const RITUALIST_AUTHOR_ID = 'ritualist'
export const CONJUROR_AUTHOR_ID = 'conjuror'
export const FERRYMAN_AUTHOR_ID = 'ferryman'
/** Followed by a number. */
export const ANONYMOUS_WEREWOLF_AUTHOR_ID = 'werewolf #'

/** Marks among a line's arguments. The last two carry the number of the row or column, from 0. */
export const PARAM_INSTIGATOR_CHAT = 'instigator-chat'
export const PARAM_ALPHA_WEREWOLF_GROWL = 'alpha-werewolf-growl'
export const PARAM_SECT_LEADER_MSG = 'sect-leader-msg'
export const PARAM_ROW_CHAT = 'row-chat'
export const PARAM_COLUMN_CHAT = 'column-chat'

const {
  STRING_GAME_ROLE_CARD_ABILITY_WHISPER_USED_FROM: WHISPER_FROM,
  STRING_GAME_ROLE_CARD_ABILITY_WHISPER_USED_TO: WHISPER_TO,
  STRING_GAME_PRIVATE_MESSAGE_FROM: PRIVATE_FROM,
  STRING_GAME_PRIVATE_MESSAGE_TO: PRIVATE_TO,
} = stringKeys
export interface MessageStyle {
  readonly backgroundColor?: string
  readonly borderColor?: string
}
const tinted = (rgb: string): MessageStyle => ({backgroundColor: `rgba(${rgb},0.2)`, borderColor: `rgba(${rgb},0.4)`})
const VIOLET = tinted('67,0,235')
const AMBER = tinted('235,164,0')
const BLACK = tinted('0,0,0')
const OLIVE = tinted('93,110,44')
const BANDS = ['252,129,129', '252,219,129', '161,208,163', '134,154,214', '167,134,214'].map(rgb => ({
  ...tinted(rgb),
  borderColor: BLACK.borderColor!,
}))
const PINK: MessageStyle = {backgroundColor: 'rgba(255, 64, 129, 0.2)', borderColor: 'rgba(204, 51, 103, 0.2)'}
const PLAIN: MessageStyle = {}

/** Who reads an own line that is not for everybody, as the command that sends it. */
export type Addressee =
  | {readonly command: 'game-chat-row-msg' | 'alpha-werewolf-growl' | 'instigator-msg' | 'sect-leader-msg'}
  | {
      readonly command: 'game-chat-private-msg' | 'soulbinder-private-msg' | 'whisper-to-player'
      readonly targetPlayerId: string
    }

const threeLetters = () =>
  Math.floor(Math.random() * 36 ** 3)
    .toString(36)
    .padStart(3, '0')
const randomId = () => threeLetters() + threeLetters()

export class ChatMessage extends record({
  id: text,
  msg: text,
  uncensoredMsg: text,
  msgKey: text,
  msgArgs: any<PlainObject>(),
  date: any<number | string>(),
  authorId: text,
  authorAlive: flag,
  highlight: flag,
  draftingAuthorIdx: number,
  buttons: any<readonly ChatButton[]>(),
  /** The own line before the server has confirmed it; the confirmed line carries the same `preliminaryId`. */
  preliminary: or(flag, false),
  /** The server's history came without this own line: the connection was dead when it was sent. */
  wasLost: or(flag, false),
  preliminaryId: from('pId', text),
  /** Of an own line, for sending it again. */
  addressee: any<Addressee>(),
}) {
  constructor(object: object = {}) {
    const line = object as PlainObject
    super({...line, id: line.id ?? randomId(), date: line.date ?? Date.now()})
  }
  static createPreliminary(msg: string, authorId: string | undefined, authorAlive: boolean, highlight?: boolean) {
    return new ChatMessage({msg, authorId, authorAlive, highlight, preliminary: true, preliminaryId: randomId()})
  }
  static withButtons(buttons: readonly ChatButton[]) {
    return new ChatMessage({buttons})
  }

  private has(mark: string) {
    return !!this.msgArgs?.[mark]
  }
  /** A number in a line is the seat that players call by it. */
  get mentionedGridIdxs(): readonly number[] {
    return [...new Set(this.msg?.match(/\d+/g)?.map(seat => Number(seat) - 1))]
  }
  get isWhisperMessage() {
    return this.msgKey === WHISPER_FROM || this.msgKey === WHISPER_TO
  }
  get isPrivateMessage() {
    return this.msgKey === PRIVATE_FROM || this.msgKey === PRIVATE_TO
  }
  get isSystemMessage() {
    return this.authorId === SYSTEM_AUTHOR_ID && !this.isWhisperMessage
  }
  get isInfoMessage() {
    return this.authorId === INFO_AUTHOR_ID
  }
  get isAnonymousWerewolfMessage() {
    return !!this.authorId?.startsWith(ANONYMOUS_WEREWOLF_AUTHOR_ID)
  }
  get isInstigatorMessage() {
    return this.has(PARAM_INSTIGATOR_CHAT)
  }
  get isAlphaWerewolfGrowlMessage() {
    return this.has(PARAM_ALPHA_WEREWOLF_GROWL)
  }
  get isSectLeaderMessage() {
    return this.has(PARAM_SECT_LEADER_MSG)
  }
  get isRowChatMessage() {
    return !!this.msgArgs && Object.hasOwn(this.msgArgs, PARAM_ROW_CHAT)
  }
  get isColumnChatMessage() {
    return !!this.msgArgs && Object.hasOwn(this.msgArgs, PARAM_COLUMN_CHAT)
  }

  /** Players call a seat by its number, from 1. "5." is the start of a list, and no seat. */
  mentionsSeat(gridIdx: number) {
    return (
      !!this.msg &&
      this.msg
        .replace(/[^\d.]/g, ' ')
        .split(' ')
        .includes(String(gridIdx + 1))
    )
  }
  getMessageStyle(highlightOnPing: boolean, ownGridIdx: number): MessageStyle {
    if (this.isWhisperMessage || this.isPrivateMessage) return VIOLET
    if (this.isInstigatorMessage) return AMBER
    if (this.isAlphaWerewolfGrowlMessage) return BLACK
    if (this.isSectLeaderMessage) return OLIVE
    if (this.isRowChatMessage || this.isColumnChatMessage) {
      const band = this.msgArgs![this.isRowChatMessage ? PARAM_ROW_CHAT : PARAM_COLUMN_CHAT]
      return (typeof band === 'number' && BANDS[band]) || {borderColor: BLACK.borderColor!}
    }
    return highlightOnPing && this.mentionsSeat(ownGridIdx) ? PINK : PLAIN
  }

  /** What tells an own line to some players from other lines. */
  private get privateTitle() {
    if (this.isWhisperMessage || this.isPrivateMessage) return this.msgKey
    if (this.isRowChatMessage || this.isColumnChatMessage) return PARAM_ROW_CHAT
    return [PARAM_INSTIGATOR_CHAT, PARAM_ALPHA_WEREWOLF_GROWL, PARAM_SECT_LEADER_MSG].find(mark => this.has(mark))
  }
  private isSame(other: ChatMessage) {
    return (
      this.id === other.id ||
      (!!this.preliminaryId && other.preliminary && this.preliminaryId === other.preliminaryId) ||
      (this.date === other.date &&
        this.msg === other.msg &&
        this.msgKey === other.msgKey &&
        this.authorId === other.authorId &&
        this.msgArgs === other.msgArgs)
    )
  }
  /** The own line that this one confirms. Lines to some players go out without an id: theirs is the one that reads alike, or the oldest. */
  findPreliminary(lines: readonly ChatMessage[]): ChatMessage | undefined {
    if (this.preliminary) return undefined
    const waiting = lines.filter(line => line.preliminary)
    if (this.preliminaryId) return waiting.find(({preliminaryId}) => preliminaryId === this.preliminaryId)
    const title = this.privateTitle
    const alike =
      title === undefined ? [] : waiting.filter(line => line.privateTitle === title && line.authorId === this.authorId)
    return alike.find(({msg}) => msg === this.msg || msg === this.uncensoredMsg) ?? alike[0]
  }
  /** The same list when it holds the line already; a confirmed line takes the place of its preliminary copy. */
  static appendMessage(list: readonly ChatMessage[] | undefined, message: ChatMessage): readonly ChatMessage[] {
    const lines = list ?? []
    const confirmed = lines.some(({id}) => id === message.id) ? undefined : message.findPreliminary(lines)
    if (confirmed) return lines.map(line => (line === confirmed ? message : line))
    return lines.some(line => message.isSame(line)) ? lines : [...lines, message]
  }
}
