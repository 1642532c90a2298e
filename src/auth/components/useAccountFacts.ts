/*
 * Requests the account facts on mount and returns them from shared state, so other readers of that
 * key see the same value.
 */
import {useEffect} from 'react'
import {readAccountFacts} from '~/auth/operations/accountFacts'
import {KEY_ACCOUNT_FACTS} from '~/auth/state'
import {useDispatch, useQuery} from '~/base/react'

/** Nothing until they have been read. */
export function useAccountFacts() {
  const dispatch = useDispatch()
  useEffect(() => void dispatch(readAccountFacts()), [dispatch])
  return useQuery(KEY_ACCOUNT_FACTS)
}
