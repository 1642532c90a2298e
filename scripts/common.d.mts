export function buildGallery(): Promise<{code: number; output: string}>
export const root: string
