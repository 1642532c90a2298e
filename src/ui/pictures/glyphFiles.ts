/** Tables of glyphs that are not loaded with the app, the likelier ones first. */
export const glyphFiles: readonly (() => Promise<object>)[] = [
  async () => (await import('~assets/out/later-glyphs.json')).default,
  async () => (await import('~assets/out/other-glyphs.json')).default,
]
