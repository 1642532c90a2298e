import type {PlatformServices} from '~/platform/services'

/**
 * The browser's back button is this build's hardware back button: one spare history entry is kept
 * in front of the page, and going back onto it asks the handlers. Nobody wants it: the page is left.
 */
const handlers: (() => boolean)[] = []
let guarded = false

function guard() {
  if (guarded) return
  guarded = true
  history.pushState({brindlemoor: true}, '')
}
function pressed() {
  guarded = false
  if (handlers.toReversed().some(handler => handler())) guard()
  else history.back()
}

export const backButton: PlatformServices['backButton'] = {
  addListener(handler) {
    if (!handlers.length) {
      addEventListener('popstate', pressed)
      // Browsers ignore entries made before the player has touched the page.
      addEventListener('pointerdown', guard, {once: true})
    }
    handlers.push(handler)
    return () => {
      const at = handlers.lastIndexOf(handler)
      if (at >= 0) handlers.splice(at, 1)
      if (!handlers.length) { removeEventListener('popstate', pressed); removeEventListener('pointerdown', guard) }
    }
  },
}
