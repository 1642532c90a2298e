import {useEffect, useState} from 'react'
import {stored} from '~/base/storage'

/** Whether a section of a card is open, remembered on the device. Undefined until that has been read. */
export function useStoredToggle(storageKey: string, startsOpen: boolean) {
  const [isOpen, setIsOpen] = useState<boolean>()
  useEffect(() => {
    void stored<unknown>(storageKey)
      .get()
      .then((value = startsOpen) => setIsOpen(chosen => chosen ?? value === true))
  }, [storageKey, startsOpen])
  const toggle = () => {
    setIsOpen(!isOpen)
    void stored<boolean>(storageKey).set(!isOpen)
  }
  return [isOpen, toggle] as const
}
