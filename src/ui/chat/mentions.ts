/** Writing "@" offers the players who can be called by name. */
import {compareNames} from '~/base/texts/formats'
export interface Pingable {
  readonly playerId: string
  readonly username: string
}
export interface Edited {
  readonly text: string
  readonly caret: number
}

/** Without a filter in the host's order. */
const matching = (players: readonly Pingable[], filter: string | undefined) =>
  !filter
    ? players
    : players
        .filter(({username}) => username.toLowerCase().includes(filter))
        .toSorted((a, b) => compareNames(a.username, b.username))

/** Whom the text before the caret may mean; nobody when no name is being written. */
export function mentioned(text: string, caret: number, players: readonly Pingable[]): readonly Pingable[] {
  if (!players.length || caret < 1) return []
  if (text[caret - 1] === '@') return players
  const at = caret < 2 ? -1 : text.lastIndexOf('@', caret - 2)
  return at < 0 ? [] : matching(players, text.slice(at + 1, caret).toLowerCase())
}

const put = (text: string, from: number, to: number, words: string): Edited => ({
  text: text.slice(0, from) + words + text.slice(to),
  caret: from + words.length,
})
/** The name takes the place of what was typed after the "@". */
export function completeMention(text: string, caret: number, username: string): Edited | undefined {
  const at = caret < 1 ? -1 : text.lastIndexOf('@', caret - 1)
  return at < 0 ? undefined : put(text, at + 1, caret, `${username} `)
}
export const insertMention = (text: string, caret: number, username: string) => put(text, caret, caret, `@${username} `)

/** A text as plain pieces and the players whom it calls by their exact name. */
export function splitMentions(text: string, players: readonly Pingable[]): readonly (string | Pingable)[] {
  const pieces: (string | Pingable)[] = []
  let from = 0
  for (const match of text.matchAll(/@((?!_)\w{3,20})/g)) {
    const player = players.find(({username}) => username === match[1])
    if (!player) continue
    pieces.push(text.slice(from, match.index), player)
    from = match.index + match[0].length
  }
  return [...pieces, text.slice(from)].filter(piece => piece !== '')
}
