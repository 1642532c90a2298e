/*
 * Catches what its children throw while rendering, reports it through `onError`, and draws
 * `instead`, or nothing. `failed` is never reset, so only a remount brings the children back.
 */
import {Component, type ReactNode} from 'react'

interface Props {
  readonly onError?: (error: unknown) => void
  readonly instead?: ReactNode
  readonly children: ReactNode
}
/** What fails beneath it takes nothing else along. */
export class Boundary extends Component<Props, {failed: boolean}> {
  override state = {failed: false}
  static getDerivedStateFromError = () => ({failed: true})
  override componentDidCatch(error: unknown) {
    this.props.onError?.(error)
  }
  override render() {
    return this.state.failed ? this.props.instead : this.props.children
  }
}
