import {createSpeech} from '~/platform/speech'

/** Outside the app's own elements, since a screen reader hears nothing of what a dialog covers. */
function createRegion(politeness: 'polite' | 'assertive') {
  const region = document.createElement('div')
  region.setAttribute('aria-live', politeness)
  region.style.cssText = 'position:fixed;width:1px;height:1px;overflow:hidden;clip-path:inset(50%)'
  document.body.append(region)
  return region
}
const polite = createRegion('polite')
const assertive = createRegion('assertive')

/** Long enough for a slow voice to reach it. */
const STAYS_MS = 20_000

export const announce = createSpeech((texts, isUrgent) => {
  // In one element, or some readers would say only the last.
  const news = document.createElement('div')
  for (const text of texts) {
    const line = document.createElement('p')
    line.textContent = text
    news.append(line)
  }
  ;(isUrgent ? assertive : polite).append(news)
  setTimeout(() => news.remove(), STAYS_MS)
})
