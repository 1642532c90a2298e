import {PlatformServices} from '~/platform/current'
import type {ImageSource} from '~/platform/services'
import type {PictureName} from '~assets/out/pictures'

/** A picture that ships with the app, for whatever takes a source; `<Picture>` takes the name itself. */
export const pictureSource = (name: PictureName): ImageSource => PlatformServices.pictureSource(name)

/** For names that are known only at run time. Without such a picture nothing is drawn. */
export const pictureSourceNamed = (name: string): ImageSource => PlatformServices.pictureSource(name)
