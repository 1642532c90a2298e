import {useEffect} from 'react'
import {useDispatch, useQuery} from '~/base/react'
import {askToRejoin, findLastGame, withdrawRejoinQuestion} from '~/dashboard/operations/lastGame'
import {KEY_LAST_GAME} from '~/play/state/modes'

/** Offers a running game once per opening of home. The question ends when home is left or the game is gone. */
export function useRejoinQuestion() {
  const dispatch = useDispatch()
  const hasLastGame = useQuery(state => !!KEY_LAST_GAME(state))
  useEffect(() => {
    let isOpen = true
    dispatch(findLastGame(() => isOpen && dispatch(askToRejoin())))
    return () => {
      isOpen = false
    }
  }, [dispatch])
  useEffect(() => (hasLastGame ? () => void dispatch(withdrawRejoinQuestion()) : undefined), [dispatch, hasLastGame])
}
