/** What a change of the field means, before it becomes the text that is kept. */

const JOINER = '\u200D'
const VARIATIONS = /[\uFE00-\uFE0F]/g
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

/** More than one character at once was not typed. An emoji is one, also when it is joined from several. */
export function isPasted(old: string, next: string) {
  const added = inserted(old, next)
  if (added.length <= 1 || next.length <= old.length + 1) return false
  const parts = added.split(JOINER)
  return parts.reduce((sum, part) => sum + [...part.replace(VARIATIONS, '')].length, 0) / parts.length > 1
}
/** A phone's Enter key: it sends. */
export const isNewLine = (old: string, next: string) => next.length === old.length + 1 && inserted(old, next) === '\n'
export const inOneLine = (text: string) => text.replaceAll(/\s*\n\s*/g, ' ')
