import {useState, type SyntheticEvent} from 'react'
import type {StyleProp} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {element} from '~/ui/element.web'
import {RETRY_PAUSES_MS} from '~/ui/retryPauses'
import type {PictureProps} from '~/ui/sharedProps'

type LoadEvent = SyntheticEvent<HTMLImageElement>

const FIT = {contain: 'contain', cover: 'cover', stretch: 'fill', center: 'none'} as const

/** How often each picture has been lost since it was last shown. */
const losses = new WeakMap<HTMLImageElement, number>()

/** In place of the browser's broken frame there is nothing, and the picture is requested again. Its name remains. */
function retry(image: HTMLImageElement) {
  const {src} = image
  const count = losses.get(image) ?? 0
  losses.set(image, count + 1)
  image.style.clipPath = 'inset(50%)'
  const pause = RETRY_PAUSES_MS[count]
  if (pause === undefined) return
  setTimeout(() => {
    if (image.isConnected && image.src === src) image.src = src
  }, pause)
}
/** True when it had been lost. */
function show(image: HTMLImageElement) {
  image.style.clipPath = ''
  return losses.delete(image)
}

interface MaskProps {
  readonly uri: string
  readonly style: StyleProp<object>
  readonly [prop: string]: unknown
}
/** Browsers don't tell of a mask that was lost, so an unseen image of the same file does. Once that has come, the mask is drawn anew. */
function Mask({uri, ...props}: MaskProps) {
  const [found, setFound] = useState(0)
  return element('div', {
    ...props,
    key: found,
    children: element('img', {
      src: uri,
      alt: '',
      // As masks are fetched.
      crossOrigin: 'anonymous',
      onLoad: ({currentTarget}: LoadEvent) => show(currentTarget) && setFound(found + 1),
      onError: ({currentTarget}: LoadEvent) => retry(currentTarget),
      style: {display: 'none'},
    }),
  })
}

/** One plain image: the browser fetches, keeps and decodes it beside the app's own work. */
export function Picture({
  name,
  source,
  size,
  style,
  resizeMode = 'contain',
  tint,
  alt,
  lazy,
  onLoad,
  onError,
  testID,
}: PictureProps) {
  const uri = name ? pictureSource(name).uri : source?.uri
  if (!uri) return null
  const square = size !== undefined && {width: size, height: size}
  if (tint !== undefined) {
    const mask = `url("${encodeURI(decodeURI(uri))}") center / ${resizeMode === 'stretch' ? '100% 100%' : resizeMode} no-repeat`
    return (
      <Mask
        uri={uri}
        role={alt ? 'img' : undefined}
        aria-label={alt}
        aria-hidden={!alt}
        testID={testID}
        style={[square, style, {backgroundColor: tint, mask}]}
      />
    )
  }
  return element('img', {
    src: uri,
    alt: alt ?? '',
    testID,
    onLoad: (event: LoadEvent) => {
      show(event.currentTarget)
      onLoad?.()
    },
    onError: (event: LoadEvent) => {
      retry(event.currentTarget)
      onError?.()
    },
    draggable: false,
    decoding: 'async',
    loading: lazy ? 'lazy' : undefined,
    style: [{objectFit: FIT[resizeMode], userSelect: 'none', flexShrink: 0}, square, style],
  })
}
