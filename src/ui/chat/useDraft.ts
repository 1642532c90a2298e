import {useState} from 'react'
import {onAccountLeft} from '~/base/account'

const drafts = new Map<string, string>()
onAccountLeft(() => drafts.clear())

/** A chat's unsent text. It waits for the chat's next opening, however that was closed. */
export function useDraft(chatId: string) {
  const [draft, setDraft] = useState(() => drafts.get(chatId) ?? '')
  const change = (text: string) => {
    drafts.set(chatId, text)
    setDraft(text)
  }
  return [draft, change] as const
}
