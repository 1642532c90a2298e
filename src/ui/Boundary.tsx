import {Component, type ReactNode} from 'react'
import {Logger} from '~/base/logger'

interface Props {
  /** Called after the error has been logged. */
  readonly onError?: (error: unknown) => void
  /** Rendered in place of the children after an error. */
  readonly instead?: ReactNode
  /** Renders the children again after a growing pause: for pieces whose input changes, such as a seat's layers. */
  readonly recovers?: boolean
  readonly children: ReactNode
}

const FIRST_PAUSE_IN_MS = 1000
const LONGEST_PAUSE_IN_MS = 15_000

/** An error while rendering the children is logged and removes only them. */
export class Boundary extends Component<Props, {failed: boolean}> {
  override state = {failed: false}
  private failures = 0
  private retry?: ReturnType<typeof setTimeout>

  static getDerivedStateFromError = () => ({failed: true})

  override componentDidCatch(error: unknown) {
    if (this.failures === 0) Logger.logError(error)
    this.props.onError?.(error)
    const pause = Math.min(FIRST_PAUSE_IN_MS * 2 ** this.failures++, LONGEST_PAUSE_IN_MS)
    clearTimeout(this.retry)
    if (this.props.recovers) this.retry = setTimeout(() => this.setState({failed: false}), pause)
  }

  override componentWillUnmount() {
    clearTimeout(this.retry)
  }

  override render() {
    return this.state.failed ? this.props.instead : this.props.children
  }
}
