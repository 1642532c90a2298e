/** So that whoever hears the page learns where they are, and goes on where they left it. */
import {strings, type TextKey} from '~/base/texts/strings'
import {focusWithoutRing, isRendered} from '~/ui/dialog/lostFocus.web'

const APP = 'Brindlemoor'
/** Screens without a heading that names them. */
const names: {readonly [screen: string]: TextKey | undefined} = {
  SCREEN_GDPR: 'page_welcome',
  SCREEN_LOGIN_CHOOSER: 'common_login',
  SCREEN_LOBBY: 'page_game',
  SCREEN_GAME: 'page_game',
  SCREEN_HOME: 'page_home',
  SCREEN_PLAY: 'common_play',
  SCREEN_INVENTORY: 'common_inventory',
  SCREEN_CLANS: 'common_clan',
  SCREEN_ROLE_CARDS_HUB: 'common_role_cards',
}
const focused = new WeakMap<HTMLElement, HTMLElement>()

/** A field that takes the focus by itself keeps it, and so does a dialog. */
const isFree = ({activeElement: element}: Document) => !element || element === document.body || !isRendered(element)

/** For a screen that comes to the front. Its content may come later. Returns what to do when it is covered. */
export function enterPage(page: HTMLElement, screen: string) {
  const arrive = () => {
    const key = names[screen]
    const heading = key ? undefined : page.querySelector<HTMLElement>('h1, [role=heading]')
    if (!key && !heading) return false
    const name = key ? strings[key] : heading!.textContent
    document.title = `${name} · ${APP}`
    // Firefox before 119 lacks `ariaLabel`.
    if (key) page.setAttribute('aria-label', name)
    const last = focused.get(page)
    if (!isFree(document)) return true
    if (last?.isConnected) last.focus({preventScroll: true})
    if (isFree(document)) focusWithoutRing(heading ?? page)
    return true
  }
  const remember = ({target}: FocusEvent) => focused.set(page, target as HTMLElement)
  const content = new MutationObserver(() => {
    if (arrive()) content.disconnect()
  })
  document.title = APP
  if (!arrive()) content.observe(page, {childList: true, subtree: true})
  page.addEventListener('focusin', remember)
  return () => {
    content.disconnect()
    page.removeEventListener('focusin', remember)
  }
}
