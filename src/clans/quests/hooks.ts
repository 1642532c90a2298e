import {useEffect, useState} from 'react'
import {clockText, MINUTE} from '~/base/durations'
import {useDispatch} from '~/base/react'
import {useIsInFront} from '~/base/useIsInFront'
import type {Attempt} from '~/clans/operations/ownClan'
import {getActiveQuest} from '~/clans/operations/quests'
import {type ClaimedClanQuestOverview} from '~/clans/records/quests'
import {useEachSecond, useHasPassed} from '~/ui/indicators/clock'

/** Whether that time has passed. From then on it reloads, once a minute while it is seen, until the server names a later time. */
export function useReloadAfter(time: string | number | undefined, load: () => Attempt) {
  const dispatch = useDispatch()
  const hasPassed = useHasPassed(time)
  const isWaiting = useIsInFront() && hasPassed
  useEffect(() => {
    if (!isWaiting) return undefined
    const reload = () => void dispatch(load())
    reload()
    const timer = setInterval(reload, MINUTE)
    return () => clearInterval(timer)
  }, [dispatch, isWaiting, load, time])
  return hasPassed
}

/**
 * `failed`: the time has run out before the stage was reached, which ends the quest.
 * `over`: the wait for the next stage has passed, and the server has not yet opened it.
 */
export type StagePhase = 'open' | 'waiting' | 'over' | 'failed' | 'complete'

export function useStagePhase(active: ClaimedClanQuestOverview): StagePhase {
  const isOver = useReloadAfter(active.tierEndTime, getActiveQuest)
  if (active.allTiersUnlocked()) return 'complete'
  if (isOver) return active.tierFinished ? 'over' : 'failed'
  return active.tierFinished ? 'waiting' : 'open'
}

export const useStageTimeLeft = ({tierEndTime = ''}: ClaimedClanQuestOverview) =>
  useEachSecond(now => clockText(Date.parse(tierEndTime) - now))

/** For changes that start in an alert, where no button is left to be busy. */
export function useBusyChange() {
  const dispatch = useDispatch()
  const [isBusy, setIsBusy] = useState(false)
  const run = async (change: Attempt) => {
    setIsBusy(true)
    await dispatch(change)
    setIsBusy(false)
  }
  return {isBusy, run}
}
