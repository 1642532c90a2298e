import {pictureSource} from '~/base/pictures'
import {element} from '~/ui/element.web'
import type {PictureProps} from '~/ui/sharedProps'

const FIT = {contain: 'contain', cover: 'cover', stretch: 'fill', center: 'none'} as const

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
    return element('div', {
      role: alt ? 'img' : undefined,
      'aria-label': alt,
      'aria-hidden': !alt,
      testID,
      style: [square, style, {backgroundColor: tint, mask}],
    })
  }
  return element('img', {
    src: uri,
    alt: alt ?? '',
    testID,
    onLoad,
    onError,
    draggable: false,
    decoding: 'async',
    loading: lazy ? 'lazy' : undefined,
    style: [{objectFit: FIT[resizeMode], userSelect: 'none', flexShrink: 0}, square, style],
  })
}
