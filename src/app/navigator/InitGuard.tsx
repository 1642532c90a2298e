import {useEffect, useRef, type ReactNode} from 'react'
import {KEY_INIT_BEGUN} from '~/core/state/startUp'
import {NavigationService} from '~/base/navigation'
import {useQuery} from '~/base/react'
import {SCREEN_SPLASH} from '~/base/screenIds'

/** A screen that comes up before the start-up has begun sends the player through it. */
export function InitGuard({children}: {children: ReactNode}) {
  const begun = useQuery(KEY_INIT_BEGUN)
  const atMount = useRef(begun)
  useEffect(() => {
    if (!atMount.current) void NavigationService.reset(SCREEN_SPLASH)
  }, [])
  return begun ? children : null
}
