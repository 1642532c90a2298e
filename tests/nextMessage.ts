import type {ChildProcess} from 'node:child_process'

/** Of a process that works for a test. Rejects when it ends without one. */
export const nextMessage = <T>(worker: ChildProcess) =>
  new Promise<T>((resolve, reject) => {
    const onExit = () => reject(new Error(`${worker.spawnargs.find(each => each.endsWith('.ts'))} has crashed`))
    worker.once('exit', onExit).once('message', message => {
      worker.off('exit', onExit)
      resolve(message as T)
    })
  })
