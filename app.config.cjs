/** What Expo generates the Android and iOS projects from. */
const {AndroidConfig, withAndroidManifest, withEntitlementsPlist, withGradleProperties} = require('expo/config-plugins')
const {version, buildNumber} = require('./package.json')

const APP_ID = 'online.brindlemoor'
/** The servers compare this number with the oldest version that they accept. */
const BUILD_NUMBER = Number(process.env.BRINDLEMOOR_BUILD_NUMBER || buildNumber)
const fonts = Object.entries({600: '600SemiBold', 800: '800ExtraBold'}).map(([weight, name]) => ({
  weight: Number(weight),
  path: `./node_modules/@expo-google-fonts/nunito/${name}/Nunito_${name}.ttf`,
}))

const APP_ICON = './assets/out/phones/icons/app.png'
const NIGHT = '#171a3c'

/** All notifications are local ones. Without an entitlement for others a free Apple account can sign the app. */
const withoutRemoteNotifications = config =>
  withEntitlementsPlist(config, ios => {
    delete ios.modResults['aps-environment']
    return ios
  })

/** Release builds for Android refuse `http` otherwise, and the local world speaks nothing else. */
const withPlainHttp = config =>
  withAndroidManifest(config, android => {
    const isSecure = process.env.BRINDLEMOOR_SERVERS?.startsWith('https:')
    android.modResults.manifest.application[0].$['android:usesCleartextTraffic'] = String(!isSecure)
    return android
  })

/** Without this setting all stored values together may take 6 MB, which long private chats alone can reach. */
const withRoomForStorage = config =>
  withGradleProperties(config, android => {
    AndroidConfig.BuildProperties.updateAndroidBuildProperty(android.modResults, 'AsyncStorage_db_size_in_MB', '200')
    return android
  })

module.exports = {
  name: 'Brindlemoor',
  slug: 'brindlemoor',
  scheme: 'brindlemoor',
  version,
  icon: APP_ICON,
  platforms: ['android', 'ios'],
  android: {
    package: APP_ID,
    versionCode: BUILD_NUMBER,
    adaptiveIcon: {foregroundImage: APP_ICON, backgroundColor: NIGHT},
    // Packages ask for these, and the app uses none.
    blockedPermissions: ['SYSTEM_ALERT_WINDOW', 'READ_EXTERNAL_STORAGE', 'WRITE_EXTERNAL_STORAGE'].map(
      name => `android.permission.${name}`,
    ),
  },
  ios: {
    bundleIdentifier: APP_ID,
    buildNumber: String(BUILD_NUMBER),
    supportsTablet: true,
    userInterfaceStyle: 'automatic',
    // The launch screen is dark in both themes.
    infoPlist: {UIStatusBarStyle: 'UIStatusBarStyleLightContent'},
  },
  plugins: [
    // What comes first here has the last word.
    withoutRemoteNotifications,
    withPlainHttp,
    withRoomForStorage,
    [
      'expo-audio',
      {
        enableBackgroundPlayback: false,
        microphonePermission: 'In games with voice the other players hear you while you speak.',
      },
    ],
    [
      'expo-image-picker',
      {cameraPermission: false, photosPermission: 'A photo of yours can stand behind your avatar when you share it.'},
    ],
    'expo-localization',
    ['expo-notifications', {icon: './assets/out/phones/icons/ic_notification.png'}],
    ['expo-secure-store', {faceIDPermission: false}],
    ['expo-splash-screen', {image: APP_ICON, imageWidth: 240, backgroundColor: NIGHT}],
    [
      'expo-font',
      {ios: {fonts: fonts.map(({path}) => path)}, android: {fonts: [{fontFamily: 'Nunito', fontDefinitions: fonts}]}},
    ],
  ],
}
