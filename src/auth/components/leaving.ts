import {useEffect} from 'react'
import {clearAuthError} from '~/auth/operations/account'
import {NavigationService} from '~/base/navigation'
import {useDispatch} from '~/base/react'

/** Begins without the failure of another screen, and takes none along when it is left. Returns the way back. */
export function useFreshForm() {
  const dispatch = useDispatch()
  useEffect(() => {
    dispatch(clearAuthError())
    return () => void dispatch(clearAuthError())
  }, [dispatch])
  return NavigationService.back
}
