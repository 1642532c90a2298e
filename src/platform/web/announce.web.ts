/** Outside the app's own elements, since a screen reader hears nothing of what a dialog covers. */
const region = document.createElement('div')
region.setAttribute('role', 'log')
region.setAttribute('aria-live', 'polite')
region.style.cssText = 'position:fixed;width:1px;height:1px;overflow:hidden;clip-path:inset(50%)'
document.body.append(region)

/** Two parts of the app may tell the same thing at the same moment. */
const SAME_MOMENT = 500
let last = {text: '', at: 0}

/** Long enough for a slow voice to reach it. */
const STAYS = 20_000

export function announce(text: string) {
  const at = Date.now()
  if (text === last.text && at - last.at < SAME_MOMENT) return
  last = {text, at}
  const line = document.createElement('p')
  line.textContent = text
  region.append(line)
  setTimeout(() => line.remove(), STAYS)
}
