import {useEffect, useState} from 'react'
import type {ImageStyle, StyleProp} from 'react-native'
import type {ImageInfo} from '~/core/records/imageInfo'
import {Picture} from '~/ui/pictures/Picture'

const RELOADS = 5

interface AvatarItemImageProps {
  imageInfo: ImageInfo
  style?: StyleProp<ImageStyle>
  /** After every attempt: whether the picture is there. */
  onLoadEnd?: ((loaded: boolean) => void) | undefined
}
/** A cosmetic picture. One that fails is asked for again, a few times and ever later. */
export function AvatarItemImage({imageInfo, style, onLoadEnd}: AvatarItemImageProps) {
  const [errorRetryCount, setErrorRetryCount] = useState(0)
  const [failed, setFailed] = useState('')
  const attempt = `${imageInfo.fileName} ${errorRetryCount}`
  useEffect(() => {
    if (failed !== attempt || errorRetryCount >= RELOADS) return
    const timer = setTimeout(
      () => setErrorRetryCount(errorRetryCount + 1),
      Math.min((errorRetryCount + 1) ** 2 * 1000, 5000),
    )
    return () => clearTimeout(timer)
  }, [failed, attempt, errorRetryCount])

  return (
    <Picture
      key={attempt}
      source={imageInfo.imageSrc}
      style={[style, failed === attempt && unseen]}
      onLoad={() => onLoadEnd?.(true)}
      onError={() => {
        setFailed(attempt)
        onLoadEnd?.(false)
      }}
    />
  )
}
/** Browsers draw a sign for what they could not get. */
const unseen = {opacity: 0}
