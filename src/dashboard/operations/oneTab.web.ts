/** The app runs in one tab: two would take the game from each other. The one opened last goes on. */
const KEY = 'open-page'
let listens = false

export function keepToOneTab() {
  try {
    localStorage.setItem(KEY, String(Date.now()))
  } catch {
    return
  }
  if (listens) return
  listens = true
  window.addEventListener('storage', ({key}) => {
    if (key === KEY) location.assign('./alreadyOpenPage.html')
  })
  // The browser's "Back" on that notice brings this page back as it was: then it is the one opened last.
  window.addEventListener('pageshow', ({persisted}) => persisted && keepToOneTab())
}
