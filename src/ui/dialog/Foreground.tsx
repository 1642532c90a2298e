import {View} from 'react-native'
import {useBackButton} from '~/base/useIsInFront'
import {useDialogLayer} from '~/ui/dialog/context'
import type {ForegroundProps} from '~/ui/dialog/parts'

/** What lies in front of everything: the back button asks it first. */
export function Foreground({passive, onBack, ...rest}: ForegroundProps) {
  useDialogLayer()
  useBackButton(onBack)
  return <View accessibilityViewIsModal={!passive} {...rest} />
}
