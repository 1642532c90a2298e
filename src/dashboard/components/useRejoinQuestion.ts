import {useEffect} from 'react'
import {succeeds} from '~/base/answers'
import {MINUTE} from '~/base/durations'
import {useDispatch, useQuery} from '~/base/react'
import {useIsInFront} from '~/base/useIsInFront'
import {askToRejoin, findLastGame, withdrawRejoinQuestion} from '~/dashboard/operations/lastGame'
import {forgetFinishedGame} from '~/play/operations/lastGame'
import {KEY_LAST_GAME} from '~/play/state/modes'

/** Offers a running game once per opening of home. The question ends when home is left or the game is gone. */
export function useRejoinQuestion() {
  const dispatch = useDispatch()
  const hasLastGame = useQuery(state => !!KEY_LAST_GAME(state))
  const mayEndUnseen = useIsInFront() && hasLastGame
  useEffect(() => {
    let isOpen = true
    dispatch(findLastGame(() => isOpen && dispatch(askToRejoin())))
    return () => {
      isOpen = false
    }
  }, [dispatch])
  useEffect(() => (hasLastGame ? () => void dispatch(withdrawRejoinQuestion()) : undefined), [dispatch, hasLastGame])
  useEffect(() => {
    if (!mayEndUnseen) return undefined
    const timer = setInterval(() => void succeeds(() => dispatch(forgetFinishedGame())), MINUTE)
    return () => clearInterval(timer)
  }, [dispatch, mayEndUnseen])
}
