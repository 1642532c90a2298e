import {useEffect, useState} from 'react'

/** True once the component has been shown for that long. */
export function useIsLate(ms: number) {
  const [isLate, setIsLate] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setIsLate(true), ms)
    return () => clearTimeout(timer)
  }, [ms])
  return isLate
}
