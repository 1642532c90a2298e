/*
 * Assembles the phone's `PlatformServices`. Services without a vendor's SDK come from
 * `notInThisBuild`, larger ones from their own modules, and the small ones are adapted here from
 * Expo and React Native. The adapters reduce each library's result to what the contract knows: a
 * permission becomes one of three words, a picked image just its uri, and a missing device detail
 * an empty string.
 */
import {nativeBuildVersion} from 'expo-application'
import {getRecordingPermissionsAsync, requestRecordingPermissionsAsync} from 'expo-audio'
import * as Device from 'expo-device'
import {launchImageLibraryAsync} from 'expo-image-picker'
import {getPermissionsAsync, requestPermissionsAsync} from 'expo-notifications'
import {shareAsync} from 'expo-sharing'
import {BackHandler, Linking, Share, View} from 'react-native'
import {advertising} from '~/platform/phone/advertising'
import {localNotifications, pushMessaging} from '~/platform/phone/notifications'
import {notInThisBuild} from '~/platform/phone/notInThisBuild'
import {pictures} from '~/platform/phone/pictures'
import type {Permission, PlatformServices as Services} from '~/platform/services'

/**
 * Serves checks and requests alike, as both answer in the same form. Not granted with
 * `canAskAgain` true gives 'denied'; with false it gives 'blocked', when asking again is of no
 * use.
 */
const permission = (ask: () => Promise<{granted: boolean; canAskAgain: boolean}>) => async (): Promise<Permission> => {
  const {granted, canAskAgain} = await ask()
  if (granted) return 'granted'
  return canAskAgain ? 'denied' : 'blocked'
}

/**
 * The order matters: an entry after the spread replaces one of the same name from
 * `notInThisBuild`.
 */
export const PlatformServices: Services = {
  ...notInThisBuild,
  advertising,
  pushMessaging,
  localNotifications,
  referralLinks: {
    // Short links need a vendor's service; the long link does the same.
    buildShortLink: async link => link,
    getInitialLink: async () => (await Linking.getInitialURL()) ?? undefined,
  },
  deviceInformation: {
    buildNumber: Number(nativeBuildVersion) || 0,
    model: Device.modelName ?? '',
    brand: Device.brand ?? '',
    manufacturer: Device.manufacturer ?? '',
    deviceName: Device.deviceName ?? '',
    deviceId: Device.modelId ?? Device.designName ?? '',
    systemName: Device.osName ?? '',
    systemVersion: Device.osVersion ?? '',
  },
  permissions: {
    checkMicrophone: permission(getRecordingPermissionsAsync),
    requestMicrophone: permission(requestRecordingPermissionsAsync),
    checkNotifications: permission(getPermissionsAsync),
    requestNotifications: permission(requestPermissionsAsync),
  },
  shareSheet: {
    async open({title, message, url}) {
      if (url?.startsWith('file:')) {
        // The system does not tell whether a file was really sent.
        await shareAsync(url, {dialogTitle: title})
        return true
      }
      // The address goes into the text because Android's share sheet takes no separate url.
      // `filter` drops a missing part, so a message alone gets no empty line after it.
      const {action} = await Share.share({title, message: [message, url].filter(Boolean).join('\n')})
      // Android reports `sharedAction` even when the player closes the sheet, so false comes only
      // from iOS.
      return action === Share.sharedAction
    },
  },
  backButton: {
    addListener(handler) {
      const subscription = BackHandler.addEventListener('hardwareBackPress', handler)
      return () => subscription.remove()
    },
  },
  imagePicker: {
    async pick() {
      const {assets} = await launchImageLibraryAsync({mediaTypes: 'images'})
      // A cancelled choice has no assets and gives undefined.
      return assets?.[0] && {uri: assets[0].uri}
    },
  },
  // The filters apply in this order, sepia first. The caller's style comes last, so it wins where
  // both set the same property.
  imageFilter: ({filter: {brightness, sepia}, style, children}) => (
    <View style={[{filter: [{sepia}, {brightness}]}, style]}>{children}</View>
  ),
  pictureSource: name => pictures(name),
}
