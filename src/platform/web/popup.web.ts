import {ExpectedError} from '~/base/errors'

/** Opens a page in a window of its own and resolves to the message that it posts back; to nothing when it is closed before. Rejects when the browser blocks the window. */
export function askInPopup<T>(address: string, isAnswer: (data: any) => boolean): Promise<T | undefined> {
  const {origin} = new URL(address)
  const opened = window.open(address, 'brindlemoor-popup', 'popup,width=480,height=640')
  if (!opened) return Promise.reject(new ExpectedError('auth/popup-blocked'))
  return new Promise(resolve => {
    const finish = (answer?: T) => {
      removeEventListener('message', receive)
      clearInterval(watch)
      opened.close()
      resolve(answer)
    }
    const receive = (event: MessageEvent) => {
      if (event.origin === origin && event.source === opened && isAnswer(event.data)) finish(event.data)
    }
    const watch = setInterval(() => {
      if (opened.closed) finish()
    }, 300)
    addEventListener('message', receive)
  })
}
