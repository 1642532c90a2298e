import AsyncStorage from '@react-native-async-storage/async-storage'
import {
  AccessibilityInfo,
  Alert,
  AppState,
  Dimensions,
  I18nManager,
  Linking,
  PixelRatio,
  Platform,
  Vibration,
} from 'react-native'
import {native} from '~/platform/phone/native'
import type {Device} from '~/platform/services'

const extras = native('BrindlemoorDevice', {
  copy: (_text: string): Promise<boolean> => Promise.resolve(false),
  isOnline: (): Promise<boolean> => Promise.resolve(true),
  keepAwake: (_awake: boolean) => {},
  reload: () => {},
})
let reducedMotion = false
AccessibilityInfo.isReduceMotionEnabled().then(on => {
  reducedMotion = on
})

export const device: Device = {
  os: Platform.OS as 'ios' | 'android',
  storage: {
    getItem: async key => (await AsyncStorage.getItem(key)) ?? undefined,
    setItem: (key, value) => AsyncStorage.setItem(key, value),
    removeItem: key => AsyncStorage.removeItem(key),
    getAllKeys: async () => [...(await AsyncStorage.getAllKeys())],
  },
  locale: (I18nManager.getConstants().localeIdentifier ?? 'en').replaceAll('_', '-'),
  pixelRatio: PixelRatio.get(),
  isOnline: extras.isOnline,
  windowSize: () => Dimensions.get('window'),
  onWindowResize: handler => {
    const on = Dimensions.addEventListener('change', handler)
    return () => on.remove()
  },
  onAppState: handler => {
    const on = AppState.addEventListener('change', state => {
      if (state === 'active' || state === 'inactive' || state === 'background') handler(state)
    })
    return () => on.remove()
  },
  onVisible: handler => {
    const on = AppState.addEventListener('change', state => handler(state === 'active'))
    return () => on.remove()
  },
  copy: extras.copy,
  open: address =>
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
  vibrate: ms => Vibration.vibrate(ms),
  keepAwake: extras.keepAwake,
  reload: extras.reload,
  get reducedMotion() {
    return reducedMotion
  },
}
