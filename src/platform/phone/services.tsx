import {BackHandler, Share, View} from 'react-native'
import {googleSignIn} from '~/platform/phone/googleSignIn'
import {native} from '~/platform/phone/native'
import {pictures} from '~/platform/phone/pictures'
import type {PlatformServices as Services} from '~/platform/services'

const nothing = async () => undefined
const neverStops = () => () => {}
const unavailable = async (): Promise<never> => {
  throw Object.assign(new Error('This sign-in is not part of this build'), {code: 'auth/operation-not-allowed'})
}

export const PlatformServices: Services = {
  store: native<Services['store']>('BrindlemoorStore', {getProducts: async () => [], buy: nothing}),
  pushMessaging: native<Services['pushMessaging']>('BrindlemoorPush', {
    getToken: nothing,
    hasPermission: async () => 'notDetermined',
    requestPermission: async () => false,
    onMessage: neverStops,
    onNotificationOpened: neverStops,
    getInitialNotification: nothing,
    subscribeToTopic: nothing,
    unsubscribeFromTopic: nothing,
    setBackgroundMessageHandler: () => {},
  }),
  firebaseAuth: native<Services['firebaseAuth']>('BrindlemoorOldSignIn', {
    currentUser: undefined,
    onAuthStateChanged: handler => {
      handler(undefined)
      return () => {}
    },
    signInWithEmail: unavailable,
    createUserWithEmail: unavailable,
    signInWithCredential: unavailable,
    signOut: nothing,
  }),
  referralLinks: native<Services['referralLinks']>('BrindlemoorLinks', {
    buildShortLink: async link => link,
    getInitialLink: nothing,
  }),
  localNotifications: native<Services['localNotifications']>('BrindlemoorNotifications', {
    createChannel: nothing,
    schedule: nothing,
    cancel: nothing,
    clearShown: nothing,
    onPressed: neverStops,
  }),
  crashReporting: native<Services['crashReporting']>('BrindlemoorCrashes', {
    start: () => {},
    setUserId: () => {},
    addBreadcrumb: () => {},
    report: () => {},
  }),
  deviceInformation: native<Services['deviceInformation']>('BrindlemoorDeviceInformation', {
    buildNumber: 0,
    model: '',
    brand: '',
    manufacturer: '',
    deviceName: '',
    deviceId: '',
    systemName: '',
    systemVersion: '',
  }),
  googleSignIn,
  facebookSignIn: native<Services['facebookSignIn']>('BrindlemoorFacebook', {
    signIn: async () => false,
    signOut: nothing,
  }),
  appleSignIn: native<Services['appleSignIn']>('BrindlemoorApple', {signIn: async () => false}),
  advertising: native<Services['advertising']>('BrindlemoorAds', {
    start: nothing,
    updateConsent: nothing,
    createRewardedAd: nothing,
    createInterstitial: nothing,
  }),
  permissions: native<Services['permissions']>('BrindlemoorPermissions', {
    checkMicrophone: async () => 'denied',
    requestMicrophone: async () => 'denied',
    checkNotifications: async () => 'denied',
    requestNotifications: async () => 'denied',
  }),
  shareSheet: {
    open: async ({title, message, url}) =>
      (await Share.share({title, message: [message, url].filter(Boolean).join('\n')})).action === Share.sharedAction,
  },
  backButton: {
    addListener: handler => {
      const on = BackHandler.addEventListener('hardwareBackPress', handler)
      return () => on.remove()
    },
  },
  imagePicker: native<Services['imagePicker']>('BrindlemoorImagePicker', {pick: nothing}),
  imageFilter: ({filterSettings: {brightness}, style, children}) => (
    <View style={[{filter: [{brightness}]}, style]}>{children}</View>
  ),
  createImageSource: name => pictures(name),
}
