/** Effects that take the whole board: frost, rain, the new moon, sleep, the siren's song. Only the new moon takes a tap. */
import {useEffect, useState, type ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useRiseCount} from '~/game/roles/kit/Announcement'
import {BoardCaption} from '~/game/board/scenes/BoardCaption'
import {Passing} from '~/game/board/overlays/Passing'
import {isNewMoon, playerIsAsleep, selfIsFrozenByWeatherBlizzardToday} from '~/game/state/queries/effects'
import {isNight} from '~/game/state/queries/status'
import {KEY_GAME_RESULT} from '~/game/state/results'
import {roleRules} from '~/game/state/roleRules'
import {isWeb} from '~/platform/checks'
import {Motion} from '~/ui/animation/Motion'
import type {Step} from '~/ui/animation/motions'
import {VectorAnimation} from '~/ui/animation/VectorAnimation'
import {Touchable} from '~/ui/buttons/Touchable'
import {Picture} from '~/ui/pictures/Picture'
import {SOUNDS, type Sound} from '~assets/out/sounds'

const FADE_MS = 1000

/** Fades in while `when` holds, and stays mounted until it has faded out. */
function Fading({when, children}: {readonly when: Query<boolean>; readonly children: ReactNode}) {
  // The condition and the mount are tracked apart: the condition picks the motion, the mount
  // decides whether there is anything to draw. If it already holds at the first render, the scene
  // is there at once.
  const isActive = useQuery(when)
  const [isMounted, setIsMounted] = useState(isActive)
  if (isActive && !isMounted) setIsMounted(true)
  // Starts only once the condition has ended. Should it hold again within the second, the cleanup
  // stops the timer and the same children stay, so a SceneSound among them does not play anew.
  useEffect(() => {
    if (isActive || !isMounted) return
    const timer = setTimeout(() => setIsMounted(false), FADE_MS)
    return () => clearTimeout(timer)
  }, [isActive, isMounted])
  return (
    isMounted && (
      <Motion name={isActive ? 'fadeIn' : 'fadeOut'} duration={FADE_MS} style={styles.scene}>
        {children}
      </Motion>
    )
  )
}

/** Plays once, `delay` ms after it is mounted. */
function SceneSound({sound, delay = 0}: {readonly sound: Sound; readonly delay?: number}) {
  useEffect(() => {
    // Even without a delay the sound goes through a timer, so a scene unmounted before it fires
    // stays silent. A sleep of half a second is gone after 1.5 seconds, before its sound is due at
    // 2.
    const timer = setTimeout(() => void SoundEffectsManager.playEffect(sound), delay)
    return () => clearTimeout(timer)
  }, [sound, delay])
  return null
}

export const FrozenByWeatherBlizzardActive = () => (
  <Fading when={selfIsFrozenByWeatherBlizzardToday}>
    <Picture name="board_frost" resizeMode="stretch" style={styles.cover} />
    <Picture name="weather_frozen_center_icon" style={styles.ice} />
    <BoardCaption title={strings.board_frozen} detail={strings.board_frozen_detail} />
  </Fading>
)

/**
 * Invisible at both ends, which hides the jump back to the top when the motion repeats.
 */
const FALLING: readonly Step[] = [
  {x: 12, y: -48, opacity: 0},
  {x: 0, y: 0, opacity: 1},
  {x: -12, y: 48, opacity: 0},
]

export function RainmakerRain() {
  const shower = useQuery(state => roleRules().latestShower(state))
  const isOver = useQuery(state => !!KEY_GAME_RESULT(state))
  // Holds the first value for good, since no setter is taken. A shower that was already known when
  // the board opened is thereby not replayed.
  const [showerAtMount] = useState(shower)
  // The shower's value is also its identity: a later, different one becomes a new key below, and
  // the rain plays from the start.
  if (!shower || shower === showerAtMount || isOver) return null
  // The two layers run 500 and 700 ms, so they would fall in step again only after 3500 ms. The
  // rain is over before that, after 2050 + 500 = 2550 ms.
  return (
    <Passing key={shower} stays={2050} takes={500} style={[styles.scene, styles.rain]} testID="rain">
      {[500, 700].map(duration => (
        <Motion key={duration} name={FALLING} duration={duration} repeat={Infinity} style={styles.cover}>
          <Picture name="board_rain" resizeMode="cover" style={styles.fill} />
        </Motion>
      ))}
      <VectorAnimation name="PHASE_TRANSITION_RAIN" loop style={styles.cloud} />
      <BoardCaption title={strings.board_rain} />
    </Passing>
  )
}

/**
 * There is no fade-out: the scene is unmounted as soon as the night or the new moon ends. This
 * also forgets the dimming, so the next one covers the seats again.
 */
export function NewMoonActive() {
  const isActive = useQuery(state => isNewMoon(state) && isNight(state))
  return isActive && <NewMoon />
}

/** Covers the seats until it is tapped. */
function NewMoon() {
  // Goes one way only; no press sets it back.
  const [isDimmed, setIsDimmed] = useState(false)
  // `scene` lets taps through. Until dimmed, `touchable` overrides that so the button can be
  // pressed; afterwards both the override and the button are gone and the seats can be reached.
  // The button is a sibling of the fading part, which takes no taps itself. SceneSound stays
  // mounted throughout, so dimming neither stops nor repeats it.
  return (
    <View style={[styles.scene, isDimmed ? styles.dimmed : styles.touchable]} testID="new-moon">
      <SceneSound sound={SOUNDS.ASLEEP} delay={2000} />
      <Motion name="fadeIn" delay={1000} duration={FADE_MS} style={[styles.scene, !isDimmed && styles.darkness]}>
        <Motion name="pulse" delay={2000} duration={6000} repeat={Infinity} style={styles.moon}>
          <Picture name="astronomer_overlay" style={styles.fill} />
        </Motion>
        {!isDimmed && <BoardCaption title={strings.board_new_moon} detail={strings.board_new_moon_detail} />}
      </Motion>
      {!isDimmed && (
        <Touchable
          style={styles.moonButton}
          accessibilityLabel={strings.board_new_moon_dismiss}
          onPress={() => setIsDimmed(true)}
        />
      )}
    </View>
  )
}

/**
 * The two on the right are mirrored.
 */
const SMALL_GHOSTS = [
  {top: '8%', left: '8%', width: '20%', height: '20%'},
  {top: '14%', right: '6%', width: '15%', height: '15%', transform: [{scaleX: -1}]},
  {bottom: '6%', left: '12%', width: '13%', height: '13%'},
  {bottom: '5%', right: '9%', width: '18%', height: '18%', transform: [{scaleX: -1}]},
] as const

/**
 * The small ghosts take 2600, 3100, 3600 and 4100 ms for a cycle, so they drift out of step. Each
 * has an outer view for its place and mirroring, apart from what the motion inside animates. The
 * large one waits for the fade-in before it pulses.
 */
export const AsleepActive = () => (
  <Fading when={playerIsAsleep}>
    <SceneSound sound={SOUNDS.ASLEEP} delay={2000} />
    <View style={[styles.cover, styles.dream]} />
    {SMALL_GHOSTS.map((place, index) => (
      <View key={index} style={[styles.smallGhost, place]}>
        <Motion name="bob" duration={2600 + index * 500} repeat={Infinity} style={styles.fill}>
          <Picture name="nightmare_werewolf_ghosts" style={styles.fill} />
        </Motion>
      </View>
    ))}
    <Motion name="pulse" delay={FADE_MS} duration={6000} repeat={Infinity} style={styles.ghost}>
      <Picture name="nightmare_werewolf_ghosts" style={styles.fill} />
    </Motion>
    <BoardCaption title={strings.board_asleep} detail={strings.board_asleep_detail} />
  </Fading>
)

export function SirenOverlay() {
  // The count serves as key, so each further rise mounts the scene again and the harp sounds
  // again.
  const count = useRiseCount(state => roleRules().isSirenEnchanted(state))
  if (count === 0) return null
  const size = isWeb() ? '50%' : '75%'
  return (
    <Passing key={count} comes="fadeInDown" goes="fadeOutUp" stays={2000} takes={FADE_MS} style={styles.scene}>
      <SceneSound sound={SOUNDS.SIREN_HARP} />
      <Picture name="icon_siren_entrance_large" style={{width: size, height: size}} />
      <BoardCaption title={strings.board_siren} />
    </Passing>
  )
}

const styles = StyleSheet.create({
  scene: {
    position: 'absolute',
    inset: 0,
    zIndex: 9999,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: 12,
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  cover: {position: 'absolute', width: '100%', height: '100%'},
  fill: {width: '100%', height: '100%'},
  ice: {width: '20%', height: '20%'},
  rain: {zIndex: 999, backgroundColor: 'rgba(38, 58, 104, 0.5)'},
  cloud: {width: '100%', height: '60%'},
  touchable: {pointerEvents: 'box-none'},
  dimmed: {opacity: 0.2},
  darkness: {backgroundColor: 'rgba(8, 9, 30, 0.72)'},
  moon: {width: '86%', height: '66%'},
  moonButton: {position: 'absolute', inset: 0, zIndex: 9999},
  dream: {backgroundColor: 'rgba(46, 22, 92, 0.68)'},
  ghost: {width: '40%', height: '40%'},
  smallGhost: {position: 'absolute', opacity: 0.55},
})
