/*
 * Builds the address of an offer's picture in a fitting resolution and shows it, cropped to fill a
 * coloured box. The memo compares imageName alone, so a change of children, colour, ratio or
 * resolution by itself draws nothing new.
 */
import {memo, type ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {ImageResolution} from '~/base/imageResolution'
import type {ImageSource} from '~/platform/services'
import {Picture} from '~/ui/pictures/Picture'

export function promotionSource(
  name: string,
  {forceHighRes, forceLowRes}: {forceHighRes?: boolean; forceLowRes?: boolean},
): ImageSource {
  // If both flags are set, the low resolution wins; with neither, the suffix comes from
  // ImageResolution.getSuffix.
  const size = forceLowRes
    ? ImageResolution.getLowestRes()
    : forceHighRes
      ? ImageResolution.getHighestRes()
      : ImageResolution.getSuffix()
  return {uri: `${config.api.cosmeticsCdnUrl}/promos/${name}${size}.jpg`}
}

interface PromotionImageProps {
  imageName?: string
  /** Seen while the picture is on its way. */
  imagePrimaryColor?: string
  /**
   * Width divided by height. Missing or zero gives 724 / 350, so a box 724 wide is 350 high.
   */
  aspectRatio?: number
  forceHighRes?: boolean
  forceLowRes?: boolean
  /** Lies over the picture. */
  children?: ReactNode
}
/** An offer's picture. It is drawn again only for another picture. */
export const PromotionImage = memo(
  function PromotionImage({imageName, imagePrimaryColor, aspectRatio, children, ...sizes}: PromotionImageProps) {
    if (!imageName) return null
    return (
      <View
        style={{
          width: '100%',
          overflow: 'hidden',
          backgroundColor: imagePrimaryColor,
          aspectRatio: aspectRatio || 724 / 350,
        }}
      >
        <Picture lazy source={promotionSource(imageName, sizes)} resizeMode="cover" style={styles.fill} />
        {children}
      </View>
    )
  },
  (a, b) => a.imageName === b.imageName,
)
/**
 * Taken out of the layout, so the box gets its height from the ratio and children are laid out
 * over the picture.
 */
const styles = StyleSheet.create({fill: {position: 'absolute', top: 0, left: 0, width: '100%', height: '100%'}})
