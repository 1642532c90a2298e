import '~/ui/page.css'

/** The page itself follows the theme: scroll bars, the browser's own controls, and what shows before a screen is drawn. */
export function paintPage(isDark: boolean, color: string) {
  const {style} = document.documentElement
  style.colorScheme = isDark ? 'dark' : 'light'
  style.backgroundColor = color
  style.setProperty('--focus', isDark ? '#ffd79a' : '#c2661e')
}
