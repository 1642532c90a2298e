import {Image} from 'react-native'
import {pictureSource} from '~/base/pictures'
import type {PictureProps} from '~/ui/sharedProps'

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
        style={[size !== undefined && {width: size, height: size}, style, tint !== undefined && {tintColor: tint}]}
      />
    )
  )
}
