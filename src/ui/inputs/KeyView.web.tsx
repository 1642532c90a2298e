/*
 * Keeps a listed key from the browser and from the views around this one, then runs the caller's
 * handler for it; other keys, and those pressed with Alt, Ctrl or Meta, pass through untouched.
 */
import type {KeyboardEvent} from 'react'
import {View} from 'react-native'
import {isComposing} from '~/ui/inputs/composing'
import type {KeyViewProps} from '~/ui/sharedProps'

export function KeyView({keys, ...rest}: KeyViewProps) {
  const answer = {
    onKeyDown: (event: KeyboardEvent) => {
      if (isComposing(event.nativeEvent)) return
      if (event.altKey || event.ctrlKey || event.metaKey || !Object.hasOwn(keys, event.key)) return
      event.preventDefault()
      event.stopPropagation()
      keys[event.key]!()
    },
  }
  return <View {...rest} {...answer} />
}
