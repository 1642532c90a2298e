import '~/ui/page.css'

/** The page itself follows the theme: scroll bars, the browser's own controls, and what shows before a screen is drawn. */
export function paintPage(isDark: boolean, color: string) {
  const {style} = document.documentElement
  style.colorScheme = isDark ? 'dark' : 'light'
  style.backgroundColor = color
  style.setProperty('--focus', isDark ? '#ffd79a' : '#c2661e')
}

/** What shows a sign and no words says its name when the mouse rests on it. */
document.addEventListener('mouseover', ({target}) => {
  const named = target instanceof Element && target.closest<HTMLElement>('[aria-label]')
  if (named && !named.matches('input, textarea')) named.title = /\p{L}/u.test(named.textContent) ? '' : named.getAttribute('aria-label')!
})
