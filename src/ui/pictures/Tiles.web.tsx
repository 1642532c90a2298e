import type {ImageSource} from '~/platform/services'
import {element} from '~/ui/element.web'

/** The tile is decoded once, at the size it is drawn in. */
export const Tiles = ({source, opacity}: {source: ImageSource; opacity: number}) =>
  element('div', {
    'aria-hidden': true,
    style: {
      position: 'absolute',
      width: '150%',
      height: '150%',
      backgroundColor: 'white',
      mask: `url("${source.uri}") 0 0 / 240px repeat`,
      opacity,
    },
  })
