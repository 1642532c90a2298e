/** What the two forms of a piece, for phones and for browsers, have in common: their props. */
import type {ReactNode, Ref} from 'react'
import type {ImageStyle, StyleProp, TextStyle, ViewProps, ViewStyle} from 'react-native'
import type {ImageSource} from '~/platform/services'
import type {MotionName, MotionOptions} from '~/ui/motions'
import type {GlyphData} from '~assets/out/glyphs'
import type {PictureName} from '~assets/out/pictures'

export interface GlyphProps { readonly glyph: GlyphData; readonly size: number; readonly color: string; readonly style?: StyleProp<ViewStyle> }

/** A drawing of plain shapes in a box of `width` by `height`. */
export interface DrawingProps {
  readonly width: number
  readonly height: number
  readonly paths: readonly {readonly d: string; readonly fill?: string; readonly opacity?: number; readonly stroke?: string; readonly strokeWidth?: number}[]
  /** How it fills its place, as SVG says it. */
  readonly fit?: 'xMidYMid meet' | 'xMidYMax slice' | 'xMidYMid slice' | 'none'
  readonly style?: StyleProp<ViewStyle>
}

export interface PictureProps {
  /** A picture that ships with the app, */
  name?: PictureName
  /** or one from anywhere. */
  source?: ImageSource
  /** Width and height of a square picture. */
  size?: number
  style?: StyleProp<ImageStyle>
  resizeMode?: 'contain' | 'cover' | 'stretch' | 'center'
  /** Draws the picture's shape in this colour. */
  tint?: string
  /** What it shows; without it the picture is decoration. */
  alt?: string
  /** Fetched when it comes into view. */
  lazy?: boolean
  onLoad?: () => void
  testID?: string
}

/** What only a browser can draw. */
export interface WebStyle {
  cursor?: 'pointer' | 'default' | 'grab' | 'text' | 'not-allowed'
  transitionProperty?: string
  transitionDuration?: string
  transitionTimingFunction?: string
  userSelect?: 'none' | 'text'
  outlineStyle?: 'none' | 'solid'
  backdropFilter?: string
  scrollbarWidth?: 'none' | 'thin'
  overscrollBehavior?: 'contain'
  touchAction?: 'none' | 'pan-x' | 'pan-y' | 'manipulation'
}
export type AnyStyle = ViewStyle & TextStyle & ImageStyle

export interface Mover {
  /** Settles when the motion has ended or was cut short. */
  play(name: MotionName, options?: MotionOptions): Promise<void>
  stop(): void
}
export interface MotionProps extends ViewProps, MotionOptions {
  /** Plays when it first shows and whenever the name changes; without one it stands still. */
  name?: MotionName
  onStart?: () => void
  onEnd?: () => void
  ref?: Ref<Mover>
  children?: ReactNode
}
