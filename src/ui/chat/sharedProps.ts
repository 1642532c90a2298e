export interface PageKeys {
  /** A letter is typed that no field and no control wants: it belongs into the bar. */
  onType(): void
  /** Likewise Enter. */
  onEnter(): void
  /** Somewhere else. True when that was all the tap was for. */
  onPressOutside(): boolean
}
