/*
 * Draws a chest from a lid and a base, and moves it according to the phase it is given. It keeps
 * no state: the phase picks the motion, the lid's picture, the rays and the dimming, and the box
 * picks the set of pictures.
 */
import {StyleSheet, View} from 'react-native'
import {Rays} from '~/shop/draws/DrawScreen'
import type {LootBox} from '~/shop/lootBoxes/records'
import type {ChestPhase} from '~/shop/lootBoxes/useChest'
import {Motion} from '~/ui/animation/Motion'
import type {MotionProps} from '~/ui/sharedProps'
import {Picture} from '~/ui/pictures/Picture'

/**
 * The closed and shaking motions repeat until the phase changes, while opening runs once. An empty
 * chest gets no motion and is only dimmed.
 */
const bodyMotions: Readonly<Record<ChestPhase, Pick<MotionProps, 'name' | 'duration' | 'repeat'>>> = {
  closed: {name: 'bob', duration: 2400, repeat: Infinity},
  shaking: {
    name: [{rotate: 0}, {rotate: -6, scale: 1.05}, {rotate: 6, scale: 1.05}, {rotate: 0}],
    duration: 220,
    repeat: Infinity,
  },
  open: {name: [{scale: 0.86}, {scale: 1.16, y: -22}, {scale: 0.97}, {scale: 1}], duration: 520},
  empty: {},
}

function lookOf(box: LootBox | undefined) {
  // Has to come first: this event is truthy as well and would otherwise count as an offer. No box,
  // or one without an event, looks plain.
  if (box?.event === 'ROLE_CARDS') return 'cards'
  return box?.event ? 'offer' : 'plain'
}

export function Chest({box, phase, width}: {box: LootBox | undefined; phase: ChestPhase; width: number}) {
  const look = lookOf(box)
  // An empty chest keeps its lid open.
  const isOpen = phase === 'open' || phase === 'empty'
  // Lid and base are each half as high as wide: at a width of 200 both are 200 by 100.
  const half = {width, height: width / 2}
  return (
    <View style={styles.chest}>
      {phase === 'open' && <Rays size={width * 3} />}
      <View style={[styles.shadow, {width: width * 1.1, height: width / 7, bottom: -width / 20}]} />
      <Motion {...bodyMotions[phase]} style={phase === 'empty' && styles.dimmed}>
        <Motion name={phase === 'open' ? 'flipInX' : undefined} duration={360}>
          <Picture name={isOpen ? `chest_${look}_lid_open` : `chest_${look}_lid`} style={half} />
        </Motion>
        <Picture name={`chest_${look}_base`} style={[half, styles.base]} />
      </Motion>
      {/* Fetched ahead, so that the lid does not vanish when it opens. */}
      <Picture name={`chest_${look}_lid_open`} style={styles.preloaded} />
    </View>
  )
}

const styles = StyleSheet.create({
  chest: {alignItems: 'center', justifyContent: 'center'},
  base: {marginTop: -1},
  shadow: {position: 'absolute', borderRadius: '50%', backgroundColor: 'rgba(6, 8, 28, 0.45)'},
  dimmed: {opacity: 0.5},
  preloaded: {position: 'absolute', width: 1, height: 1, opacity: 0},
})
