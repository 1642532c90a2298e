import {useEffect, useRef} from 'react'
import {useDispatch, useQuery} from '~/base/react'
import {checkLastGame, withdrawRejoinQuestion} from '~/dashboard/operations/lastGame'
import {KEY_LAST_GAME} from '~/play/state/modes'

/** Offers a running game once per opening of home. The question ends when home is left or the game is gone. */
export function useRejoinQuestion() {
  const dispatch = useDispatch()
  const hasLastGame = useQuery(state => !!KEY_LAST_GAME(state))
  // Effects run again whenever a covering screen closes; the ref lasts as long as the screen.
  const hasChecked = useRef(false)
  useEffect(() => {
    if (!hasChecked.current) void dispatch(checkLastGame())
    hasChecked.current = true
  }, [dispatch])
  useEffect(() => (hasLastGame ? () => void dispatch(withdrawRejoinQuestion()) : undefined), [dispatch, hasLastGame])
}
