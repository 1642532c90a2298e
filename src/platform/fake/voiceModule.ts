/** Outside an app no voice module is linked. */
export const voiceModule = (): Readonly<Record<string, (...args: unknown[]) => Promise<unknown>>> | undefined =>
  undefined
