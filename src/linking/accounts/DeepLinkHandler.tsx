import {useEffect, useState} from 'react'
import {succeeds} from '~/base/answers'
import {useDispatch, useQuery} from '~/base/react'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {
  extractCallbackDataFromUrl,
  providerOfCallback,
  type CallbackData,
  type ProviderId,
} from '~/linking/accounts/callbacks'
import {device, PlatformServices} from '~/platform/current'

/** Watches for callback links. One that starts the app is held until the player is signed in again. */
export function DeepLinkHandler() {
  const dispatch = useDispatch()
  const isSignedIn = useQuery(state => !!ownPlayerId(state))
  const [callback, setCallback] = useState<{readonly provider: ProviderId; readonly data: CallbackData}>()

  useEffect(() => {
    let lastUrl: string | undefined
    const receive = (url = '') => {
      const provider = providerOfCallback(url)
      // A link that starts the app may arrive as an event too, and its code is good only once.
      if (!provider || url === lastUrl) return
      lastUrl = url
      const data = extractCallbackDataFromUrl(url)
      if (data) setCallback({provider, data})
      // The code must not stay in the browser's history.
      device.clearPageQuery?.()
    }
    void succeeds(async () => receive(await PlatformServices.referralLinks.getInitialLink()))
    return device.onLink(receive)
  }, [])

  useEffect(() => {
    if (!callback || !isSignedIn) return
    void succeeds(async () => {
      const {handleOAuthCallback} = await loadOperations()
      setCallback(undefined)
      await dispatch(handleOAuthCallback(callback.provider, callback.data))
    })
  }, [dispatch, callback, isSignedIn])
  return null
}
const loadOperations = () => import('~/linking/accounts/operations')
