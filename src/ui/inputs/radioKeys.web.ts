/**
 * Radio buttons have one stop for Tab, and the arrow keys go from one to the next. Only Space or Enter chooses, since a
 * choice may take effect at once.
 */
import {FORWARD} from '~/ui/layout/direction'

const steps: Readonly<Record<string, number>> = {ArrowDown: 1, ArrowUp: -1, ArrowRight: FORWARD, ArrowLeft: -FORWARD}

function radiosBeside(radio: HTMLElement) {
  const group = radio.closest('[role=radiogroup]') ?? radio.parentElement!
  return [...group.querySelectorAll<HTMLElement>('[role=radio]:not([aria-disabled=true], :disabled)')]
}

let isTabbing = false
/** Until the browser has found the next stop. */
function skipOthers(radio: HTMLElement) {
  const others = radiosBeside(radio).filter(other => other !== radio && other.tabIndex === 0)
  for (const other of others) other.tabIndex = -1
  setTimeout(() => {
    for (const other of others) other.tabIndex = 0
  })
}

function pressed(event: KeyboardEvent) {
  const radio = document.activeElement?.closest<HTMLElement>('[role=radio]')
  if (event.key === 'Tab') {
    isTabbing = true
    setTimeout(() => (isTabbing = false))
    if (radio) skipOthers(radio)
    return
  }
  const step = steps[event.key]
  if (!radio || !step) return
  const radios = radiosBeside(radio)
  if (radios.length < 2) return
  event.preventDefault()
  radios.at((radios.indexOf(radio) + step) % radios.length)!.focus()
}
/** Tab leads to the one that is chosen. */
function moved({target, relatedTarget}: FocusEvent) {
  const radio = target as HTMLElement
  if (!isTabbing || !radio.matches('[role=radio]')) return
  const radios = radiosBeside(radio)
  if (!radios.includes(relatedTarget as HTMLElement))
    radios.find(other => other.getAttribute('aria-checked') === 'true')?.focus()
}

// Before those who hold the focus inside a dialog.
document.addEventListener('keydown', pressed, {capture: true})
document.addEventListener('focusin', moved)
