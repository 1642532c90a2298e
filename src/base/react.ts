/*
 * Connects components to the store through react-redux's context, with narrower types. useQuery
 * leaves it to a subscriber to run the query and to know when to notify, and React renders again
 * when the value read differs.
 */
import {useMemo, useSyncExternalStore, type ReactNode} from 'react'
import {Provider as ReduxProvider, useDispatch as useReduxDispatch, useStore as useReduxStore} from 'react-redux'
import type {Store} from '~/base/createStore'
import type {Dispatch, Query} from '~/base/store'
import {createSubscriber} from '~/base/subscriber'

/** Everything below it reads this store. */
export const Provider = ReduxProvider as unknown as (props: {
  readonly store: Store
  readonly children?: ReactNode
}) => ReactNode
export const useDispatch = useReduxDispatch as () => Dispatch
export const useStore = useReduxStore as unknown as () => Pick<Store, 'dispatch' | 'getState'>

/** Renders again when the query's result changes. */
export function useQuery<T>(query: Query<T>, same: (a: T, b: T) => boolean = Object.is): T {
  const store = useReduxStore() as unknown as Store
  // Kept across renders, since a new subscribe function would make React subscribe anew each time.
  const subscriber = useMemo(() => createSubscriber<T>(store), [store])
  const read = () => subscriber.read(query, same)
  return useSyncExternalStore(subscriber.subscribe, read, read)
}
