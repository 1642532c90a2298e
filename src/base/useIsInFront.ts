import {createContext, use, useEffect, useEffectEvent, useRef} from 'react'
import {PlatformServices} from '~/platform/current'

export const InFrontContext = createContext(true)

/** A covered screen is not drawn, but goes on, and so do its dialogs: what must not happen meanwhile asks this. */
export const useIsInFront = () => use(InFrontContext)

/** What the browser's or the phone's back button does while the surrounding screen is in front. What was opened last is asked first. */
export function useBackButton(run: (() => unknown) | false | undefined) {
  const isAsked = useIsInFront() && !!run
  const pressed = useEffectEvent(() => {
    if (isAsked) void run()
    return isAsked
  })
  // Covered or without `run` it only declines: a listener that was added anew would come before what lies over it.
  useEffect(() => PlatformServices.backButton.addListener(() => pressed()), [])
}

/** Runs whenever the player comes back to the surrounding screen, but not when it opens. */
export function useWhenBack(run: () => unknown) {
  const isInFront = useIsInFront()
  const wasCovered = useRef(false)
  const cameBack = useEffectEvent(() => void run())
  useEffect(() => {
    if (wasCovered.current && isInFront) cameBack()
    wasCovered.current = !isInFront
  }, [isInFront])
}
