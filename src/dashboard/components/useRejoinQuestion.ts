/*
 * Ties the offer of a running game to home's life. Opening home and coming back to it each start a
 * lookup that carries `offer` along, and `offer` asks only while home is open. While a game is
 * known and home is in front, a timer also looks once a minute whether that game has finished.
 */
import {useEffect, useEffectEvent, useRef} from 'react'
import {succeeds} from '~/base/answers'
import {MINUTE} from '~/base/durations'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {useIsInFront, useWhenBack} from '~/base/useIsInFront'
import {askToRejoin, findLastGame, withdrawRejoinQuestion} from '~/dashboard/operations/lastGame'
import {initDashboard} from '~/dashboard/operations/load'
import {loadInventory} from '~/inventory/operations/inventory'
import {completeLastGame, loadLastGame} from '~/play/operations/gameModes'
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
  // A ref and not state, so that an answer arriving late reads the present value and not that of
  // the render that sent for it.
  const isOpen = useRef(false)
  const offer = () => {
    if (isOpen.current) dispatch(askToRejoin())
  }
  // An effect event lets the effect below run on mount alone and still call the latest `offer`.
  const opened = useEffectEvent(() => dispatch(findLastGame(loadLastGame(offer))))
  useEffect(() => {
    isOpen.current = true
    opened()
    return () => {
      isOpen.current = false
    }
  }, [])
  useWhenBack(() => dispatch(findLastGame(completeLastGame(offer))))
  // The cleanup does the work: it runs when the last game goes and when home unmounts.
  useEffect(() => (hasLastGame ? () => void dispatch(withdrawRejoinQuestion()) : undefined), [dispatch, hasLastGame])
  useEffect(() => {
    if (!mayEndUnseen) return undefined
    const timer = setInterval(() => void succeeds(() => dispatch(endWithGame())), MINUTE)
    return () => clearInterval(timer)
  }, [dispatch, mayEndUnseen])
}
