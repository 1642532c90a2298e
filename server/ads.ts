/** Stands in for an advertising network: a script for pages, and the same notice as a page for the phones' web view. */
import type {World, WorldRoute} from './world.ts'

/**
 * Picture, title and text of each notice. The first becomes part of a file name, so `bread` needs
 * a picture `emoji_bread.png`. They are shown in this order, and after the last comes the first
 * again.
 */
const notices = [
  ['bread', 'Hob’s Bakery', 'Fresh loaves at dawn, for everybody who has lived to see it.'],
  ['locked', 'Fenwick & Daughters', 'Locks, bolts and shutters. No customer has ever come back to complain.'],
  ['candle', 'The Lantern Inn', 'Warm beds and thick doors. Closed on the night of the full moon.'],
]

/**
 * The text of a script that runs in the page and sets up `pageAds`. Only `fast`, the notices and
 * whatever else stands in `${…}` is filled in here; the rest runs in the browser. `home` is read
 * at once because `document.currentScript` is null by the time a callback runs. With 6 seconds the
 * countdown shows 6 to 1, and the sixth tick ends it as `viewed`; Skip or the dialog's `cancel`
 * ends it as `dismissed`. Either way the timer stops before `onEnd` is told.
 */
const script = ({fast}: World) => `(() => {
  const SECONDS = ${fast ? 1 : 6}
  const notices = ${JSON.stringify(notices)}
  const home = document.currentScript.src
  let shownCount = 0

  const element = (tag, css, text = '') => {
    const node = document.createElement(tag)
    node.style.cssText = css
    node.textContent = text
    return node
  }
  const button = (text, onclick) =>
    Object.assign(element('button', 'margin:6px;padding:12px 28px;border:0;border-radius:14px;background:#f4b25b;color:#3a2106;font:inherit;font-weight:800;cursor:pointer', text), {onclick})

  function cover([picture, title, text], ...controls) {
    const dialog = element('dialog', 'width:100vw;height:100vh;max-width:none;max-height:none;margin:0;padding:20px;box-sizing:border-box;border:0;display:grid;place-items:center;background:#141737;font:16px/1.4 Nunito,system-ui,sans-serif')
    const card = element('div', 'max-width:360px;padding:24px;border:6px solid #8a5a36;border-radius:20px;background:#fff6e0;color:#3a2a1c;text-align:center')
    card.append(
      element('div', 'font-size:12px;font-weight:800;text-transform:uppercase', 'A stand-in: this is no real advertisement'),
      Object.assign(element('img', 'width:96px;height:96px;margin:12px'), {alt: '', src: new URL('../cosmetics/emojis/previews/emoji_' + picture + '.png', home)}),
      element('h1', 'margin:0;font-size:26px', title),
      element('p', '', text),
      ...controls,
    )
    dialog.setAttribute('aria-label', 'Village notice')
    dialog.addEventListener('keydown', event => event.stopPropagation())
    dialog.append(card)
    document.body.append(dialog)
    dialog.showModal()
    return dialog
  }

  function showNotice(onEnd) {
    let left = SECONDS
    const countdown = element('p', 'font-weight:800', 'Ends in ' + left)
    const end = status => {
      clearInterval(timer)
      dialog.remove()
      onEnd(status)
    }
    const timer = setInterval(() => (--left > 0 ? (countdown.textContent = 'Ends in ' + left) : end('viewed')), 1000)
    const dialog = cover(notices[shownCount++ % notices.length], countdown, button('Skip', () => end('dismissed')))
    dialog.addEventListener('cancel', () => end('dismissed'))
  }

  globalThis.pageAds = {
    showNotice,
    askForConsent: onChoice =>
      cover(['scroll', 'May we show you notices?', 'Nothing about you is passed on.'], button('Allow', () => onChoice('allowed')), button('Refuse', () => onChoice('denied'))),
    requestBreak: ({onReady, onViewed, onDismissed, onClosed, onDone}) =>
      onReady(() =>
        showNotice(status => {
          if (status === 'viewed') onViewed()
          else onDismissed()
          onClosed()
          onDone(status)
        }),
      ),
  }
})()`

/**
 * Only the kind `consent` asks for consent; any other, or none, shows a notice. The kind is
 * compared and never written into the page. `begun` is posted as soon as the dialog is open, so it
 * comes before the outcome. `ReactNativeWebView` exists only within the app's web view.
 */
const page = (kind: string | undefined) => `<!doctype html><html lang="en"><meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1"><title>Village notice</title>
<body><script src="/ads/script.js"></script>
<script>
  pageAds.${kind === 'consent' ? 'askForConsent' : 'showNotice'}(outcome => ReactNativeWebView.postMessage(outcome))
  ReactNativeWebView.postMessage('begun')
</script>`

/**
 * The script's path is also written in the page above and in the build's content security policy,
 * so they must change together. Pictures are found relative to it: from `/ads/script.js`,
 * `../cosmetics` is `/cosmetics`.
 */
export const adRoutes: readonly WorldRoute[] = [
  {
    method: 'GET',
    path: '/ads/script.js',
    // The body goes in `html` although it is a script, so the header must name its real type.
    handle: ({world}) => ({html: script(world), headers: {'Content-Type': 'text/javascript; charset=utf-8'}}),
  },
  {method: 'GET', path: '/ads/page/{kind}', handle: ({params}) => ({html: page(params.kind)})},
]
