/**
 * Gives TypeScript importers the types of helpers written in plain JavaScript.
 */
export function buildGallery(): Promise<{code: number; output: string}>
export function makeAssets(...args: string[]): Promise<void>
export function buildEveningPage(): Promise<{code: number; output: string}>
export const root: string
