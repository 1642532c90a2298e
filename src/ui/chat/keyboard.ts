import {useEffect, useEffectEvent, useState, useSyncExternalStore} from 'react'
import {Keyboard} from 'react-native'
import {stored} from '~/base/storage'
import {device} from '~/platform/current'

const edge = (value: unknown) => (typeof value === 'number' && value > 0 ? value : undefined)
/** Where the keyboard's upper edge was last: the next chat has its height at once. A phone on its side has another. */
const uprightEdge = stored('chat-view-height', edge)
const sidewaysEdge = stored('chat-view-height-sideways', edge)
const isSideways = () => {
  const {width, height} = device.windowSize()
  return width > height
}

/** How far down the window a chat may reach; without a keyboard so far, to the window's end. */
export function useKeyboardEdge(onHidden: () => void): number | undefined {
  const [edges, setEdges] = useState<{readonly upright?: number; readonly sideways?: number}>({})
  const way = useSyncExternalStore(device.onWindowResize, isSideways) ? 'sideways' : 'upright'
  const hidden = useEffectEvent(onHidden)
  useEffect(() => {
    const lastEdge = way === 'sideways' ? sidewaysEdge : uprightEdge
    void lastEdge.get().then(value => setEdges(known => ({[way]: value, ...known})))
    const shown = Keyboard.addListener('keyboardDidShow', ({endCoordinates: {screenY}}) => {
      if (screenY <= 0) return
      setEdges(known => ({...known, [way]: screenY}))
      void lastEdge.set(screenY)
    })
    const gone = Keyboard.addListener(device.os === 'ios' ? 'keyboardWillHide' : 'keyboardDidHide', () => hidden())
    return () => {
      shown.remove()
      gone.remove()
    }
  }, [way])
  return edges[way]
}
