import '~/ui/layout/page.css'
import {I18nManager} from 'react-native'
import {languageTag} from '~/base/texts/plural'
import {LanguageUtils} from '~/base/texts/strings'

/** Screen readers choose their voice by it, and browsers their hyphens. */
function declareLanguage() {
  document.documentElement.lang = languageTag(LanguageUtils.getLanguage())
}
declareLanguage()
LanguageUtils.onChange(declareLanguage)
document.documentElement.dir = I18nManager.isRTL ? 'rtl' : 'ltr'

/** The page itself follows the theme: scroll bars, the browser's own controls, and what shows before a screen is drawn. */
export function paintPage(isDark: boolean, color: string) {
  const {style} = document.documentElement
  style.colorScheme = isDark ? 'dark' : 'light'
  style.backgroundColor = color
  style.setProperty('--focus', isDark ? '#ffd79a' : '#c2661e')
}

/** A sign without words says its name to whoever points at it or comes to it with the keyboard. */
const tip = document.createElement('div')
tip.className = 'tip'
tip.ariaHidden = 'true'
/** Larger ones are pictures, which speak for themselves. */
const LARGEST_SIGN = 100

/** Focus that the app moves itself, as into a drawer that opens, asks for no name. */
let isMovingByKey = false
const declareTouch = (isTouch: boolean) => document.documentElement.toggleAttribute('data-touched', isTouch)
function keyPressed({key}: KeyboardEvent) {
  isMovingByKey = /^(Tab|Arrow)/.test(key)
  // Keyboards on the screen have neither.
  if (isMovingByKey) declareTouch(false)
}
document.addEventListener('keydown', keyPressed, {capture: true})
for (const type of ['keyup', 'pointerdown']) document.addEventListener(type, () => (isMovingByKey = false))
document.addEventListener('pointerdown', ({pointerType}) => declareTouch(pointerType === 'touch'), {capture: true})

function tell({target, type}: Event) {
  const sign = target instanceof Element && target.closest('[aria-label]:not(input, textarea)')
  const place = sign && sign.getBoundingClientRect()
  const isMeant =
    place &&
    place.width <= LARGEST_SIGN &&
    !/\p{L}{2}/u.test(sign.textContent) &&
    (type === 'mouseover' || isMovingByKey)
  if (!isMeant) return tip.remove()
  tip.dataset.words = sign.getAttribute('aria-label')!
  document.body.append(tip)
  const {offsetWidth: width, offsetHeight: height} = tip
  const above = place.top - height - 8
  tip.style.left = `${Math.max(8, Math.min(place.left + (place.width - width) / 2, innerWidth - width - 8))}px`
  tip.style.top = `${above < 0 ? place.bottom + 8 : above}px`
}
for (const type of ['mouseover', 'focusin']) document.addEventListener(type, tell)
for (const type of ['pointerdown', 'keydown', 'wheel', 'focusout'])
  document.addEventListener(type, () => tip.remove(), {passive: true})
