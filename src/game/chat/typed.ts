/** What a change of the field means, before it becomes the text that is kept. */
import {wordsOf} from '~/base/texts/formats'
import type {TextKey} from '~/base/texts/strings'

/** What has come in between the same beginning and the same end. */
function inserted(oldText: string, nextText: string) {
  // By code points: two emojis often share the first half of their surrogate pairs.
  const old = [...oldText]
  const next = [...nextText]
  let start = 0
  let end = 0
  while (start < old.length && old[start] === next[start]) start++
  while (end < old.length - start && old.at(-1 - end) === next.at(-1 - end)) end++
  return next.slice(start, next.length - end).join('')
}

/** More than anybody dictates in one breath. */
const LONGEST_INSERT = 150
/** Shorter ones are said by many: "5 is a werewolf". */
const SHORTEST_COPY = 25

/**
 * Why a change is refused, as the key of a text. Keyboards insert whole words and sentences (suggestions, swipes,
 * dictation), so only a long text and a line of this game count as pasted.
 */
export function pasteRefusal(old: string, next: string, linesOfGame: () => readonly string[]): TextKey | undefined {
  const added = inserted(old, next)
  if (added.length > LONGEST_INSERT) return 'chat_paste_long'
  const copy = wordsOf(added)
  if (copy.length < SHORTEST_COPY) return undefined
  const isCopied = linesOfGame().some(line => {
    const original = wordsOf(line)
    return original.includes(copy) || (original.length >= SHORTEST_COPY && copy.includes(original))
  })
  return isCopied ? 'chat_paste_copied' : undefined
}
/** A phone's Enter key: it sends. */
export const isNewLine = (old: string, next: string) => next.length === old.length + 1 && inserted(old, next) === '\n'
export const inOneLine = (text: string) => text.replaceAll(/\s*\n\s*/g, ' ')
