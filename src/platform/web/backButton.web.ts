import type {PlatformServices} from '~/platform/services'

/**
 * The browser's back button is this build's hardware back button: one spare history entry is kept
 * in front of the page, and going back onto it asks the handlers. Nobody wants it: the page is left.
 */
const handlers: (() => boolean)[] = []
let guarded = false, listening = false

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
    handlers.push(handler)
    if (!listening) {
      listening = true
      addEventListener('popstate', pressed)
      addEventListener('pointerdown', () => { if (handlers.length) guard() })
    }
    // Browsers skip entries made before the player has touched the page.
    if (navigator.userActivation?.hasBeenActive) guard()
    return () => {
      const at = handlers.lastIndexOf(handler)
      if (at >= 0) handlers.splice(at, 1)
    }
  },
}
