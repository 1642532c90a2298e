/** A page has rewarded ads only, from a script that is fetched when the first one is asked for. */
import {ExpectedError} from '~/base/errors'
import type {AdBreak, PlatformServices} from '~/platform/services'

const page = globalThis as {pageAds?: {requestBreak(request: AdBreak): void}}
/**
 * Shared by all requests: the first one starts the fetch, and later ones wait for the same
 * promise, whatever address they pass.
 */
let loading: Promise<void> | undefined

const loadScript = (src: string) =>
  new Promise<void>((resolve, reject) => {
    const script = Object.assign(document.createElement('script'), {src, async: true})
    script.addEventListener('load', () => resolve())
    script.addEventListener('error', () => {
      script.remove()
      // Without this the rejected promise would be kept and each later request would fail at once.
      // Cleared, the next request fetches the script again.
      loading = undefined
      reject(new ExpectedError('The ad script could not be loaded'))
    })
    document.head.append(script)
  })

export const advertising: PlatformServices['advertising'] = {
  async requestPageBreak(scriptUrl, request) {
    await (loading ??= loadScript(scriptUrl))
    // The script can load and still not define pageAds. The request is then rejected before
    // anything is shown.
    if (!page.pageAds) throw new ExpectedError('The ad script was blocked')
    page.pageAds.requestBreak(request)
  },
  Layer: () => null,
  updateConsent: async () => undefined,
  showConsentForm: async () => {},
  resetConsent: async () => {},
  createRewardedAd: () => undefined,
  createInterstitial: () => undefined,
}
