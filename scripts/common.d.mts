export function buildGallery(): Promise<{code: number; output: string}>
