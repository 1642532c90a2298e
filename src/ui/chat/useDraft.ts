import {useEffect, useState} from 'react'
import {onAccountLeft} from '~/base/account'
import {isLargeWindow} from '~/platform/checks'

const interrupted = new Map<string, string>()
onAccountLeft(() => interrupted.clear())

/** A chat's unsent text. When a change of layout closes the chat, the text waits for its next opening. */
export function useDraft(chatId: string) {
  const [draft, setDraft] = useState(() => interrupted.get(chatId) ?? '')
  useEffect(() => {
    interrupted.delete(chatId)
    const wasLarge = isLargeWindow()
    return () => {
      if (isLargeWindow() !== wasLarge) interrupted.set(chatId, draft)
    }
  }, [chatId, draft])
  return [draft, setDraft] as const
}
