/** Keys that sign-in and home put together at run time, so that the build cannot find them in their code. */
export const COMPOSED_FIRST_KEYS = /^glyph_|^role_.+_name$/
