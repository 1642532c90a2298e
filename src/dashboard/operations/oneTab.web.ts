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
}
