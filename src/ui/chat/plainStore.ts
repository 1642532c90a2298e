/** The store without the app around it: for tests, and for the page on which the chats are looked at. */
import {applyMiddleware, legacy_createStore, type Reducer} from 'redux'
import {thunk} from 'redux-thunk'
import type {useStore} from '~/base/react'
import {rootReducer} from '~/base/store'

export type Store = ReturnType<typeof useStore>
export const createStore = () => legacy_createStore(rootReducer as unknown as Reducer, {}, applyMiddleware(thunk)) as unknown as Store
