/** The content network: every picture is drawn when it is first asked for, and kept. */
import type {Reply} from '../http.ts'
import type {WorldRoute} from '../world.ts'

const MOST_KEPT = 3000
const kept = new Map<string, Uint8Array>()
const headers = (path: string) => ({
  'Cache-Control': 'public, max-age=3600',
  'Content-Type': path.endsWith('.lottie') ? 'application/zip' : 'image/png',
})

async function picture(path: string, draw: () => Promise<Uint8Array | undefined>): Promise<Reply> {
  const bytes = kept.get(path) ?? (await draw())
  if (!bytes) return {status: 404}
  // The one that was asked for longest ago goes first.
  kept.delete(path)
  kept.set(path, bytes)
  if (kept.size > MOST_KEPT) kept.delete(kept.keys().next().value!)
  return {bytes, headers: headers(path)}
}

export const cosmeticsRoutes: readonly WorldRoute[] = [
  {
    method: 'GET',
    path: '/cosmetics/*',
    handle: ({path, params}) =>
      picture(path, async () => {
        const {drawCosmetic} = await import('./drawing.ts')
        return drawCosmetic(params.rest!)
      }),
  },
  {
    method: 'GET',
    path: '/avatars/{file}',
    handle: ({path, params}) =>
      picture(path, async () => {
        const {drawAvatar} = await import('./drawing.ts')
        return drawAvatar(params.file!)
      }),
  },
]
