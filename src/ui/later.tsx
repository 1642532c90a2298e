import {lazy, useState, type ComponentType} from 'react'

/** Shorter than a `Boundary` waits before it tries again. */
const FAILURE_STANDS_MS = 500

/**
 * A component whose script is fetched when it is first shown, in two tries. React's `lazy` would keep a failure for ever;
 * here whoever opens it later asks again, and so does a `Boundary` that recovers. `instead` is shown meanwhile.
 */
export function later(
  load: () => Promise<ComponentType<any>>,
  instead?: () => Promise<ComponentType<any>>,
): ComponentType<any> {
  const ask = () =>
    lazy(async () => {
      try {
        return {default: await load().catch(load)}
      } catch (error) {
        const shown = await instead?.()
        // Not at once: what has never been drawn React begins anew, and would ask for ever.
        setTimeout(() => {
          Newest = ask()
        }, FAILURE_STANDS_MS)
        if (!shown) throw error
        return {default: shown}
      }
    })
  let Newest = ask()
  return function Later(props: object) {
    const [Part] = useState(() => Newest)
    return <Part {...props} />
  }
}
