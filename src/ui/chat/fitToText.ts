import type {TextInput} from 'react-native'

/** Phones' fields grow with their text by themselves. */
export const fitToText = (_field: TextInput | null) => {}
