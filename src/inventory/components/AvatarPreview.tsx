/** The avatar that is being dressed. */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {AvatarImage, Gravestone} from '~/inventory/components/AvatarImage'
import {activeAvatar} from '~/inventory/state/outfit'
import {KEY_SELECTED_SLOT} from '~/inventory/state/slots'
import {Motion} from '~/ui/animation/Motion'
import type {MotionName} from '~/ui/animation/motions'

/** Another slot's outfit comes in from the side on which it stands in the list. */
function useSlotEntrance() {
  const slot = useQuery(KEY_SELECTED_SLOT)
  // No entrance at first, so the avatar does not slide in when the preview opens.
  const [shown, setShown] = useState<{slot: number | undefined; entrance?: MotionName}>({slot})
  // State is set during rendering, so React renders again before anything with the old entrance is
  // drawn. The condition is what ends this; without it the component would render forever. Going
  // from slot 2 to slot 0 gives fadeInLeft, from 0 to 2 fadeInRight; an unknown slot counts as 0.
  if (shown.slot !== slot) setShown({slot, entrance: (slot ?? 0) < (shown.slot ?? 0) ? 'fadeInLeft' : 'fadeInRight'})
  return shown
}

export function AvatarPreview() {
  const avatar = useQuery(activeAvatar)
  // The slot serves as the key of Motion: a new one mounts it afresh, which starts the entrance. A
  // change of clothes within the slot keeps the key and plays nothing.
  const {slot, entrance} = useSlotEntrance()
  return (
    <View style={styles.stage} testID="avatar-preview">
      <Motion key={slot} name={entrance} duration={250} style={styles.figure}>
        <AvatarImage avatar={avatar} width="100%" height="100%" />
      </Motion>
    </View>
  )
}

export function GravestonePreview() {
  const gravestone = useQuery(state => activeAvatar(state)?.gravestone)
  return (
    <View style={styles.stage}>
      <View style={styles.figure}>
        <Gravestone gravestone={gravestone} width="100%" height="100%" />
      </View>
    </View>
  )
}

/**
 * Neither stage takes touches, so what lies beneath stays usable.
 */
const styles = StyleSheet.create({
  stage: {position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'flex-end', pointerEvents: 'none'},
  figure: {height: '94%', maxWidth: '80%', aspectRatio: 0.71},
})
