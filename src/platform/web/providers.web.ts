import {servers} from '~/platform/servers.web'
import {askInPopup} from '~/platform/web/popup.web'

interface ProviderAnswer {
  readonly token: string
  readonly nonce?: string
}

/** An outside account is chosen in a window of its own, which tells its answer to this one. Nothing when it is closed before; rejects when the browser does not open it. */
export function providerSignIn(provider: 'google' | 'facebook' | 'apple'): Promise<ProviderAnswer | undefined> {
  return askInPopup(`${servers.auth}/provider/${provider}`, data => data?.provider === provider)
}
