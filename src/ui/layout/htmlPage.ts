/** What both forms of `HtmlView` share: the page around the fragment, and what it may tell the app. */
import {useState} from 'react'
import {isPlain, type PlainObject} from '~/base/record'
import {useTheme} from '~/ui/theme'

export interface HtmlViewProps {
  /** A fragment from the server. It is never trusted. */
  html: string
  accessibilityLabel: string
  /** Lets the fragment's own scripts run, and receives the objects they post. Check every field. */
  onMessage?: (message: PlainObject) => void
}

const PAGE_SCRIPT = `
  const post = message => window.ReactNativeWebView ? ReactNativeWebView.postMessage(JSON.stringify(message)) : parent.postMessage(message, '*')
  new ResizeObserver(() => post({pageHeight: document.documentElement.offsetHeight})).observe(document.documentElement)
  addEventListener('message', ({source, data}) => source === parent && data.font && document.fonts.add(new FontFace('Nunito', data.font, {weight: data.weight})))
  addEventListener('click', event => event.target.closest('a') && event.preventDefault(), true)`

function parse(data: unknown): unknown {
  try {
    return typeof data === 'string' ? JSON.parse(data) : data
  } catch {
    return undefined
  }
}

/** The view is as tall as its content; beyond this it scrolls. */
const MAX_HEIGHT = 480

export function useHtmlPage({html, onMessage}: HtmlViewProps) {
  const {look} = useTheme()
  const [nonce] = useState(() => Math.random().toString(36).slice(2))
  const [height, setHeight] = useState(40)
  const scripts = onMessage ? `'unsafe-inline'` : `'nonce-${nonce}'`
  const policy = `default-src 'none'; base-uri 'none'; form-action 'none'; img-src data:; style-src 'unsafe-inline'; script-src ${scripts}`
  // Such a tag could lead the frame to another page, even where no scripts run.
  const fragment = html.replace(/<meta/gi, '<x-meta')
  const page = `<!doctype html><meta charset="utf-8"><meta http-equiv="Content-Security-Policy" content="${policy}">
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>body { margin: 0; padding: 12px; background: ${look.well}; color: ${look.text}; font: 14px/1.5 Nunito, ui-rounded, system-ui, sans-serif; overflow-wrap: anywhere } p { margin: 0 0 4px } a { color: inherit }</style>
<script nonce="${nonce}">{${PAGE_SCRIPT}}</script><body>${fragment}`

  const receive = (data: unknown) => {
    const message = parse(data)
    if (!isPlain(message)) return
    if (typeof message.pageHeight === 'number') setHeight(message.pageHeight)
    else onMessage?.(message)
  }
  return {page, height: Math.min(height, MAX_HEIGHT), receive}
}
