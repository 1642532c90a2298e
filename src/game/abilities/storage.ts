/** Keeps the notes of one game across a restart of the app. */
import {table, text} from '~/base/record'
import {stored} from '~/base/storage'
import {PlayerNote} from '~/game/abilities/records'

type PlayerNotes = Readonly<Record<string, PlayerNote>>

const storedGameId = stored('player-note-game-id', text.read)
/** The JSON text of an object whose values are JSON texts again. */
const storedNotes = stored('player-notes', text.read)

function parseNotes(json: string): PlayerNotes | undefined {
  try {
    const texts = table(text).read(JSON.parse(json))
    return (
      texts && Object.fromEntries(Object.entries(texts).map(([id, note]) => [id, new PlayerNote(JSON.parse(note))]))
    )
  } catch {
    return undefined
  }
}

/** Undefined for another game's notes, and for damaged ones. */
export async function loadStoredPlayerNotes(gameId: string) {
  // Both at once, so that no write comes in between.
  const [id, json] = await Promise.all([storedGameId.get(), storedNotes.get()])
  return id === gameId && json !== undefined ? parseNotes(json) : undefined
}
export async function writePlayerNotes(gameId: string, notes: PlayerNotes) {
  const texts = Object.fromEntries(Object.entries(notes).map(([id, note]) => [id, note.toString()]))
  await Promise.all([storedGameId.set(gameId), storedNotes.set(JSON.stringify(texts))])
}
