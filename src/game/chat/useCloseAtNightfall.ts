import {useEffect, useEffectEvent, useRef} from 'react'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {gameOver, isDay} from '~/game/state/queries/status'
import {useCloseDialog} from '~/ui/dialog/context'

/** The end of the game counts as day, but ends what the day allowed. */
const isOpenDay: Query<boolean> = state => isDay(state) && !gameOver(state)
export const useCloseAtNightfall = () => useCloseAfter(isOpenDay)

/** Closes the dialog when the condition ends. */
export function useCloseAfter(condition: Query<boolean>) {
  const holds = useQuery(condition)
  const didHold = useRef(holds)
  const close = useCloseDialog()
  const onEnd = useEffectEvent(() => close())
  useEffect(() => {
    if (didHold.current && !holds) onEnd()
    didHold.current = holds
  }, [holds])
}
