import regularUrl from '@fontsource/nunito/files/nunito-latin-600-normal.woff2?url'
import boldUrl from '@fontsource/nunito/files/nunito-latin-800-normal.woff2?url'
import {useEffect, useEffectEvent, useRef} from 'react'
import {succeeds} from '~/base/answers'
import frameUrl from '~/ui/layout/htmlFrame.html?url&no-inline'
import {useHtmlPage, type HtmlViewProps} from '~/ui/layout/htmlPage'

/** The frame may fetch nothing, so it is handed the app's font. If that fails it keeps the system's. */
function sendFonts(target: Window) {
  for (const [weight, url] of Object.entries({600: regularUrl, 800: boldUrl}))
    void succeeds(async () => {
      const response = await fetch(url)
      if (response.ok) target.postMessage({weight, font: await response.arrayBuffer()}, '*')
    })
}

/**
 * Without `allow-same-origin` the frame has no access to the app's page or storage. It loads a file of its own and is
 * sent the page: with `srcdoc` it would inherit the app's content security policy, which blocks inline scripts.
 */
export function HtmlView(props: HtmlViewProps) {
  const {page, height, receive} = useHtmlPage(props)
  const frame = useRef<HTMLIFrameElement>(null)
  const windowWithFonts = useRef<Window>(null)
  const onMessage = useEffectEvent((event: MessageEvent) => {
    const target = frame.current?.contentWindow
    if (!target || event.source !== target) return
    // A page's first message shows that it is listening.
    if (windowWithFonts.current !== target) sendFonts(target)
    windowWithFonts.current = target
    receive(event.data)
  })
  useEffect(() => {
    const listener = (event: MessageEvent) => onMessage(event)
    addEventListener('message', listener)
    return () => removeEventListener('message', listener)
  }, [])
  return (
    <iframe
      key={page}
      ref={frame}
      sandbox="allow-scripts"
      referrerPolicy="no-referrer"
      src={frameUrl}
      onLoad={() => frame.current?.contentWindow?.postMessage(page, '*')}
      title={props.accessibilityLabel}
      style={{border: 0, borderRadius: 14, width: '100%', height, flexShrink: 0}}
    />
  )
}
