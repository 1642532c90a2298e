/*
 * Draws a shipped or given picture with the native Image, and nothing when there is neither.
 */
import {Image} from 'react-native'
import {pictureSource} from '~/base/pictures'
import type {PictureProps} from '~/ui/sharedProps'

/** Otherwise a shipped picture keeps its file's width or height wherever the style leaves one open. */
const fileSize = {width: undefined, height: undefined}

/**
 * Later styles win: size makes a square, style may change it, and tint has the last word on
 * colour. Without alt the picture is not an accessibility element.
 */
export function Picture({
  name,
  source,
  size,
  style,
  resizeMode = 'contain',
  tint,
  alt,
  onLoad,
  onError,
  testID,
}: PictureProps) {
  // A name takes precedence over source.
  const drawn = name ? pictureSource(name) : source
  return (
    drawn && (
      <Image
        source={drawn}
        resizeMode={resizeMode}
        onLoad={onLoad}
        onError={onError}
        testID={testID}
        accessible={!!alt}
        accessibilityLabel={alt}
        style={[
          fileSize,
          size !== undefined && {width: size, height: size},
          style,
          tint !== undefined && {tintColor: tint},
        ]}
      />
    )
  )
}
