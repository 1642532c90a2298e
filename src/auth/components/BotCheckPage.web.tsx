import {useEffect, useRef} from 'react'
import type {BotCheck} from '~/auth/operations/botCheckWidget'
import {strings} from '~/base/texts/strings'

/** The page of a bot check in a frame; only what this very frame says counts. */
export function BotCheckPage({check}: {check: BotCheck}) {
  const frame = useRef<HTMLIFrameElement>(null)
  useEffect(() => {
    const {origin} = new URL(check.address)
    const receive = (event: MessageEvent) => {
      if (event.origin !== origin || event.source !== frame.current?.contentWindow) return
      try {
        check.finish(JSON.parse(event.data))
      } catch {
        /* not meant for us */
      }
    }
    addEventListener('message', receive)
    return () => removeEventListener('message', receive)
  }, [check])
  return (
    <iframe
      ref={frame}
      src={check.address}
      title={strings.bot_check_title}
      style={{border: 0, width: '100%', height: '100%', colorScheme: 'normal'}}
    />
  )
}
