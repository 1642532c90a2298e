/** A cosmetic picture: the copy that ships with the app, or a file of the content network in the size that suits. */
import {config} from '~/base/config'
import {ImageResolution} from '~/base/imageResolution'
import {pictureSource} from '~/base/pictures'
import {from, isPlain, type Field} from '~/base/record'
import {
  offlineAvatarItems,
  offlineBackgrounds,
  offlineBodyPaints,
  offlineKey,
  offlineLoadingScreens,
} from '~/inventory/records/offlineImages'
import {isLargeWindow} from '~/platform/checks'
import type {ImageSource} from '~/platform/services'
import type {PictureName} from '~assets/out/pictures'

/** How the server names a picture. */
export interface PictureFile {
  readonly fileName: string
  readonly width: number
  readonly height: number
}
interface Folder {
  readonly at: string
  readonly suffix: () => string
  readonly offline?: ReadonlyMap<string, PictureName>
}

const {cosmeticsCdnUrl, avatarsCdnUrl} = config.api
const {getSuffix, getHighestRes} = ImageResolution
const byWindow = () => (isLargeWindow() ? getHighestRes() : getSuffix())

const folders = {
  avatarItems: {at: `${cosmeticsCdnUrl}/avatarItems`, suffix: getSuffix, offline: offlineAvatarItems},
  avatarItemsSharp: {at: `${cosmeticsCdnUrl}/avatarItems`, suffix: getHighestRes},
  bodyPaints: {at: `${cosmeticsCdnUrl}/bodyPaints`, suffix: byWindow, offline: offlineBodyPaints},
  backgrounds: {at: `${cosmeticsCdnUrl}/backgrounds`, suffix: byWindow, offline: offlineBackgrounds},
  loadingScreens: {at: `${cosmeticsCdnUrl}/loadingScreens`, suffix: byWindow, offline: offlineLoadingScreens},
  roleIcons: {at: `${cosmeticsCdnUrl}/roleIcons`, suffix: byWindow},
  chatOverlays: {at: `${cosmeticsCdnUrl}/chatOverlays`, suffix: byWindow},
  gridOverlays: {at: `${cosmeticsCdnUrl}/gridOverlays`, suffix: byWindow},
  profileIcons: {at: `${cosmeticsCdnUrl}/profileIcons`, suffix: getSuffix},
  profileIconBorders: {at: `${cosmeticsCdnUrl}/profileIconBorders`, suffix: byWindow},
  roses: {at: `${cosmeticsCdnUrl}/roses`, suffix: getSuffix},
  emojis: {at: `${cosmeticsCdnUrl}/emojis/previews`, suffix: getSuffix},
  battlePass: {at: `${cosmeticsCdnUrl}/battlePass`, suffix: getSuffix},
  emojiAnimations: {at: `${cosmeticsCdnUrl}/emojis/animations`, suffix: getSuffix},
  /** Whole figures, drawn by the server. */
  avatars: {at: avatarsCdnUrl, suffix: getSuffix},
  avatarsSharp: {at: avatarsCdnUrl, suffix: getHighestRes},
  /** These come in one size only. */
  icons: {at: `${cosmeticsCdnUrl}/icons`, suffix: () => ''},
} satisfies Record<string, Folder>
export type ImageFolder = keyof typeof folders

/** A file of the content network in the size that suits; an animation has but one. */
export const cosmeticSource = (folder: ImageFolder, fileName: string): ImageSource => {
  const {at, suffix} = folders[folder]
  return {uri: `${at}/${fileName.replace('.png', `${suffix()}.png`)}`}
}

/** A small figure's: what stands on the ground has no shape without one. */
const SIZE_WHEN_MISSING = {width: 100, height: 112}

export class ImageInfo implements PictureFile {
  readonly fileName: string
  readonly width: number
  readonly height: number
  private readonly folder: ImageFolder
  private source: ImageSource | undefined

  constructor({fileName, width, height}: PictureFile, folder: ImageFolder) {
    this.fileName = fileName
    const isSized = width > 0 && height > 0
    this.width = isSized ? width : SIZE_WHEN_MISSING.width
    this.height = isSized ? height : SIZE_WHEN_MISSING.height
    this.folder = folder
  }

  private get shipped() {
    return (folders[this.folder] as Folder).offline?.get(offlineKey(this.fileName))
  }

  /** Made when the picture is first drawn: most pictures of the catalogue never are. */
  get imageSrc(): ImageSource {
    if (this.source) return this.source
    const {shipped} = this
    return (this.source = shipped ? pictureSource(shipped) : cosmeticSource(this.folder, this.fileName))
  }

  toHighResAvatarItemImageInfo() {
    return new ImageInfo(this, 'avatarItemsSharp')
  }
  /** For the player's own figure, which is shown large. */
  toHighResAvatarImageInfo() {
    return new ImageInfo(this, 'avatarsSharp')
  }
  toObject(): PictureFile {
    return {fileName: this.fileName, width: this.width, height: this.height}
  }
}

/** A picture in a record, from the server's description of the file. */
export const picture = (folder: ImageFolder): Field<ImageInfo> => ({
  read: value =>
    value instanceof ImageInfo
      ? value
      : isPlain(value) && typeof value.fileName === 'string' && value.fileName
        ? new ImageInfo(value as unknown as PictureFile, folder)
        : undefined,
  write: (value: ImageInfo) => value.toObject(),
})

/** The picture of a booster, of which the server sends the name only. */
export const boosterIcon = (ending: string): Field<ImageInfo> =>
  from('iconName', {
    ...picture('icons'),
    read: value =>
      typeof value === 'string'
        ? new ImageInfo({fileName: value + ending, width: 60, height: 60}, 'icons')
        : picture('icons').read(value),
  })
