import {useEffect, useEffectEvent, useRef} from 'react'
import {NavigationService} from '~/base/navigation'
import {useDispatch} from '~/base/react'
import {endUnseenGame} from '~/game/operations/leave'

/** However the screen is left, its game ends. Gives the way to say that the next screen goes on with it. */
export function useEndOfGame(routeKey: string) {
  const dispatch = useDispatch()
  const isPassedOn = useRef(false)
  const left = useEffectEvent(() => {
    // A screen that has crashed is only mounted anew.
    if (!isPassedOn.current && !NavigationService.isScreenOpen(routeKey)) dispatch(endUnseenGame())
  })
  useEffect(() => () => left(), [])
  return () => {
    isPassedOn.current = true
  }
}
