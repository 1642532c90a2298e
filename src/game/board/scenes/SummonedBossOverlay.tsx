/** An event's figure that rises over the board and counts the taps on it. */
import {useEffect, useRef, useState} from 'react'
import {Pressable, StyleSheet, View, type GestureResponderEvent} from 'react-native'
import {useQuery} from '~/base/react'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {strings} from '~/base/texts/strings'
import {currentGame} from '~/game/connection/currentGame'
import type {EventGridOverlay} from '~/game/records/overlays'
import {send} from '~/game/send'
import {KEY_GRID_OVERLAY, showOverlay} from '~/game/state/overlays'
import {isWeb} from '~/platform/checks'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import type {Mover} from '~/ui/sharedProps'
import {SOUNDS} from '~assets/out/sounds'

/**
 * Serves as the length of the exit motion and as the wait before the figure is removed. If the two
 * differed, the figure would vanish midway or linger.
 */
const EXIT_MS = 3000
const TAPS_PER_REPORT = 20
const REPORT_AFTER_MS = 1000
const ENTRY = [
  {y: 700, scale: 0.4},
  {y: 200, scale: 0.7},
  {y: 0, scale: 1},
]
/**
 * Begins where ENTRY ends, so a figure that has fully risen sinks without a jump.
 */
const EXIT = [
  {y: 0, x: 0, scale: 1},
  {y: 100, x: 50, scale: 0.85},
  {y: 200, x: -50, scale: 0.7},
  {y: 400, x: 50, scale: 0.5},
  {y: 700, x: -50, scale: 0.4},
]
const MARKER = [{opacity: 0}, {opacity: 1}, {opacity: 1}, {opacity: 0.66}, {opacity: 0.33}, {opacity: 0}]

/** Returns the function to call on each tap. Taps are reported in batches, the rest after a pause. */
function useTapReports() {
  // Refs, so counting a tap causes no render and the returned function finds the current values
  // after any render.
  const count = useRef(0)
  const cancelReport = useRef(() => {})
  function report() {
    send('summoned-boss-pressed', {count: count.current})
    count.current = 0
  }
  // The wait restarts with each tap, and a full batch leaves with the tap after it. Of 45 quick
  // taps, the 21st sends 20, the 41st sends 20, and the last 5 go out one second after the 45th. A
  // count of 0 is never sent, because a report is scheduled only after adding a tap.
  return () => {
    cancelReport.current()
    if (count.current >= TAPS_PER_REPORT) report()
    count.current += 1
    cancelReport.current = currentGame().after(REPORT_AFTER_MS, report)
  }
}

export function SummonedBossOverlay() {
  const active = useQuery(state => (showOverlay(state) ? KEY_GRID_OVERLAY(state) : undefined))
  // Outlives the active one while the figure sinks away.
  const [drawn, setDrawn] = useState(active)
  // Set while rendering, so figure and sound start from the same commit. When `active` goes,
  // `drawn` keeps the old overlay.
  if (active && active !== drawn) setDrawn(active)

  const isActive = !!active
  const isDrawn = !!drawn
  // Depends on the two booleans, not on the overlay, so swapping one overlay for another restarts
  // nothing. Each branch returns its canceller: a figure that leaves within 250 ms makes no sound,
  // and one that returns during the exit is not removed.
  useEffect(() => {
    if (isActive) return currentGame().after(250, () => SoundEffectsManager.playEffect(SOUNDS.BOSS_DUN_DUN_DUN))
    return isDrawn ? currentGame().after(EXIT_MS, () => setDrawn(undefined)) : undefined
  }, [isActive, isDrawn])
  return drawn ? <Boss overlay={drawn} isActive={isActive} /> : null
}

interface Tap {
  readonly x: number
  readonly y: number
  /** From 0 to 1: the marker's size and rotation. */
  readonly chance: number
}

function Boss({overlay, isActive}: {readonly overlay: EventGridOverlay; readonly isActive: boolean}) {
  const figure = useRef<Mover>(null)
  const countTap = useTapReports()
  const [tap, setTap] = useState<Tap>()
  const {image} = overlay
  // Has to come after the hooks, which must run in the same order on every render.
  if (!image) return null

  function onPress({nativeEvent}: GestureResponderEvent) {
    // A browser's click has only the offset.
    const {offsetX, offsetY} = nativeEvent as {offsetX?: number; offsetY?: number}
    // The picture and the markers take no pointer events, so the position is relative to the
    // pressable that the marker is placed in. A tap whose x or y is missing or 0 still counts but
    // draws no marker.
    setTap({x: nativeEvent.locationX ?? offsetX, y: nativeEvent.locationY ?? offsetY, chance: Math.random()})
    countTap()
    void figure.current?.play('pulse', {duration: 100})
  }
  const box = {
    aspectRatio: image.width / image.height,
    maxWidth: isWeb() ? overlay.maxWidthWeb : overlay.maxWidthMobile,
  }
  return (
    <View style={styles.board}>
      <Motion name={isActive ? ENTRY : EXIT} duration={isActive ? 1000 : EXIT_MS} style={[styles.box, box]}>
        <Pressable
          role="button"
          accessibilityLabel={strings.summoned_boss_tap}
          disabled={!isActive}
          onPress={onPress}
          style={styles.fill}
        >
          <Motion ref={figure} style={[styles.fill, styles.passive]}>
            <Picture source={image.imageSrc} style={styles.fill} />
          </Motion>
          {!!tap?.x && !!tap.y && <TapMarker key={tap.chance} {...tap} />}
        </Pressable>
      </Motion>
    </View>
  )
}

function TapMarker({x, y, chance}: Tap) {
  // From 50 up to just under 120. A chance of 0.5 gives 85 and half a turn, and the marker is
  // moved back by 42.5 each way to centre it on the tap.
  const size = 50 + 70 * chance
  return (
    <Motion
      name={MARKER}
      duration={300}
      style={[styles.marker, styles.passive, {left: x - size / 2, top: y - size / 2}]}
    >
      <Picture name="event_click" size={size} style={{transform: [{rotate: `${chance * 360}deg`}]}} />
    </Motion>
  )
}

const styles = StyleSheet.create({
  board: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'flex-end',
    overflow: 'hidden',
    pointerEvents: 'box-none',
  },
  box: {width: '100%', maxHeight: '100%'},
  fill: {width: '100%', height: '100%'},
  passive: {pointerEvents: 'none'},
  marker: {position: 'absolute'},
})
