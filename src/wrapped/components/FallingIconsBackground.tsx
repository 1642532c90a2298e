/*
 * Fills the background of the slides with icons that fall and turn. Size, place and speeds are
 * drawn at random once, when the background mounts. Each icon first falls from its random height,
 * and from then on endlessly from above the window to below it.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {device} from '~/platform/current'
import {Motion} from '~/ui/animation/Motion'
import type {Step} from '~/ui/animation/motions'
import {Picture} from '~/ui/pictures/Picture'
import type {PictureName} from '~assets/out/pictures'

const COUNT = 25
const ICONS: readonly PictureName[] = [
  'icon_werewolf_filled',
  'icon_seer_filled',
  'icon_doctor_filled',
  'icon_villager_filled',
  'gem',
  'silver_coin',
  'lobby_rose',
]
const TURN: readonly Step[] = [{rotate: 0}, {rotate: 360}]

function randomIcon() {
  const {width, height} = device.windowSize()
  const size = 25 + Math.random() * 25
  const startY = Math.random() * (height + size) - size
  const duration = 10_000 + Math.random() * 10_000
  // `y` is an offset from `top`, so both falls subtract `startY`. In a window 800 high, an icon of
  // size 50 that starts at 400 has 450 of the whole 900 to go, and its first fall takes half of
  // `duration`.
  const toBottom = height + size - startY
  return {
    icon: ICONS[Math.floor(Math.random() * ICONS.length)]!,
    size,
    place: {left: Math.random() * (width - 50), top: startY, opacity: 0.15 + Math.random() * 0.15},
    rotationSpeed: 15_000 + Math.random() * 15_000,
    // The first fall begins somewhere in the window, at the speed of a whole one.
    firstFall: {name: [{y: 0}, {y: toBottom}], duration: (toBottom / (height + 2 * size)) * duration},
    fall: {name: [{y: -size - startY}, {y: toBottom}], duration, repeat: Infinity},
  }
}

function FallingIcon({icon, size, place, rotationSpeed, firstFall, fall}: ReturnType<typeof randomIcon>) {
  // The end of the first fall swaps in the endless one.
  const [hasFallen, setHasFallen] = useState(false)
  return (
    <View style={[styles.icon, place]}>
      <Motion isLinear {...(hasFallen ? fall : firstFall)} onEnd={() => setHasFallen(true)}>
        <Motion isLinear name={TURN} duration={rotationSpeed} repeat={Infinity}>
          <Picture name={icon} size={size} />
        </Motion>
      </Motion>
    </View>
  )
}

export function FallingIconsBackground() {
  // The initializer runs once, so later renders keep the same icons instead of scattering them
  // anew.
  const [icons] = useState(() => Array.from({length: COUNT}, randomIcon))
  return (
    <View aria-hidden style={styles.layer}>
      {icons.map((icon, index) => (
        <FallingIcon key={index} {...icon} />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  layer: {position: 'absolute', inset: 0, overflow: 'hidden', pointerEvents: 'none'},
  icon: {position: 'absolute'},
})
