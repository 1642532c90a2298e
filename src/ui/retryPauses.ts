/** After these a lost picture or animation is requested again. */
export const RETRY_PAUSES_MS: readonly number[] = [2000, 6000, 20_000]
