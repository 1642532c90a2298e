/** The names that are offered while one is being written, and what choosing one does to the text. */
import {useState} from 'react'
import {useQuery} from '~/base/react'
import {featureFlag} from '~/settings/featureFlags/state'
import {completeMention, insertMention, mentioned, type Edited, type Pingable} from '~/ui/chat/mentions'

const NOBODY: readonly Pingable[] = []

export function useMentions(text: string, pingable: readonly Pingable[] = NOBODY, change: (text: string) => void) {
  const isEnabled = useQuery(featureFlag('season31ClanChangesEnabled'))
  const [caret, setCaret] = useState(0)
  const [row, setSelected] = useState(0)
  const [isOpen, setOpen] = useState(false)
  /** Where the caret goes after the text was changed here. */
  const [selection, setSelection] = useState<{start: number; end: number}>()
  const players = isEnabled && isOpen ? mentioned(text, caret, pingable) : NOBODY
  // The text and the players come from the host, so the list can shrink at any time.
  const selected = row < players.length ? row : 0

  const close = () => {
    setOpen(false)
    setSelected(0)
  }
  const edit = (edited: Edited | undefined) => {
    close()
    if (!edited) return
    change(edited.text)
    setCaret(edited.caret)
    setSelection({start: edited.caret, end: edited.caret})
  }
  const choose = (username: string) => edit(completeMention(text, caret, username))
  const step = (by: number) => () => setSelected((selected + by + players.length) % players.length)
  const keys: Readonly<Record<string, () => void>> = players.length
    ? {Escape: close, Enter: () => choose(players[selected]!.username), ArrowDown: step(1), ArrowUp: step(-1)}
    : {}
  return {
    players,
    selected,
    keys,
    selection,
    close,
    choose,
    hasFilter: text[caret - 1] !== '@',
    insert: (username: string) => {
      if (isEnabled) edit(insertMention(text, caret, username))
    },
    typed: () => {
      setSelection(undefined)
      setOpen(true)
      setSelected(0)
    },
    caretMoved: (to: number) => {
      setSelection(undefined)
      if (to === caret) return
      setCaret(to)
      setOpen(true)
      setSelected(0)
    },
  }
}
