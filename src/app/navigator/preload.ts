/** A screen that is loaded already is rendered at once: after a promise, even a settled one, React shows an empty page for 300 ms. */
import type {ComponentType} from 'react'

type Load = () => Promise<ComponentType<any>>

export const preloadedScreens = new Map<string, ComponentType<any>>()

/** Never rejects: the navigator requests a missing screen again when it is opened. */
export async function preloadScreen(id: string, screens: {readonly [id: string]: Load}) {
  const component = await screens[id]?.().catch(() => undefined)
  if (component) preloadedScreens.set(id, component)
}
