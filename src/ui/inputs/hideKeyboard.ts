import {Keyboard} from 'react-native'

/** Whatever is being written stops here. */
export const hideKeyboard = () => Keyboard.dismiss()
