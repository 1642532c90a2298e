import type {Operation} from '~/base/store'
import {showHintModal} from '~/game/operations/hints'
import {PlatformServices} from '~/platform/current'
import type {PictureName} from '~assets/out/pictures'

/** The `press` of a button whose ability is used elsewhere, or works by itself. */
export const explain = (title: string, msg: string, image: PictureName): Operation =>
  showHintModal(title, msg, PlatformServices.createImageSource(image, 'png'))
