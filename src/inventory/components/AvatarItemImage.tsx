import {useEffect, useState} from 'react'
import type {ImageStyle, StyleProp} from 'react-native'
import type {ImageInfo} from '~/core/records/imageInfo'
import {FilterImage, type ImageFilterSettings} from '~/ui/pictures/images'
import {Picture} from '~/ui/pictures/Picture'
import type {PictureProps} from '~/ui/sharedProps'

const RELOADS = 5

interface AvatarItemImageProps {
  /** From the cosmetics network, or a file on the device. */
  imageInfo: ImageInfo | {readonly fileUri: string}
  style?: StyleProp<ImageStyle>
  resizeMode?: PictureProps['resizeMode']
  tintColor?: string | undefined
  aspectRatio?: number
  imageFilterForPlayer?: ImageFilterSettings | undefined
  /** After every attempt: whether the picture is there. */
  onLoadEnd?: ((loaded: boolean) => void) | undefined
  alt?: string
}
/** A cosmetic picture. One that fails is asked for again, a few times and ever later. */
export function AvatarItemImage({
  imageInfo,
  style,
  resizeMode,
  tintColor,
  aspectRatio,
  imageFilterForPlayer,
  onLoadEnd,
  alt,
}: AvatarItemImageProps) {
  const [errorRetryCount, setErrorRetryCount] = useState(0)
  const [failed, setFailed] = useState('')
  const isLocal = 'fileUri' in imageInfo
  const attempt = `${isLocal ? imageInfo.fileUri : imageInfo.fileName} ${errorRetryCount}`
  useEffect(() => {
    if (failed !== attempt || errorRetryCount >= RELOADS) return
    const timer = setTimeout(
      () => setErrorRetryCount(errorRetryCount + 1),
      Math.min((errorRetryCount + 1) ** 2 * 1000, 5000),
    )
    return () => clearTimeout(timer)
  }, [failed, attempt, errorRetryCount])

  return (
    <FilterImage
      filterSettings={imageFilterForPlayer}
      style={[style, aspectRatio !== undefined && {aspectRatio}, failed === attempt && unseen]}
    >
      <Picture
        key={attempt}
        source={isLocal ? {uri: imageInfo.fileUri} : imageInfo.imageSrc}
        resizeMode={resizeMode}
        tint={tintColor}
        alt={alt}
        style={all}
        onLoad={() => onLoadEnd?.(true)}
        onError={() => {
          setFailed(attempt)
          onLoadEnd?.(false)
        }}
      />
    </FilterImage>
  )
}
const all = {width: '100%', height: '100%'} as const
/** Browsers draw a sign for what they could not get. */
const unseen = {opacity: 0}
