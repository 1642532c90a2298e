import {applyMiddleware, legacy_createStore, type Reducer} from 'redux'
import {thunk} from 'redux-thunk'
import {rootReducer, type Dispatch, type RootState} from '~/base/store'

export interface Store {
  readonly dispatch: Dispatch
  getState(): RootState
  subscribe(listener: () => void): () => void
}

/** The app has one; each test and showroom makes its own. */
export const createStore = () =>
  legacy_createStore(rootReducer as unknown as Reducer, {}, applyMiddleware(thunk)) as unknown as Store
