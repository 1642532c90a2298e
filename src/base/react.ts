import type {ReactNode} from 'react'
import {
  Provider as ReduxProvider,
  useDispatch as useReduxDispatch,
  useSelector,
  useStore as useReduxStore,
} from 'react-redux'
import type {Store} from '~/base/createStore'
import type {Dispatch, Query} from '~/base/store'

/** Everything below it reads this store. */
export const Provider = ReduxProvider as unknown as (props: {
  readonly store: Store
  readonly children?: ReactNode
}) => ReactNode
export const useQuery = useSelector as <T>(query: Query<T>, same?: (a: T, b: T) => boolean) => T
export const useDispatch = useReduxDispatch as () => Dispatch
export const useStore = useReduxStore as unknown as () => Pick<Store, 'dispatch' | 'getState'>
