import {useEffect, useState, type RefObject} from 'react'
import {Keyboard, PixelRatio, type View} from 'react-native'
import {MODEL_NAME, WINDOW_HEIGHT} from '~/platform/checks'
import {device} from '~/platform/current'

/** Some phones measure the keyboard in the screen's scale while the app is drawn in another. */
const keyboardOffset =
  device.os === 'android' && MODEL_NAME.includes('sm-')
    ? (WINDOW_HEIGHT * (1 - PixelRatio.get() / device.pixelRatio)) / 2
    : 0
const [KEYBOARD_SHOWN, KEYBOARD_HIDDEN] =
  device.os === 'ios'
    ? (['keyboardWillShow', 'keyboardWillHide'] as const)
    : (['keyboardDidShow', 'keyboardDidHide'] as const)

/** How much of the view's lower end the keyboard covers. */
export function useCoveredHeight(view: RefObject<View | null>) {
  const [covered, setCovered] = useState(0)
  useEffect(() => {
    const shown = Keyboard.addListener(KEYBOARD_SHOWN, event => {
      const keyboardTop = event.endCoordinates.screenY - keyboardOffset
      view.current?.measureInWindow((_x, y, _width, height) => {
        Keyboard.scheduleLayoutAnimation(event)
        // Without an edge of its own, as a floating one, it covers nothing.
        setCovered(keyboardTop > 0 ? Math.max(0, y + height - keyboardTop) : 0)
      })
    })
    const hidden = Keyboard.addListener(KEYBOARD_HIDDEN, event => {
      Keyboard.scheduleLayoutAnimation(event)
      setCovered(0)
    })
    return () => {
      shown.remove()
      hidden.remove()
    }
  }, [view])
  return covered
}
