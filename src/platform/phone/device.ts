/*
 * Fulfils the app's `Device` contract on iOS and Android with React Native and Expo modules. Most
 * of it is thin adaptation: null becomes undefined, subscriptions become stop functions, and
 * several failures become false or nothing. The locale and the pixel ratio are read once, when the
 * module loads, while the window size and visibility are asked for on each call. Reduced motion is
 * fetched at load too, but arrives later.
 */
import AsyncStorage from '@react-native-async-storage/async-storage'
import {reloadAppAsync} from 'expo'
import {setStringAsync} from 'expo-clipboard'
import {activateKeepAwakeAsync, deactivateKeepAwake} from 'expo-keep-awake'
import {getLocales} from 'expo-localization'
import {getNetworkStateAsync} from 'expo-network'
import * as SecureStore from 'expo-secure-store'
import {AccessibilityInfo, Alert, AppState, Dimensions, Linking, PixelRatio, Platform, Vibration} from 'react-native'
import type {Device} from '~/platform/services'
import {isOpenable} from '~/platform/addresses'
import {licences} from '~/platform/phone/licences'
import {createSpeech} from '~/platform/speech'

const ignore = () => undefined
let reducedMotion = false
AccessibilityInfo.isReduceMotionEnabled().then(on => {
  reducedMotion = on
})

export const device: Device = {
  os: Platform.OS as 'ios' | 'android',
  storage: {
    // AsyncStorage gives null for a missing key, where the contract wants undefined.
    getItem: async key => (await AsyncStorage.getItem(key)) ?? undefined,
    setItem: (key, value) => AsyncStorage.setItem(key, value),
    removeItem: key => AsyncStorage.removeItem(key),
    getAllKeys: async () => [...(await AsyncStorage.getAllKeys())],
  },
  secrets: {
    get: async key => (await SecureStore.getItemAsync(key).catch(ignore)) ?? undefined,
    // A failed write is dropped silently, so a caller learns of it only by reading the key again.
    set: (key, value) => SecureStore.setItemAsync(key, value).catch(ignore),
    remove: key => SecureStore.deleteItemAsync(key).catch(ignore),
  },
  locale: getLocales()[0].languageTag,
  pixelRatio: PixelRatio.get(),
  // An unknown connection state counts as online.
  isOnline: async () => (await getNetworkStateAsync()).isConnected ?? true,
  windowSize: () => Dimensions.get('window'),
  onWindowResize: handler => {
    const on = Dimensions.addEventListener('change', handler)
    return () => on.remove()
  },
  onAppState: handler => {
    const on = AppState.addEventListener('change', state => {
      // React Native has further states, such as 'unknown', which the contract does not allow;
      // they are not passed on.
      if (state === 'active' || state === 'inactive' || state === 'background') handler(state)
    })
    return () => on.remove()
  },
  onRefocus: () => () => {},
  // 'inactive' still counts as visible here.
  isVisible: () => AppState.currentState !== 'background',
  onVisible: handler => {
    const on = AppState.addEventListener('change', state => handler(state === 'active'))
    return () => on.remove()
  },
  copy: text => setStringAsync(text),
  // An address that `isOpenable` refuses gives false without reaching the system.
  open: async address =>
    isOpenable(address) &&
    Linking.openURL(address).then(
      () => true,
      () => false,
    ),
  canOpen: address => Linking.canOpenURL(address).catch(() => false),
  onLink: handler => {
    const on = Linking.addEventListener('url', ({url}) => handler(url))
    return () => on.remove()
  },
  alert: (title, message) => Alert.alert(title, message),
  announce: createSpeech((texts, isUrgent) =>
    AccessibilityInfo.announceForAccessibilityWithOptions(
      texts.join('\n'),
      isUrgent ? {queue: false, priority: 'high'} : {queue: true},
    ),
  ),
  licences,
  vibrate: ms => Vibration.vibrate(ms),
  keepAwake(awake) {
    const change = awake ? activateKeepAwakeAsync() : deactivateKeepAwake()
    // Android refuses while the app has no activity; the screen then dims as usual.
    change.catch(ignore)
  },
  reload: () => void reloadAppAsync(),
  // A getter, because the system's answer comes after this object is built; a plain property would
  // stay false for good.
  get reducedMotion() {
    return reducedMotion
  },
}
