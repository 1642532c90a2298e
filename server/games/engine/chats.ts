/** What was said, and who could hear it: whoever comes back reads what they would have heard. */
import {config} from '~/base/config'
import type {ChatLine} from '~/game/protocol/chats'

interface Said {
  readonly line: ChatLine
  readonly heardBy: ReadonlySet<string> | undefined
}

export class Chat {
  private lines: Said[] = []
  /** Without `heardBy` everybody hears it, also who comes later. */
  add(line: ChatLine, heardBy?: readonly string[]) {
    this.lines.push({line, heardBy: heardBy && new Set(heardBy)})
  }
  /** Takes the place of the last line. */
  replace(line: ChatLine) {
    this.lines.splice(-1, 1, {line, heardBy: undefined})
  }
  historyFor(id: string): readonly ChatLine[] {
    return this.lines.filter(({heardBy}) => !heardBy || heardBy.has(id)).map(({line}) => withoutOthersPId(line, id))
  }
}

/** The id that the author's app gave to the line is of use to the author alone. */
export function withoutOthersPId(line: ChatLine, reader: string): ChatLine {
  if (!line.pId || line.authorId === reader) return line
  const {pId: _, ...rest} = line
  return rest
}

/** Nothing for a line that is empty or too long. Control characters would let one line look like several. */
export function cleaned(msg: string) {
  const text = msg.replace(/\p{Cc}+/gu, ' ').trim()
  return text && text.length <= config.gameChatMessageMaxLength ? text : undefined
}
