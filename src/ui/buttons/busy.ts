import {useEffect, useRef, useState} from 'react'
import {timeout} from '~/base/loads'

/** For what may never end, such as a window of somebody else's. */
const LONGEST_WAIT_MS = 20_000

/** As given, but false again when it has lasted too long. */
export function useLimitedWait(isWaiting: boolean) {
  const [tooLong, setTooLong] = useState(false)
  useEffect(() => {
    if (!isWaiting) return
    const timer = setTimeout(() => setTooLong(true), LONGEST_WAIT_MS)
    return () => {
      clearTimeout(timer)
      setTooLong(false)
    }
  }, [isWaiting])
  return isWaiting && !tooLong
}

/** For a button whose work waits for somebody outside the app: it is free again when that takes too long. */
export const limitedWait = (work: Promise<unknown>) => Promise.race([work, timeout(LONGEST_WAIT_MS)])

const without = (tasks: readonly unknown[], task: unknown) =>
  tasks.includes(task) ? tasks.filter(other => other !== task) : tasks

/**
 * Runs a tap's work. While its promise is open further taps are dropped, so nothing is bought twice,
 * and `busy` is true; what is done within a moment shows no spinner. Starting gives the promise, for a dialog's button.
 * A button that serves several tasks in turn is busy only with the one that it serves now.
 */
export function useBusy<A extends unknown[]>(run: ((...args: A) => unknown) | undefined, task?: unknown) {
  const [busyTasks, setBusyTasks] = useState<readonly unknown[]>([])
  const running = useRef<readonly unknown[]>([])
  const start =
    run &&
    ((...args: A) => {
      if (running.current.includes(task)) return undefined
      const result = run(...args)
      if (typeof (result as PromiseLike<unknown> | undefined)?.then !== 'function') return undefined
      running.current = [...running.current, task]
      const show = setTimeout(() => setBusyTasks(tasks => [...tasks, task]), 150)
      return Promise.resolve(result).finally(() => {
        clearTimeout(show)
        running.current = without(running.current, task)
        setBusyTasks(tasks => without(tasks, task))
      })
    })
  return [busyTasks.includes(task), start] as const
}
