import {useEffect, useRef} from 'react'
import {useQuery, useStore} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useIsInFront} from '~/base/useIsInFront'
import {SHORT_TIME, timeIsShort} from '~/game/state/phase'
import {device} from '~/platform/current'

/** Says once that the phase ends soon, if the player has still something to choose at that moment. */
export function useLastCall(isChoosing: Query<boolean>) {
  const {getState} = useStore()
  const isShort = useQuery(timeIsShort)
  const isInFront = useIsInFront()
  const wasShort = useRef(isShort)
  const condition = useRef(isChoosing)
  useEffect(() => {
    condition.current = isChoosing
  })
  useEffect(() => {
    if (isShort && !wasShort.current && isInFront && condition.current(getState()))
      device.announce?.(strings.formatString(strings.game_time_left, SHORT_TIME), {isUrgent: true})
    wasShort.current = isShort
  }, [isShort, isInFront, getState])
}
