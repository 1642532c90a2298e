import type {PlatformServices} from '~/platform/services'

/**
 * The browser's back button is this build's hardware back button: spare history entries are kept in front of the page,
 * and going back onto one of them asks the handlers. Nobody wants it: the page is left.
 * There are several, because browsers skip entries made while the player does not touch the page.
 */
const SPARE = 3
const handlers: (() => boolean)[] = []
const position = () => Number((history.state as {brindlemoor?: number} | null)?.brindlemoor ?? 0)
let was = position()
let listening = false

function guard() {
  for (let next = position() + 1; next <= SPARE; next++) history.pushState({brindlemoor: next}, '')
  was = position()
}
function moved() {
  const current = position()
  const isForward = current > was
  was = current
  if (isForward) return
  if (!handlers.toReversed().some(handler => handler())) history.go(-current - 1)
  else if (!current) guard()
}

export const backButton: PlatformServices['backButton'] = {
  addListener(handler) {
    handlers.push(handler)
    if (!listening) {
      listening = true
      addEventListener('popstate', moved)
      for (const touch of ['pointerdown', 'keydown'])
        addEventListener(
          touch,
          () => {
            if (handlers.length) guard()
          },
          {capture: true, passive: true},
        )
    }
    return () => {
      const at = handlers.lastIndexOf(handler)
      if (at >= 0) handlers.splice(at, 1)
    }
  },
}
