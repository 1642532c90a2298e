export function buildGallery(): Promise<{code: number; output: string}>
export function makeAssets(...args: string[]): Promise<void>
export const root: string
