/** What Expo generates the Android and iOS projects from. */
const {version, buildNumber} = require('./package.json')

const APP_ID = 'online.brindlemoor'
/** The servers compare this number with the oldest version that they accept. */
const BUILD_NUMBER = Number(process.env.BRINDLEMOOR_BUILD_NUMBER || buildNumber)
const fonts = Object.entries({600: '600SemiBold', 800: '800ExtraBold'}).map(([weight, name]) => ({
  weight: Number(weight),
  path: `./node_modules/@expo-google-fonts/nunito/${name}/Nunito_${name}.ttf`,
}))

module.exports = {
  name: 'Brindlemoor',
  slug: 'brindlemoor',
  scheme: 'brindlemoor',
  version,
  icon: './assets/out/phones/icons/app.png',
  platforms: ['android', 'ios'],
  userInterfaceStyle: 'automatic',
  android: {package: APP_ID, versionCode: BUILD_NUMBER},
  ios: {bundleIdentifier: APP_ID, buildNumber: String(BUILD_NUMBER), supportsTablet: true},
  plugins: [
    ['expo-audio', {enableBackgroundPlayback: false}],
    ['expo-image-picker', {cameraPermission: false}],
    'expo-localization',
    ['expo-notifications', {icon: './assets/out/phones/icons/ic_notification.png'}],
    'expo-secure-store',
    [
      'expo-font',
      {ios: {fonts: fonts.map(({path}) => path)}, android: {fonts: [{fontFamily: 'Nunito', fontDefinitions: fonts}]}},
    ],
  ],
}
