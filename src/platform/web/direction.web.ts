/**
 * Right-to-left layout in the browser, by the phones' rules: the direction is fixed when the app starts, and in a
 * mirrored layout `left` and `right` in a style sheet mean start and end. The web toolkit does neither by itself.
 */
// @ts-ignore: the package ships no types
import {StyleSheet as PlainStyleSheet} from 'react-native-web'

const KEY = 'layout-direction'

/** Not in the app's storage, which answers too late: style sheets are created while the modules load. */
function storedDirection() {
  try {
    return localStorage.getItem(KEY)
  } catch {
    return null
  }
}

// Until the player chooses a language, the app speaks the browser's.
const stored = storedDirection()
const isRTL = stored ? stored === 'rtl' : /^(ar|he)\b/i.test(navigator.language)

export const I18nManager = {
  isRTL,
  getConstants: () => ({isRTL}),
  allowRTL() {},
  /** Takes effect at the next start. */
  forceRTL(isForced: boolean) {
    try {
      localStorage.setItem(KEY, isForced ? 'rtl' : 'ltr')
    } catch {
      // A browser that stores nothing forgets the language as well.
    }
  },
}

const toStartAndEnd = (name: string) =>
  name
    .replace('left', 'start')
    .replace('Left', 'Start')
    .replace(/^right/, 'end')
    .replace('Right', 'End')

function mirrorable(style: object) {
  const entries = Object.entries(style).map(([name, value]) =>
    name === 'textAlign' && value ? [name, toStartAndEnd(value)] : [toStartAndEnd(name), value],
  )
  return Object.fromEntries(entries)
}

const createMirrorable = (styles: Record<string, object | undefined>) =>
  PlainStyleSheet.create(
    Object.fromEntries(Object.entries(styles).map(([name, style]) => [name, style && mirrorable(style)])),
  )

export const StyleSheet = isRTL ? {...PlainStyleSheet, create: createMirrorable} : PlainStyleSheet
