/** What the device gives, as the app wants it. Each platform has a folder with its own form of this. */
import type {ComponentType, ReactNode} from 'react'

export type Stop = () => void
export type Permission = 'granted' | 'denied' | 'blocked'
export interface ImageSource {
  readonly uri: string
}
export interface PushMessage {
  readonly data: Readonly<Record<string, string | undefined>>
  /** What the player is shown while the app is out of sight. */
  readonly notification?: {readonly title: string; readonly body: string}
}
export interface LocalNotification {
  readonly id: string
  readonly channelId: string
  readonly title: string
  readonly body: string
  readonly data?: PushMessage['data']
}
export interface Ad {
  /** Resolves once the ad is on the screen; rejects when it cannot be shown. */
  show(): Promise<void>
}
export interface AdEvents {
  onLoaded(): void
  /** Rewarded ads only, before `onClosed`. */
  onEarned?(): void
  onClosed(): void
}
interface AdConsentInfo {
  readonly status: 'required' | 'obtained' | 'notRequired'
  readonly isFormAvailable: boolean
  readonly allowsBasicAds: boolean
}
/** A request to the page's ad script. */
export interface AdBreak {
  readonly type: 'reward'
  readonly name: string
  onReady(show: () => void): void
  onViewed(): void
  onDismissed(): void
  onClosed(): void
  /** "viewed", "dismissed", or why there was no ad. */
  onDone(status: string): void
}
export interface StoreProduct {
  readonly productId: string
  /** In the player's money, for comparing products. */
  readonly price: number
  readonly priceText: string
  readonly description: string
}

export interface PlatformServices {
  /** What is sold for money. A build without a store has no products. */
  readonly store: {
    getProducts(): Promise<readonly StoreProduct[]>
    /** Resolves to the receipt, or to nothing when the player cancels. */
    buy(productId: string, orderId: string): Promise<string | undefined>
    /** The receipt of an order that was begun earlier; nothing as long as it is not paid. */
    getReceipt(orderId: string): Promise<string | undefined>
  }
  readonly pushMessaging: {
    isSupported(): boolean
    getToken(): Promise<string | undefined>
    hasPermission(): Promise<'authorized' | 'provisional' | 'denied' | 'notDetermined'>
    requestPermission(): Promise<boolean>
    onMessage(handler: (message: PushMessage) => void): Stop
    onNotificationOpened(handler: (message: PushMessage) => void): Stop
    getInitialNotification(): Promise<PushMessage | undefined>
    subscribeToTopic(topic: string): Promise<void>
    unsubscribeFromTopic(topic: string): Promise<void>
    setBackgroundMessageHandler(handler: (message: PushMessage) => Promise<void>): void
  }
  /** The older sign-in, for accounts that still use it. Failures carry its own `code`. */
  readonly firebaseAuth: {
    readonly currentUser: OldUser | undefined
    onAuthStateChanged(handler: (user: OldUser | undefined) => void): Stop
    signInWithEmail(email: string, password: string): Promise<OldUser>
    createUserWithEmail(email: string, password: string): Promise<OldUser>
    signInWithCredential(credential: OldCredential): Promise<OldUser>
    signOut(): Promise<void>
  }
  readonly referralLinks: {
    buildShortLink(
      link: string,
      options: {androidPackageId: string; iosBundleId: string; appStoreId: string},
    ): Promise<string>
    getInitialLink(): Promise<string | undefined>
  }
  readonly localNotifications: {
    createChannel(channel: {id: string; name: string}): Promise<void>
    show(notification: LocalNotification): Promise<void>
    schedule(notification: LocalNotification & {readonly at: number}): Promise<void>
    cancel(id: string): Promise<void>
    /** Takes away those already shown; scheduled ones stay. */
    clearShown(): Promise<void>
    onPressed(handler: (message: PushMessage) => void): Stop
  }
  readonly crashReporting: {
    start(options: {shouldReport(error: unknown): boolean}): void
    setUserId(id: string | undefined): void
    addBreadcrumb(crumb: {message: string; category: string; data?: Record<string, unknown>}): void
    report(error: Error): void
  }
  readonly deviceInformation: {
    readonly buildNumber: number
    readonly model: string
    readonly brand: string
    readonly manufacturer: string
    readonly deviceName: string
    readonly deviceId: string
    readonly systemName: string
    readonly systemVersion: string
  }
  /** False when the player has changed their mind or the device has no such sign-in; `error` when it could not open. */
  readonly googleSignIn: {signIn(): Promise<string | false | {readonly error: unknown}>; signOut(): Promise<void>}
  readonly facebookSignIn: {
    signIn(): Promise<{accessToken?: string; authenticationToken?: string; nonce?: string} | false>
    signOut(): Promise<void>
  }
  readonly appleSignIn: {signIn(): Promise<{appleIdentityToken: string; appleNonce?: string} | false>}
  readonly advertising: {
    /** Phones. An ad starts loading when it is created, and is shown once. */
    updateConsent(): Promise<AdConsentInfo | undefined>
    showConsentForm(): Promise<void>
    resetConsent(): Promise<void>
    createRewardedAd(unitId: string, verificationUserId: string, events: AdEvents): Ad | undefined
    createInterstitial(unitId: string, events: AdEvents): Ad | undefined
    /** Lies over everything, for ads that the app itself has to draw. */
    /** `Exit` is the app's own way out of a page that does not come to life. */
    readonly Layer: ComponentType<{readonly Exit: ComponentType<{readonly onPress: () => void}>}>
    /** Browsers. Rejects when the script cannot be had. */
    requestPageBreak(scriptUrl: string, request: AdBreak): Promise<void>
  }
  readonly permissions: {
    checkMicrophone(): Promise<Permission>
    requestMicrophone(): Promise<Permission>
    checkNotifications(): Promise<Permission>
    requestNotifications(): Promise<Permission>
  }
  readonly shareSheet: {open(what: {title?: string; message?: string; url?: string}): Promise<boolean>}
  /** The newest handler is asked first; one that answers true ends the press. */
  readonly backButton: {addListener(handler: () => boolean): Stop}
  readonly imagePicker: {pick(): Promise<ImageSource | undefined>}
  readonly imageFilter: ComponentType<{filter: ImageFilter; style?: object; children?: ReactNode}>
  pictureSource(name: string): ImageSource
}
interface OldUser {
  readonly uid: string
  readonly email?: string
  readonly providerIds: readonly string[]
  getIdToken(force?: boolean): Promise<string>
}
export interface OldCredential {
  readonly provider: 'google' | 'facebook' | 'apple'
  readonly token: string
  readonly nonce?: string
}
/** 0 is no sepia; 1 is a picture's own brightness. */
export interface ImageFilter {
  readonly sepia: number
  readonly brightness: number
}

export interface Licence {
  readonly name: string
  readonly version: string
  /** "MIT" */
  readonly identifier?: string
  readonly text?: string
}
export interface AnnounceOptions {
  /** Interrupts what is not urgent. Of that, the oldest is dropped when too much waits. */
  readonly isUrgent?: boolean
  /** Asked when its turn comes, unless it is urgent: what no longer holds is left out. */
  readonly isOutdated?: () => boolean
}

/** The device itself, which needs no vendor's service. What is optional only some platforms have. */
export interface Device {
  readonly os: 'web' | 'desktop' | 'ios' | 'android'
  readonly storage: {
    getItem(key: string): Promise<string | undefined>
    setItem(key: string, value: string): Promise<void>
    removeItem(key: string): Promise<void>
    getAllKeys(): Promise<string[]>
  }
  /** Encrypted on phones; a browser's tab keeps it until it is closed. It never rejects: what cannot be read is absent. */
  readonly secrets?: {
    get(key: string): Promise<string | undefined>
    set(key: string, value: string): Promise<void>
    remove(key: string): Promise<void>
  }
  /** As "de-AT"; the region may be missing. */
  readonly locale: string
  readonly pixelRatio: number
  isOnline(): Promise<boolean>
  windowSize(): {width: number; height: number}
  onWindowResize(handler: () => void): Stop
  /** Phones only: the browser's page stays at work when it is covered. */
  onAppState(handler: (state: 'active' | 'inactive' | 'background') => void): Stop
  /** Also in the browser: true while the player can see the app. */
  isVisible(): boolean
  onVisible(handler: (visible: boolean) => void): Stop
  /** The player is back from another window, beside which the app stayed visible. */
  onRefocus(handler: () => void): Stop
  copy(text: string): Promise<boolean>
  /** False when nothing on the device can open the address. */
  open(address: string): Promise<boolean>
  canOpen(address: string): Promise<boolean>
  /** In a browser: the host that serves the page. */
  readonly pageHost?: string
  /** In a browser: goes to that address in this tab. */
  leavePage?(address: string): void
  /** In a browser: takes the query off the page's address, without a reload. */
  clearPageQuery?(): void
  onLink(handler: (address: string) => void): Stop
  /** A message that does not need the app's own dialogs. */
  alert(title: string, message?: string): void
  /** A screen reader says this. */
  announce?(text: string, options?: AnnounceOptions): void
  /** Of the packages in this build. */
  licences(): Promise<readonly Licence[]>
  vibrate(ms: number): void
  keepAwake(awake: boolean): void
  readonly fullscreen?: {
    isOn(): boolean
    set(on: boolean): Promise<void>
    onChange(handler: (on: boolean) => void): Stop
  }
  reload(): void
  /** Browsers: whether the site has a newer build than this page, which may have taken scripts away. */
  hasNewRelease?(): Promise<boolean>
  readonly reducedMotion: boolean
  /** The desktop edition's shell. */
  readonly shell?: {readonly steamId: string | undefined; send(command: 'EXIT_GAME'): void}
}
