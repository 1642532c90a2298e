/** For tests: the app's dialogs and its alert, drawn over a page. */
import {render} from '@testing-library/react'
import type {ReactNode} from 'react'
import {AllModals} from '~/app/AllModals'
import type {Store} from '~/base/createStore'
import {Provider} from '~/base/react'
import {AlertModal} from '~/ui/dialog/AlertModal'

export const drawDialogs = (store: Store, page?: ReactNode) =>
  render(
    <Provider store={store}>
      {page}
      <AllModals />
      <AlertModal />
    </Provider>,
  )
