/** One line of a chat in a game or its lobby. */
import {any, flag, from, number, or, record, text, type PlainObject} from '~/base/record'

/** `description` stands before the button; one without text is a question mark. */
export interface ChatButton { readonly key?: string; readonly text?: string; readonly description?: string }

/** Authors who are no players. */
export const SYSTEM_AUTHOR_ID = 'system', INFO_AUTHOR_ID = 'info'

const threeLetters = () => Math.floor(Math.random() * 36 ** 3).toString(36).padStart(3, '0')
const randomId = () => threeLetters() + threeLetters()

export class ChatMessage extends record({
  id: text, msg: text, uncensoredMsg: text, msgKey: text, msgArgs: any<PlainObject>(), date: any<number | string>(), authorId: text, authorAlive: flag,
  highlight: flag, draftingAuthorIdx: number, buttons: any<readonly ChatButton[]>(),
  /** The own line before the server has confirmed it; the confirmed line carries the same `preliminaryId`. */
  preliminary: or(flag, false), preliminaryId: from('pId', text),
}) {
  constructor(object: object = {}) {
    const line = object as PlainObject
    super({...line, id: line.id ?? randomId(), date: line.date ?? Date.now()})
  }
  static createPreliminary(msg: string, authorId: string | undefined, authorAlive: boolean, highlight?: boolean) {
    return new ChatMessage({msg, authorId, authorAlive, highlight, preliminary: true, preliminaryId: randomId()})
  }
  static withButtons(buttons: readonly ChatButton[]) { return new ChatMessage({buttons}) }

  private isSame(other: ChatMessage) {
    return this.id === other.id || (!!this.preliminaryId && this.preliminaryId === other.preliminaryId)
      || (this.date === other.date && this.msg === other.msg && this.msgKey === other.msgKey && this.authorId === other.authorId && this.msgArgs === other.msgArgs)
  }
  /** The same list when it holds the line already; a confirmed line takes the place of its preliminary copy. */
  static appendMessage(list: readonly ChatMessage[] | undefined, message: ChatMessage): readonly ChatMessage[] {
    const lines = list ?? [], at = lines.findIndex(line => message.isSame(line))
    if (at < 0) return [...lines, message]
    return message.preliminaryId && !message.preliminary ? lines.with(at, message) : lines
  }
}
