import {useEffect} from 'react'
import {CloudflareTurnstileView} from '~/auth/components/CloudflareTurnstileView'
import {keepClearanceFresh} from '~/auth/operations/botCheck'

/** The last layer over all screens, for the whole life of the app. It draws nothing while no check is under way. */
export function CloudflareTurnstileBackgroundRefresh() {
  useEffect(keepClearanceFresh, [])
  return <CloudflareTurnstileView />
}
