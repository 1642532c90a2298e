import {createContext, use, useEffect, useEffectEvent, useRef} from 'react'
import {PlatformServices} from '~/platform/current'

export const InFrontContext = createContext(true)

/** A covered screen is not drawn, but goes on, and so do its dialogs: what must not happen meanwhile asks this. */
export const useIsInFront = () => use(InFrontContext)

/** What the browser's or the phone's back button does while the surrounding screen is in front. */
export function useBackButton(run: (() => unknown) | false | undefined) {
  const isAsked = useIsInFront() && !!run
  const pressed = useEffectEvent(() => {
    if (run) void run()
    return true
  })
  useEffect(() => (isAsked ? PlatformServices.backButton.addListener(() => pressed()) : undefined), [isAsked])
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
