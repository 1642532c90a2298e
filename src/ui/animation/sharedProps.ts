/** What the two forms of the player, for phones and for browsers, have in common. */
import type {Ref} from 'react'
import type {StyleProp, ViewStyle} from 'react-native'
import type {ImageSource} from '~/platform/services'
import type {AnimationName} from '~assets/out/animations'

export interface VectorAnimationProps {
  /** An animation that ships with the app, */
  name?: AnimationName
  /** or a Lottie file from anywhere: `.lottie` or `.json`. */
  source?: ImageSource
  loop?: boolean
  /** Plays as soon as it can, and again when this turns true. */
  autoPlay?: boolean
  /** 1 is as it was made; a negative speed plays backwards, from the end. */
  speed?: number
  resizeMode?: 'contain' | 'cover' | 'stretch'
  /** The file could not be had or read; nothing is drawn. */
  onFailed?: () => void
  style?: StyleProp<ViewStyle>
  /** What it shows; without it the animation is decoration. */
  alt?: string
  testID?: string
  ref?: Ref<VectorAnimationHandle>
}

export interface VectorAnimationHandle {
  /** Goes on where it stands; after its end it begins again. */
  play(): void
  pause(): void
  /** Back to the first picture, standing still. */
  reset(): void
  /** 1 forwards, -1 backwards. */
  setDirection(direction: 1 | -1): void
}
