import {useEffect} from 'react'
import {succeeds} from '~/base/answers'
import {MINUTE} from '~/base/durations'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {useIsInFront} from '~/base/useIsInFront'
import {askToRejoin, findLastGame, withdrawRejoinQuestion} from '~/dashboard/operations/lastGame'
import {initDashboard} from '~/dashboard/operations/load'
import {loadInventory} from '~/inventory/operations/inventory'
import {forgetFinishedGame} from '~/play/operations/lastGame'
import {KEY_LAST_GAME} from '~/play/state/modes'

/** Nobody else tells home what a game has brought that ended without the player. */
const endWithGame = (): Operation<Promise<unknown>> => async dispatch => {
  if (!(await dispatch(forgetFinishedGame()))) return
  await dispatch(loadInventory())
  await dispatch(initDashboard())
}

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
    const timer = setInterval(() => void succeeds(() => dispatch(endWithGame())), MINUTE)
    return () => clearInterval(timer)
  }, [dispatch, mayEndUnseen])
}
