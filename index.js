import './src/platform/phone/pluralRules'
import {AppRegistry, LogBox} from 'react-native'
import 'react-native-gesture-handler'
import {App} from '~/app/App'

AppRegistry.registerComponent('Brindlemoor', () => App)
LogBox.ignoreAllLogs()
