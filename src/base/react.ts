import {useDispatch as useReduxDispatch, useSelector, useStore as useReduxStore} from 'react-redux'
import type {Dispatch, Query, RootState} from '~/base/store'

export const useQuery = useSelector as <T>(query: Query<T>, same?: (a: T, b: T) => boolean) => T
export const useDispatch = useReduxDispatch as () => Dispatch
export const useStore = useReduxStore as unknown as () => {dispatch: Dispatch; getState: () => RootState}
