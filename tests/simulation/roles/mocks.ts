/** Must be loaded before the app's modules, so a test imports `check.ts` first. */
import {vi} from 'vitest'

vi.mock('~/ui/animation/VectorAnimation', () => ({VectorAnimation: () => null}))
// Rendering to a string needs a server snapshot, which the app's own subscriptions do not have.
vi.mock('react', async original => {
  const react = await original<typeof import('react')>()
  const useSyncExternalStore: typeof react.useSyncExternalStore = (subscribe, read) =>
    react.useSyncExternalStore(subscribe, read, read)
  return {...react, useSyncExternalStore}
})
