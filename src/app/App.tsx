import {Provider} from 'react-redux'
import {AllModals} from '~/app/AllModals'
import {dialogs} from '~/app/dialogs'
import {AppNavigator} from '~/app/navigator/AppNavigator'
import {screens} from '~/app/screens'
import {createStore} from '~/app/store'
import {makeAvailable} from '~/base/available'
import {AlertModal} from '~/ui/dialog/AlertModal'

makeAvailable([...Object.keys(screens), ...Object.keys(dialogs)])
const store = createStore()

export function App() {
  return (
    <Provider store={store as never}>
      <AppNavigator />
      <AllModals />
      <AlertModal />
    </Provider>
  )
}
