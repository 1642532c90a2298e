/** In place of a vendor's SDK: ads and the consent form are pages of the servers, shown in a web view. */
import {useEffect, useState, useSyncExternalStore, type ComponentProps} from 'react'
import {Modal} from 'react-native'
import {WebView} from 'react-native-webview'
import {device} from '~/platform/phone/device'
import {servers} from '~/platform/servers'
import type {Ad, AdEvents, PlatformServices} from '~/platform/services'

type PageKind = 'rewarded' | 'interstitial' | 'consent'
const CONSENT_KEY = 'ad-consent'
const addressOf = (kind: PageKind) => `${servers.home}/ads/page/${kind}`

interface ShownPage {
  readonly uri: string
  close(outcome?: string): void
}
let shown: ShownPage | undefined
let onChange: (() => void) | undefined
function subscribe(listener: () => void) {
  onChange = listener
  return () => void (onChange = undefined)
}

/** Resolves to how the page has ended; to nothing when it was left or could not be loaded. */
const showPage = (kind: PageKind) =>
  new Promise<string | undefined>(resolve => {
    shown?.close()
    shown = {
      uri: addressOf(kind),
      close(outcome) {
        shown = undefined
        onChange?.()
        resolve(outcome)
      },
    }
    onChange?.()
  })

/** The page's first message says that its script runs: from then on it has a way out of its own. */
const BEGUN = 'begun'
const LONGEST_SILENCE_MS = 5000

type LayerProps = ComponentProps<PlatformServices['advertising']['Layer']>
function StandInAdLayer({Exit}: LayerProps) {
  const page = useSyncExternalStore(subscribe, () => shown)
  return page && <Page key={page.uri} page={page} Exit={Exit} />
}

function Page({page, Exit}: LayerProps & {readonly page: ShownPage}) {
  const [hasBegun, setHasBegun] = useState(false)
  const [isSilent, setIsSilent] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setIsSilent(true), LONGEST_SILENCE_MS)
    return () => clearTimeout(timer)
  }, [])
  const leave = () => page.close()
  return (
    <Modal animationType="fade" onRequestClose={leave}>
      <WebView
        source={{uri: page.uri}}
        onMessage={({nativeEvent: {data}}) => (data === BEGUN ? setHasBegun(true) : page.close(data))}
        onError={leave}
        onHttpError={leave}
      />
      {isSilent && !hasBegun && <Exit onPress={leave} />}
    </Modal>
  )
}

function createAd(kind: PageKind, {onLoaded, onEarned, onClosed}: AdEvents): Ad {
  // An ad that cannot be fetched simply never becomes ready.
  fetch(addressOf(kind)).then(
    ({ok}) => ok && onLoaded(),
    () => {},
  )
  return {
    async show() {
      void showPage(kind).then(outcome => {
        if (outcome === 'viewed') onEarned?.()
        onClosed()
      })
    },
  }
}

export const advertising: PlatformServices['advertising'] = {
  async updateConsent() {
    const choice = await device.storage.getItem(CONSENT_KEY)
    return {status: choice ? 'obtained' : 'required', isFormAvailable: true, allowsBasicAds: choice === 'allowed'}
  },
  async showConsentForm() {
    const choice = await showPage('consent')
    if (choice === 'allowed' || choice === 'denied') await device.storage.setItem(CONSENT_KEY, choice)
  },
  resetConsent: () => device.storage.removeItem(CONSENT_KEY),
  createRewardedAd: (_unitId, _userId, events) => createAd('rewarded', events),
  createInterstitial: (_unitId, events) => createAd('interstitial', events),
  Layer: StandInAdLayer,
  requestPageBreak: async () => {},
}
