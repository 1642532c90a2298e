import {useEffect, useState, useSyncExternalStore, type RefObject} from 'react'
import type {View} from 'react-native'

const viewport = () => window.visualViewport
const ROOM_IS_MADE_AFTER_MS = 100
/** Safari moves the page up to the focused field. Once the page itself has made room, that would only hide its upper end. */
function moveBack() {
  const {offsetTop = 0, height = innerHeight, scale = 1} = viewport() ?? {}
  const field = document.activeElement?.getBoundingClientRect()
  const isCovered = !!field && field.bottom > height
  if (offsetTop > 0 && scale === 1 && !isCovered) scrollTo(0, 0)
}
const moveBackLater = () => setTimeout(moveBack, ROOM_IS_MADE_AFTER_MS)
function listen(changed: () => void) {
  const resized = () => {
    changed()
    moveBackLater()
  }
  viewport()?.addEventListener('resize', resized)
  viewport()?.addEventListener('scroll', moveBackLater)
  return () => {
    viewport()?.removeEventListener('resize', resized)
    viewport()?.removeEventListener('scroll', moveBackLater)
  }
}
const keyboardSpace = () =>
  Math.max(0, Math.round(innerHeight - (viewport()?.height ?? innerHeight) * (viewport()?.scale ?? 1)))

/** How much of the page's lower end the keyboard covers: browsers lay it over the page. */
export const useKeyboardSpace = () => useSyncExternalStore(listen, keyboardSpace)

/** How much of the view's lower end the keyboard covers. */
export function useCoveredHeight(view: RefObject<View | null>) {
  const [covered, setCovered] = useState(0)
  useEffect(() => {
    const measure = () => {
      const space = keyboardSpace()
      const node = view.current as unknown as HTMLElement | null
      setCovered(space && node ? Math.max(0, Math.round(node.getBoundingClientRect().bottom - innerHeight + space)) : 0)
    }
    // The keyboard may be open already.
    const timer = setTimeout(measure)
    const stop = listen(measure)
    return () => {
      clearTimeout(timer)
      stop()
    }
  }, [view])
  useEffect(() => {
    const field = document.activeElement
    if (covered && (view.current as unknown as HTMLElement).contains(field)) field?.scrollIntoView({block: 'nearest'})
  }, [covered, view])
  return covered
}
