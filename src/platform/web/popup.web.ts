import {ExpectedError} from '~/base/errors'

let endEarlier: (() => void) | undefined

/**
 * Opens a page in a window of its own and resolves to the message that it posts back; to nothing when it is closed before.
 * There is one such window: a later page takes the place of an earlier one. Rejects when the browser blocks the window.
 */
export function askInPopup<T>(address: string, isAnswer: (data: any) => boolean): Promise<T | undefined> {
  const {origin} = new URL(address)
  const opened = window.open(address, 'brindlemoor-popup', 'popup,width=480,height=640')
  if (!opened) return Promise.reject(new ExpectedError('auth/popup-blocked'))
  endEarlier?.()
  return new Promise(resolve => {
    const end = (answer?: T) => {
      removeEventListener('message', receive)
      clearInterval(watch)
      resolve(answer)
    }
    const finish = (answer?: T) => {
      endEarlier = undefined
      opened.close()
      end(answer)
    }
    endEarlier = end
    const receive = (event: MessageEvent) => {
      if (event.origin === origin && event.source === opened && isAnswer(event.data)) finish(event.data)
    }
    const watch = setInterval(() => {
      if (opened.closed) finish()
    }, 300)
    addEventListener('message', receive)
  })
}
