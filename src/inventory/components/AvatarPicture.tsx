/** The picture of an avatar that is handed to the share sheet. */
import {useState, type Ref} from 'react'
import {ActivityIndicator, Image, StyleSheet, Text, View} from 'react-native'
import {config} from '~/base/config'
import {AvatarImage, Gravestone} from '~/inventory/components/AvatarImage'
import type {Avatar} from '~/inventory/records/avatar'
import {colors} from '~/ui/palette'
import {Picture} from '~/ui/pictures/Picture'

/**
 * The `type` decides which other field exists. A scene is fetched by its number, a color fills the
 * ground of the picture and a photo is drawn from its uri. With 'none' nothing is laid behind the
 * avatar, and the picture stays transparent there.
 */
export type Backdrop =
  | {readonly type: 'scene'; readonly number: number}
  | {readonly type: 'color'; readonly color: string}
  | {readonly type: 'photo'; readonly uri: string}
  | {readonly type: 'none'}

export interface Composition {
  readonly backdrop: Backdrop
  /**
   * Applies to a photo; the other backdrops ignore it.
   */
  readonly blurRadius: number
  /** In percent. */
  readonly avatarSize: number
  /**
   * Also moves the avatar to the left to make room for the stone.
   */
  readonly showGravestone: boolean
  /**
   * The logo takes the place of the watermark, so the two watermark fields have no effect while it
   * is shown. It also pushes the message down from 29 to 81.2, that is from 0.1 to 0.28 of BASE.
   */
  readonly showLogo: boolean
  readonly watermark2: boolean
  readonly watermarkOnTop: boolean
  readonly showPersonalMsg: boolean
  readonly personalMsg: string
  /**
   * Used as it stands; unlike the avatar it does not follow BASE.
   */
  readonly personalMsgFontSize: number
  readonly textColor: string
  readonly fontFamily: string
}

/**
 * The 41 in isLightBehindWatermark means one particular scene and does not follow this count.
 */
export const SHARE_BACKGROUND_COUNT = 41
/** All measures are parts of this. */
const BASE = 290
/**
 * 232 with a BASE of 290.
 */
const WIDTH = 0.8 * BASE

/**
 * Chooses the watermark's tint: dark on a light ground, white otherwise. Photos count as dark,
 * whatever they show.
 */
function isLightBehindWatermark({backdrop, watermarkOnTop}: Composition) {
  // An exact comparison of strings: white in another spelling, such as '#ffffff', does not match.
  if (backdrop.type === 'color') return backdrop.color === '#FFFFFF'
  // Scene 3 counts as light at the bottom only, so the position of the watermark matters there.
  if (backdrop.type === 'scene') return backdrop.number === 41 || (backdrop.number === 3 && !watermarkOnTop)
  return backdrop.type === 'none'
}

/**
 * Loading starts out true and is not set back, so the caller gives a new `key` for another number:
 * the fresh component shows the spinner again.
 */
function Scene({number}: {number: number}) {
  const [isLoading, setIsLoading] = useState(true)
  // Serves success and failure alike; otherwise a scene that cannot be fetched would leave the
  // spinner turning.
  const end = () => setIsLoading(false)
  return (
    <>
      <Picture
        source={{uri: `${config.api.cosmeticsCdnUrl}/shareBackgrounds/${number}.png`}}
        resizeMode="cover"
        onLoad={end}
        onError={end}
        style={styles.all}
      />
      {isLoading && <ActivityIndicator size="large" color="white" aria-hidden style={StyleSheet.absoluteFill} />}
    </>
  )
}

export function AvatarPicture({
  avatar,
  composition,
  ref,
}: {
  avatar: Avatar | undefined
  composition: Composition
  /**
   * Points at the outermost view, which holds the whole picture. That view is marked as not
   * collapsable, so that Android keeps a native view for it.
   */
  ref: Ref<View>
}) {
  const {backdrop, showGravestone, showLogo} = composition
  // At 100 percent the scale is 290, the avatar's box 145 by 203 and `left` 43.5. With a
  // gravestone the avatar moves to 5.8, and the stone, 101.5 wide, starts at 130.5 and ends at
  // 232, exactly the right edge. Beyond 100 percent its box would be cut off by the picture's
  // hidden overflow.
  const scale = (BASE * composition.avatarSize) / 100
  const width = scale * 0.5
  const height = scale * 0.7
  const left = (WIDTH - width) / 2
  return (
    <View
      ref={ref}
      collapsable={false}
      style={[styles.picture, backdrop.type === 'color' && {backgroundColor: backdrop.color}]}
    >
      {backdrop.type === 'scene' && <Scene key={backdrop.number} number={backdrop.number} />}
      {backdrop.type === 'photo' && (
        <Image source={{uri: backdrop.uri}} resizeMode="cover" blurRadius={composition.blurRadius} style={styles.all} />
      )}
      <AvatarImage
        avatar={avatar}
        width={width}
        height={height}
        containerStyle={[styles.standing, {left: showGravestone ? left - 0.13 * BASE : left}]}
      />
      <Gravestone
        gravestone={avatar?.gravestone}
        isHidden={!showGravestone}
        width={0.7 * width}
        height={0.7 * height}
        containerStyle={[styles.standing, {left: left + 0.3 * BASE}]}
      />
      {composition.showPersonalMsg && (
        <Text
          style={[
            styles.message,
            {
              top: (showLogo ? 0.28 : 0.1) * BASE,
              fontSize: composition.personalMsgFontSize,
              color: composition.textColor,
              fontFamily: composition.fontFamily,
            },
          ]}
        >
          {composition.personalMsg}
        </Text>
      )}
      {showLogo ? (
        <Picture name="logo" style={styles.logo} />
      ) : (
        <Picture
          name={composition.watermark2 ? 'watermark_2' : 'watermark_1'}
          tint={isLightBehindWatermark(composition) ? colors.accentDark : 'white'}
          style={[styles.watermark, composition.watermarkOnTop ? styles.top : styles.bottom]}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  picture: {width: WIDTH, height: BASE, alignSelf: 'center', overflow: 'hidden'},
  all: {position: 'absolute', width: '100%', height: '100%'},
  standing: {position: 'absolute', bottom: 0},
  message: {position: 'absolute', left: 10, right: 10, textAlign: 'center', fontWeight: '700'},
  logo: {position: 'absolute', top: 6, left: '12%', width: '76%', height: 0.25 * BASE},
  watermark: {position: 'absolute', right: 4, width: '34%', height: 16},
  top: {top: 2},
  bottom: {bottom: 2},
})
