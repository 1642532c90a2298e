import {applyMiddleware, legacy_createStore, type Middleware, type Reducer} from 'redux'
import {thunk} from 'redux-thunk'
import {rootReducer, type Dispatch, type RootState} from '~/base/store'

export interface Store { readonly dispatch: Dispatch; getState(): RootState; subscribe(listener: () => void): () => void }

/** The one store of the app; tests make their own. */
export const createStore = (...more: Middleware[]) =>
  legacy_createStore(rootReducer as unknown as Reducer, {}, applyMiddleware(thunk, ...more)) as unknown as Store
