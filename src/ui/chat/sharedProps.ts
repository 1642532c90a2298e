export interface PageKeys {
  /** A letter is typed while nothing has the focus: it belongs into the bar. */
  onType(): void
  /** Enter is pressed while nothing has the focus. */
  onEnter(): void
  /** Somewhere else. True when that was all the tap was for. */
  onPressOutside(): boolean
}
