import {View} from 'react-native'
import type {KeyViewProps} from '~/ui/sharedProps'

/** A view that answers keys while it, or something in it, has the focus. Phones have none. */
export const KeyView = ({keys: _, ...rest}: KeyViewProps) => <View {...rest} />
