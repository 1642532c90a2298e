/** What the frame of a dialog is given. */
import type {ReactNode} from 'react'
import type {StyleProp, ViewProps, ViewStyle} from 'react-native'
import type {FrameData} from '~/base/modals'

export interface ForegroundProps extends ViewProps {
  /** Lies above the screen without taking it over: both can be used. */
  passive?: boolean
  onBack: () => void
}

export interface FrameProps extends Omit<FrameData, 'hintId'> {
  /** Which of its steps the dialog shows: the work of one keeps no button of another busy. */
  step?: unknown
  /** The name of a dialog without a title, a message or a heading. */
  accessibilityLabel?: string
  /** What Escape and the back button do in place of closing, where that would lose something. */
  handleBack?: () => unknown
  /** Stands at the top, from edge to edge. */
  header?: ReactNode
  headerStyle?: StyleProp<ViewStyle>
  /** In wide windows; 500 when not given. */
  maxWidth?: number
  /** Without inner space: for contents that reach the card's sides. */
  frameLess?: boolean
  hideButtons?: boolean
  disableAndroidOverscroll?: boolean
  children?: ReactNode
}
