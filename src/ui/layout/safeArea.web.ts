import {useSyncExternalStore} from 'react'
import {device} from '~/platform/current'

const SIDES = ['top', 'right', 'bottom', 'left'] as const
type Insets = Record<(typeof SIDES)[number], number>
let insets: Insets = {top: 0, right: 0, bottom: 0, left: 0}
let probe: HTMLElement | undefined

/** Browsers tell the covered sides to style sheets only, so an empty element is measured. */
function measure() {
  if (!probe) {
    probe = document.body.appendChild(document.createElement('div'))
    probe.style.cssText = `position:fixed;visibility:hidden;${SIDES.map(side => `padding-${side}:env(safe-area-inset-${side})`).join(';')}`
  }
  const style = getComputedStyle(probe)
  const measured = Object.fromEntries(
    SIDES.map(side => [side, parseFloat(style.getPropertyValue(`padding-${side}`)) || 0]),
  ) as Insets
  if (SIDES.some(side => measured[side] !== insets[side])) insets = measured
  return insets
}
/** Safari tells of a turned phone before it has moved the covered sides. */
const SETTLES_IN_MS = 500
const listen = (changed: () => void) => {
  let shownInsets = insets
  const update = () => {
    if (measure() === shownInsets) return
    shownInsets = insets
    changed()
  }
  return device.onWindowResize(() => {
    update()
    setTimeout(update, SETTLES_IN_MS)
  })
}
export const useInsets = () => useSyncExternalStore(listen, () => (probe ? insets : measure()))
