import {createRoot} from 'react-dom/client'
import {timeout} from '~/base/loads'
import {HtmlView} from '~/ui/layout/HtmlView'

const FRAGMENT = `<div style="height: 200px"></div><script>parent.postMessage({origin: self.origin}, '*')</script>`
const PATIENCE_MS = 20_000

/** Renders an `HtmlView` under the build's content security policy, which the development server does not have. */
export async function probeHtmlView() {
  const container = document.body.appendChild(document.createElement('div'))
  // A frame outside the window is not laid out.
  container.style.cssText = 'position: fixed; inset: 0'
  const root = createRoot(container)
  const messages: unknown[] = []
  root.render(<HtmlView html={FRAGMENT} accessibilityLabel="Probe" onMessage={message => messages.push(message)} />)
  const hasGrown = () => (container.querySelector('iframe')?.offsetHeight ?? 0) > 200
  const deadline = performance.now() + PATIENCE_MS
  while (!(hasGrown() && messages.length) && performance.now() < deadline) await timeout(50)
  const result = {hasGrown: hasGrown(), messages}
  root.unmount()
  container.remove()
  return result
}
