import {Image} from 'react-native'
import type {ImageSource} from '~/platform/services'
import {shipped} from '~assets/out/phones/pictures'

/** The pictures that ship with the app; the table is made by `npm run assets -- --phones`. */
export const pictures = (name: string): ImageSource =>
  shipped[name] === undefined ? {uri: name} : Image.resolveAssetSource(shipped[name])
