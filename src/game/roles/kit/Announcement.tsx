import {useEffect, useRef} from 'react'
import {StyleSheet, View, type DimensionValue} from 'react-native'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import type {Mover} from '~/ui/sharedProps'
import type {PictureName} from '~assets/out/pictures'
import type {Sound} from '~assets/out/sounds'

interface AnnouncementProps {
  /** Shown when this turns true. What is true already, as after a rejoin, is no news. */
  readonly when: Query<boolean>
  readonly imgSrc: PictureName
  readonly sound?: Sound
  /** Of the whole board. */
  readonly size?: DimensionValue
  /** How long it stays, in ms. */
  readonly stays?: number
}
/** A large picture over all seats that comes and goes by itself: "you have been infected". Taps go through it. */
export function Announcement({when, imgSrc, sound, size = '70%', stays = 1000}: AnnouncementProps) {
  const picture = useRef<Mover>(null)
  const isOn = useQuery(when)
  const wasOn = useRef(isOn)
  useEffect(() => {
    const isNews = isOn && !wasOn.current
    wasOn.current = isOn
    const mover = picture.current
    if (!isNews || !mover) return
    if (sound) void SoundEffectsManager.playEffect(sound)
    void mover.play('zoomIn', {duration: 1000})
    const timer = setTimeout(() => void mover.play('zoomOut', {duration: 1000}), 1000 + stays)
    return () => {
      clearTimeout(timer)
      mover.stop()
    }
  }, [isOn, sound, stays])
  return (
    <View style={styles.board}>
      <Motion ref={picture} style={[styles.hidden, {width: size, height: size}]}>
        <Picture name={imgSrc} style={styles.picture} />
      </Motion>
    </View>
  )
}

const styles = StyleSheet.create({
  board: {
    position: 'absolute',
    inset: 0,
    zIndex: 10,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  hidden: {opacity: 0},
  picture: {width: '100%', height: '100%'},
})
