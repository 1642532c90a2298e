/**
 * What waits to be said by a screen reader. It takes nothing back that it was given, and would fall far behind a lively
 * game. So it is given one thing at a time: urgent words interrupt the others, which are dropped when too many wait.
 */
import type {AnnounceOptions} from '~/platform/services'

const MAX_WAITING = 3
/** What happens at the same moment is said together. */
const GATHERED_MS = 50
/** Two parts of the app may tell the same thing at the same moment. */
const SAME_MOMENT_MS = 500

/** At a usual voice. */
const PAUSE_MS = 800
const LETTER_MS = 60
/** A letter that is a syllable or a word. */
const SYLLABLE_MS = 180
const SYLLABLES = /[\u3040-\u30ff\u3400-\u9fff\uac00-\ud7af]/g
/** Many have set theirs faster. News is not cut short for the others, but talk need not wait for them. */
const TALK_PACE = 0.6
const durationOf = (text: string) =>
  PAUSE_MS + text.length * LETTER_MS + (text.match(SYLLABLES)?.length ?? 0) * (SYLLABLE_MS - LETTER_MS)

type Speak = (texts: readonly string[], isUrgent: boolean) => void

export function createSpeech(speak: Speak) {
  const urgentTexts: string[] = []
  const others: {readonly text: string; readonly isOutdated: () => boolean}[] = []
  let speaking: 'nothing' | 'urgent' | 'other' = 'nothing'
  let timer: ReturnType<typeof setTimeout> | undefined
  let last = {text: '', at: 0}

  function speakNext() {
    while (others[0]?.isOutdated()) others.shift()
    const isUrgent = urgentTexts.length > 0
    const texts = isUrgent ? urgentTexts.splice(0) : others.splice(0, 1).map(({text}) => text)
    if (!texts.length) {
      speaking = 'nothing'
      return
    }
    speaking = isUrgent ? 'urgent' : 'other'
    speak(texts, isUrgent)
    const duration = texts.reduce((sum, text) => sum + durationOf(text), 0)
    timer = setTimeout(speakNext, isUrgent ? duration : duration * TALK_PACE)
  }

  return function announce(text: string, {isUrgent = false, isOutdated = () => false}: AnnounceOptions = {}) {
    const at = Date.now()
    if (text === last.text && at - last.at < SAME_MOMENT_MS) return
    last = {text, at}
    if (isUrgent) {
      urgentTexts.push(text)
      if (speaking === 'urgent') return
      speaking = 'urgent'
      clearTimeout(timer)
      timer = setTimeout(speakNext, GATHERED_MS)
    } else {
      others.push({text, isOutdated})
      if (others.length > MAX_WAITING) others.shift()
      if (speaking === 'nothing') speakNext()
    }
  }
}
