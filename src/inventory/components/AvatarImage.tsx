/** Players as figures. Behind them is nothing: whoever draws a figure lays a place behind it. */
import {useRef, useState} from 'react'
import {StyleSheet, View, type DimensionValue, type StyleProp, type ViewStyle} from 'react-native'
import {config} from '~/base/config'
import {strings} from '~/base/texts/strings'
import {ImageInfo} from '~/core/records/imageInfo'
import {AvatarItemImage} from '~/inventory/components/AvatarItemImage'
import {onTheGround} from '~/inventory/components/onTheGround'
import type {Avatar} from '~/inventory/records/avatar'
import type {ImageFilter} from '~/platform/services'
import {FilterImage} from '~/ui/pictures/images'
import {Motion} from '~/ui/animation/Motion'
import type {MotionName} from '~/ui/animation/motions'
import {ThemedText} from '~/ui/Text'

const {largeDefaultBodyWidth, smallDefaultBodyWidth} = config.avatar
/** Ships with the app: stands in for a body that is unknown or cannot be loaded. */
const TRAVELLER = new ImageInfo({fileName: 'avatar_traveller.png', width: 100, height: 112}, 'avatarItems')

interface Place {
  width: DimensionValue
  height: DimensionValue
  /** Suits the avatar's pictures: the own ones are large, those in seats and lists are small. */
  isLarge?: boolean
  containerStyle?: StyleProp<ViewStyle>
}
interface AvatarImageProps extends Place {
  avatar: Avatar | undefined
}

interface FigureProps extends Pick<AvatarImageProps, 'avatar' | 'isLarge'> {
  onReady?: (() => void) | undefined
}

/** Two avatars with the same key look the same. */
function lookKey({avatar, isLarge = true}: FigureProps) {
  const {bodyPaint: paint, renderedAvatarImage} = avatar ?? {}
  const body = renderedAvatarImage ?? (isLarge ? paint?.bodyImageLarge : paint?.bodyImageSmall)
  return [body, ...(avatar?.layers(isLarge) ?? [])].map(layer => layer?.fileName).join()
}

/** A new look stays out of sight until all of it has come; the old one is worn meanwhile. */
function Figure({avatar, isLarge, onReady}: FigureProps) {
  const [shown, setShown] = useState(avatar)
  const shownKey = lookKey({avatar: shown, isLarge})
  const key = lookKey({avatar, isLarge})
  const isComing = key !== shownKey
  const handleReady = () => {
    if (isComing) setShown(avatar)
    onReady?.()
  }
  return (
    <>
      {isComing && (
        <View key={shownKey} style={styles.look}>
          <Layers avatar={shown} isLarge={isLarge} />
        </View>
      )}
      <View key={key} aria-hidden={isComing} style={[styles.look, isComing && styles.hidden]}>
        <Layers avatar={avatar} isLarge={isLarge} onReady={isComing || onReady ? handleReady : undefined} />
      </View>
    </>
  )
}

/** All pictures share the ground they stand on. `onReady`: each of them has come, or cannot be had. */
function Layers({avatar, isLarge = true, onReady}: FigureProps) {
  const ended = useRef(new Set<string>())
  const [missing, setMissing] = useState<ImageInfo>()
  const paint = avatar?.bodyPaint
  const rendered = avatar?.renderedAvatarImage
  const body = rendered ?? (isLarge ? paint?.bodyImageLarge : paint?.bodyImageSmall)
  const worn = avatar?.layers(isLarge) ?? []
  const layers = body ? worn : [TRAVELLER, ...worn]

  const loadEnded = (layer: ImageInfo, loaded: boolean) => {
    if (layer === body) setMissing(loaded ? undefined : body)
    ended.current.add(layer.fileName)
    if (layers.every(({fileName}) => ended.current.has(fileName))) onReady?.()
  }
  const draw = (layer: ImageInfo, key: number) => {
    // Whole figures come in the measure of the small pictures, wherever they are shown.
    const bodyWidth =
      isLarge && layer !== rendered && layer !== TRAVELLER ? largeDefaultBodyWidth : smallDefaultBodyWidth
    return (
      <AvatarItemImage
        key={key}
        imageInfo={layer}
        style={onTheGround(layer, (0.5 * layer.width) / bodyWidth)}
        onLoadEnd={loaded => loadEnded(layer, loaded)}
      />
    )
  }
  return (
    <>
      {body && missing === body && draw(TRAVELLER, -1)}
      {layers.map(draw)}
    </>
  )
}

export const AvatarImage = ({avatar, width, height, isLarge, containerStyle}: AvatarImageProps) => (
  <View style={[{width, height}, containerStyle]}>{avatar && <Figure avatar={avatar} isLarge={isLarge} />}</View>
)

/** How a figure comes in, by number. */
const ENTRANCES: readonly MotionName[] = [
  'fadeIn',
  'fadeInUp',
  'fadeInUpBig',
  'fadeInDown',
  'fadeInDownBig',
  'fadeInLeft',
  'fadeInRight',
  'fadeInLeftBig',
  'fadeInRightBig',
  'flipInX',
  'flipInY',
  'zoomIn',
]
const OUTLINE: ImageFilter = {sepia: 0, brightness: 0}

interface AvatarImageAnimatedProps extends AvatarImageProps {
  /** For a player who has lost the connection. */
  asOutline?: boolean
  /** 1 to 12. The figure comes in once, as soon as all of it is there. */
  animation?: number | undefined
  /** How long it takes to come in, in ms. */
  time?: number
  imageFilterForPlayer?: ImageFilter | undefined
}
export function AvatarImageAnimated({
  avatar,
  width,
  height,
  isLarge,
  containerStyle,
  asOutline,
  animation,
  time,
  imageFilterForPlayer,
}: AvatarImageAnimatedProps) {
  const [ready, setReady] = useState(false)
  const entrance = animation === undefined ? undefined : (ENTRANCES[animation - 1] ?? 'fadeIn')
  return (
    <Motion
      name={ready ? entrance : undefined}
      duration={time}
      style={[{width, height}, containerStyle, entrance && !ready && styles.hidden]}
    >
      <FilterImage
        filter={asOutline ? OUTLINE : imageFilterForPlayer}
        style={[styles.all, asOutline && styles.outline]}
      >
        <View style={styles.all}>
          {avatar && <Figure avatar={avatar} isLarge={isLarge} onReady={entrance && (() => setReady(true))} />}
        </View>
      </FilterImage>
      {asOutline && <ThemedText style={styles.offline}>{strings.avatar_offline}</ThemedText>}
    </Motion>
  )
}

/** Stands in the avatar's place when its player is dead. */
export const Gravestone = ({
  gravestone,
  width,
  height,
  isLarge = true,
  containerStyle,
  isHidden,
}: Place & {gravestone: ImageInfo | undefined; isHidden?: boolean}) =>
  !isHidden && (
    <View style={[{width, height}, containerStyle]}>
      {gravestone && (
        <AvatarItemImage
          imageInfo={gravestone}
          style={onTheGround(
            gravestone,
            (0.65 * gravestone.width) / (isLarge ? largeDefaultBodyWidth : smallDefaultBodyWidth),
          )}
        />
      )}
    </View>
  )

const styles = StyleSheet.create({
  all: {width: '100%', height: '100%'},
  look: StyleSheet.absoluteFill,
  hidden: {opacity: 0},
  outline: {opacity: 0.55},
  offline: {
    position: 'absolute',
    top: '50%',
    left: 0,
    right: 0,
    fontSize: 12,
    lineHeight: 15,
    fontStyle: 'italic',
    fontWeight: '800',
    textAlign: 'center',
    color: 'white',
  },
})
