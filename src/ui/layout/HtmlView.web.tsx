import {useEffect, useEffectEvent, useRef} from 'react'
import {useHtmlPage, type HtmlViewProps} from '~/ui/layout/htmlPage'

/** Without `allow-same-origin` the frame has no access to the app's page or storage. */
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
      ref={frame}
      sandbox="allow-scripts"
      referrerPolicy="no-referrer"
      srcDoc={page}
      title={props.accessibilityLabel}
      style={{border: 0, borderRadius: 14, width: '100%', height, flexShrink: 0}}
    />
  )
}
