import {useEffect, useEffectEvent, useRef} from 'react'
import frameUrl from '~/ui/layout/htmlFrame.html?url&no-inline'
import {useHtmlPage, type HtmlViewProps} from '~/ui/layout/htmlPage'

/**
 * Without `allow-same-origin` the frame has no access to the app's page or storage. It loads a file of its own and is
 * sent the page: with `srcdoc` it would inherit the app's content security policy, which blocks inline scripts.
 */
export function HtmlView(props: HtmlViewProps) {
  const {page, height, receive} = useHtmlPage(props)
  const frame = useRef<HTMLIFrameElement>(null)
  const onMessage = useEffectEvent((event: MessageEvent) => {
    if (event.source === frame.current?.contentWindow) receive(event.data)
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
