import {useEffect, useEffectEvent, useState} from 'react'
import {Keyboard} from 'react-native'
import {stored} from '~/base/storage'
import {device} from '~/platform/current'

/** Where the keyboard's upper edge was last: the next chat has its height at once. */
const lastEdge = stored('chat-view-height', value => (typeof value === 'number' && value > 0 ? value : undefined))

/** How far down the window a chat may reach; without a keyboard so far, to the window's end. */
export function useKeyboardEdge(onHidden: () => void): number | undefined {
  const [edge, setEdge] = useState<number>()
  const hidden = useEffectEvent(onHidden)
  useEffect(() => {
    void lastEdge.get().then(value => setEdge(known => known ?? value))
    const shown = Keyboard.addListener('keyboardDidShow', ({endCoordinates: {screenY}}) => {
      if (screenY <= 0) return
      setEdge(screenY)
      void lastEdge.set(screenY)
    })
    const gone = Keyboard.addListener(device.os === 'ios' ? 'keyboardWillHide' : 'keyboardDidHide', () => hidden())
    return () => {
      shown.remove()
      gone.remove()
    }
  }, [])
  return edge
}
