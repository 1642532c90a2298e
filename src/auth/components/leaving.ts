import {useEffect} from 'react'
import {clearAuthError} from '~/auth/operations/account'
import {NavigationService} from '~/base/navigation'
import {useDispatch} from '~/base/react'

/** Begins without the failure of another screen, and takes none along on the way back, which it returns. */
export function useFreshForm() {
  const dispatch = useDispatch()
  useEffect(() => {
    dispatch(clearAuthError())
  }, [dispatch])
  return () => {
    dispatch(clearAuthError())
    NavigationService.back()
  }
}
