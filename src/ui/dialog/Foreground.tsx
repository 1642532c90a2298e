import {useEffect} from 'react'
import {View} from 'react-native'
import {PlatformServices} from '~/platform/current'
import {useDialogLayer} from '~/ui/dialog/context'
import type {ForegroundProps} from '~/ui/dialog/parts'

/** What lies in front of everything: the back button asks it first. */
export function Foreground({passive, onBack, ...rest}: ForegroundProps) {
  useDialogLayer()
  useEffect(
    () =>
      PlatformServices.backButton.addListener(() => {
        onBack()
        return true
      }),
    [onBack],
  )
  return <View accessibilityViewIsModal={!passive} {...rest} />
}
