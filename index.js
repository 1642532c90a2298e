import '~/platform/phone/polyfills'
import '~/platform/phone/pluralRules'
import {registerRootComponent} from 'expo'
import {AppRegistry, LogBox} from 'react-native'
import {App} from '~/app/App'

// Expo's native projects look for "main", any other for the app's name.
registerRootComponent(App)
AppRegistry.registerComponent('Brindlemoor', () => App)
LogBox.ignoreAllLogs()
