import {servers} from '~/platform/servers.web'

export interface ProviderAnswer {
  readonly token: string
  readonly nonce?: string
}

/** An outside account is chosen in a window of its own, which tells its answer to this one. Nothing when it is closed before; rejects when the browser does not open it. */
export function providerSignIn(provider: 'google' | 'facebook' | 'apple'): Promise<ProviderAnswer | undefined> {
  const base = new URL(servers.auth)
  const opened = window.open(`${base.href}/provider/${provider}`, 'sign-in', 'popup,width=480,height=640')
  if (!opened) return Promise.reject(new Error('auth/popup-blocked'))
  return new Promise(resolve => {
    const finish = (answer?: ProviderAnswer) => {
      removeEventListener('message', receive)
      clearInterval(watch)
      opened.close()
      resolve(answer)
    }
    const receive = (event: MessageEvent) => {
      if (event.origin === base.origin && event.source === opened && event.data?.provider === provider)
        finish(event.data)
    }
    const watch = setInterval(() => {
      if (opened.closed) finish()
    }, 300)
    addEventListener('message', receive)
  })
}
