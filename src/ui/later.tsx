import {lazy, useEffect, useState, type ComponentType} from 'react'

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
        const Instead = await instead?.()
        if (Instead) return {default: () => <Failure Instead={Instead} />}
        setTimeout(askAnew, FAILURE_STANDS_MS)
        throw error
      }
    })
  let Newest = ask()
  // Never before the failure has been drawn: until then React begins the component anew, and would ask for ever.
  const askAnew = () => {
    Newest = ask()
  }
  function Failure({Instead}: {readonly Instead: ComponentType}) {
    useEffect(askAnew, [])
    return <Instead />
  }
  return function Later(props: object) {
    const [Part] = useState(() => Newest)
    return <Part {...props} />
  }
}
