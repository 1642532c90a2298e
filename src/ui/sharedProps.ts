/** What the two forms of a piece, for phones and for browsers, have in common: their props. */
import type {ReactNode, Ref} from 'react'
import type {DimensionValue, ImageStyle, StyleProp, TextStyle, View, ViewProps, ViewStyle} from 'react-native'
import type {ImageSource} from '~/platform/services'
import type {MotionOptions, Movement} from '~/ui/animation/motions'
import type {GlyphData} from '~assets/out/glyphs'
import type {PictureName} from '~assets/out/pictures'

export interface GlyphProps {
  readonly glyph: GlyphData
  readonly size: number
  readonly color: string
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
  /** It could not be had. Nobody is told of tinted pictures. */
  onError?: () => void
  testID?: string
}

/** What only a browser can draw. */
export interface WebStyle {
  cursor?: 'pointer' | 'default' | 'grab' | 'text' | 'not-allowed'
  transitionProperty?: string
  transitionDuration?: string
  transitionTimingFunction?: string
  userSelect?: 'none' | 'text'
  /** Cut off like `hidden`, and nothing can scroll there. */
  overflow?: 'clip'
  /** A field grows with its text. */
  fieldSizing?: 'content'
  outlineStyle?: 'none' | 'solid'
  /** How far the ring of the focus stands off, for all that lies inside. */
  '--ring'?: string
  backdropFilter?: string
  willChange?: 'transform'
  contain?: 'layout style'
  scrollbarWidth?: 'none' | 'thin'
  overscrollBehavior?: 'contain'
  touchAction?: 'none' | 'pan-x' | 'pan-y' | 'pan-y pinch-zoom' | 'manipulation'
}
export type AnyStyle = ViewStyle & TextStyle & ImageStyle

export interface Mover {
  /** Settles when the motion has ended or was cut short. */
  play(name: Movement, options?: MotionOptions): Promise<void>
  stop(): void
}
export interface MotionProps extends ViewProps, MotionOptions {
  /** Plays when it first shows and whenever the name changes; without one it stands still. */
  name?: Movement
  onStart?: () => void
  onEnd?: () => void
  ref?: Ref<Mover>
  children?: ReactNode
}

export interface ListHandle {
  scrollToEnd(animated?: boolean): void
  scrollToIndex(index: number, animated?: boolean): void
}
export interface ListProps<T> {
  readonly items: readonly T[]
  /** Names an item for as long as it is in the list. */
  keyOf: (item: T, index: number) => string
  /** Draws an item; asked again only when the item or this function has changed. */
  draw: (item: T, index: number) => ReactNode
  /** Items side by side. */
  columns?: number
  gap?: number
  /** Roughly, for tall rows: otherwise a browser first draws as many as would fit if they were lines of text. */
  rowHeight?: number
  /** Browser: items out of view are on the page, too. For the few parts of a screen, which are looked for by headings. */
  isWhole?: boolean
  /** These scroll with the items. */
  header?: ReactNode
  footer?: ReactNode
  /** In place of the items while there are none. */
  empty?: ReactNode
  /** Starts at the end and stays there when something is added, unless the player has scrolled away: for chats. */
  sticksToEnd?: boolean
  /** The reader leaves the end of such a list, or is back there. */
  onAtEnd?: (atEnd: boolean) => void
  /** The end comes into view: time to load more. */
  onEndReached?: () => void
  /** The start comes into view; what is then put in front leaves the view where it is. */
  onStartReached?: () => void
  /** Phones: pulled down. */
  onRefresh?: () => void
  style?: StyleProp<ViewStyle>
  /** Around all items; inner space goes here. */
  padding?: number
  ref?: Ref<ListHandle>
  testID?: string
  accessibilityLabel?: string
}

export interface KeyViewProps extends ViewProps {
  readonly keys: Readonly<Record<string, () => void>>
  ref?: Ref<View>
}

export interface PickerProps<V> {
  items: readonly {readonly value: V; readonly label: string}[]
  selectedValue: V
  onValueChange: (value: V) => void
  accessibilityLabel?: string
}

export interface TracedProps {
  /** An outline in a box of 512. */
  readonly path: string
  readonly width: DimensionValue
  readonly height: DimensionValue
  readonly color: string
}
