/** The cards that were given up circle the card and melt into it; it bursts into its new form. It can be left at any time. */
import {useEffect, useState, type ReactNode} from 'react'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {strings} from '~/base/texts/strings'
import {device} from '~/platform/current'
import {RoleCardPreview} from '~/rolecards/components/RoleCardPreview'
import type {OwnedRoleCard} from '~/rolecards/records/card'
import type {Cards} from '~/rolecards/state/keys'
import {Motion} from '~/ui/animation/Motion'
import type {Step} from '~/ui/animation/motions'
import {MainButton} from '~/ui/buttons/MainButton'
import {Foreground} from '~/ui/dialog/Foreground'
import {useIsLowWindow} from '~/ui/layout/window'
import {Icon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider} from '~/ui/theme'
import {painted} from '~/ui/webStyle'
import {SOUNDS} from '~assets/out/sounds'

/**
 * The time until the reveal, shared by the timer, the glow and the trembling. It has to stay
 * longer than FLIGHT_MS, or the delays of the flights would turn negative.
 */
const MELT_MS = 1700
const FLIGHT_MS = 1100
/**
 * Further cards are given up without being shown in flight.
 */
const MOST_FLYING_CARDS = 8
/**
 * A flight starts unseen at 1.3 times this, 195, comes in to 150 and ends unseen in the middle.
 */
const FLIGHT_RADIUS = 150

/**
 * Turns start at the top and run clockwise, and the circle is stretched to 1.2 times its height.
 * With a radius of 150, 0 turns is x 0, y -180, and a quarter turn is x 150, y 0.
 */
const onCircle = (turns: number, radius: number) => ({
  x: Math.sin(turns * 2 * Math.PI) * radius,
  y: -Math.cos(turns * 2 * Math.PI) * radius * 1.2,
})
/** A spiral from a place on the circle into its middle. */
const flightFrom = (turns: number): readonly Step[] =>
  [0, 1, 1, 1, 0.9, 0.7, 0.4, 0].map((nearness, step) => ({
    ...onCircle(turns + step * 0.06, FLIGHT_RADIUS * (step ? nearness : 1.3)),
    rotate: step * 6,
    scale: 0.3 + 0.7 * nearness,
    opacity: nearness ? 1 : 0,
  }))
/** Trembles more and more. */
const CHARGE: readonly Step[] = Array.from({length: 21}, (_, step) => ({
  rotate: (step % 2 ? 1 : -1) * (step / 20) ** 2 * 6,
  scale: 1 - step * 0.008,
}))
/**
 * The first scale continues the trembling, whose last step is 1 - 20 * 0.008 = 0.84. If one
 * changes, the other has to follow, or the card jumps in size at the reveal.
 */
const BURST: readonly Step[] = [{scale: 0.84, flipY: 90}, {scale: 1.25, flipY: 0}, {scale: 0.97}, {scale: 1}]
const SPARKS = Array.from({length: 16}, (_, index): readonly Step[] => {
  // Odd sparks stop at 170 and even ones at 230, which makes two rings.
  const reach = index % 2 ? 170 : 230
  return [
    {...onCircle(index / 16, 30), scale: 0.3, opacity: 0},
    {...onCircle(index / 16, reach * 0.8), scale: 1.3, opacity: 1},
    {...onCircle(index / 16, reach), scale: 0.5, opacity: 0},
  ]
})

export interface Upgraded {
  readonly before: OwnedRoleCard
  readonly after: OwnedRoleCard
  readonly sacrifices: Cards
}
interface UpgradeCeremonyProps extends Upgraded {
  readonly testID: string
  readonly headline: string
  /** What the card has gained. */
  readonly children: ReactNode
  readonly onDone: () => void
}

/**
 * Leaving early and leaving at the end are the same: the back action and the button both call
 * onDone, before or after the reveal. The caller has to take the ceremony away, as it does not
 * hide itself.
 */
export function UpgradeCeremony({before, after, sacrifices, headline, children, testID, onDone}: UpgradeCeremonyProps) {
  const {height} = useWindowDimensions()
  const isLow = useIsLowWindow()
  // With reduced motion it begins revealed, so the melting, its timer and the flash are skipped.
  const [isRevealed, setIsRevealed] = useState(device.reducedMotion)
  // Computed once on mount, so later renders do not restart or rearrange the flights. Four cards
  // start at 0, 0.25, 0.5 and 0.75 turns.
  const [flights] = useState(() =>
    sacrifices.slice(0, MOST_FLYING_CARDS).map((card, index, all) => ({card, steps: flightFrom(index / all.length)})),
  )
  // Runs on mount and again at the reveal, so each phase plays its own sound. The cleanup stops
  // the timer if the player leaves before the reveal.
  useEffect(() => {
    void SoundEffectsManager.playEffect(isRevealed ? SOUNDS.REWARD : SOUNDS.TIME_TRAVEL)
    if (isRevealed) return
    const timer = setTimeout(() => setIsRevealed(true), MELT_MS)
    return () => clearTimeout(timer)
  }, [isRevealed])

  // Follows the window's height up to 220: a height of 800 gives 184, and a low window of 400
  // gives 180.
  const width = Math.min(220, height * (isLow ? 0.45 : 0.23))
  const halo = {width: 3 * width, height: 3 * width}
  // The glow has the new form's colour from the start, even while the old card is still shown.
  const glow = painted(`radial-gradient(circle closest-side, ${after.color}, transparent)`)
  // The flights start one after another within the time left over: of eight, the last waits 7 *
  // 600 / 8 = 525 and lands at 1625, before the reveal at 1700. The keys before and after make the
  // new card a fresh element, so its burst plays from the beginning. The gains are laid out while
  // still invisible, which keeps the button from moving when they appear.
  return (
    <Foreground
      role="dialog"
      aria-label={headline}
      testID={testID}
      onBack={onDone}
      style={[styles.layer, isLow && styles.sideways]}
    >
      <ThemeProvider isDark>
        <View style={[styles.centre, isLow && styles.half]}>
          <Motion name="bloom" duration={MELT_MS} style={[styles.around, halo, glow]} />
          {isRevealed ? (
            <>
              <Motion name="spin" duration={24_000} repeat={Infinity} style={[styles.around, halo]}>
                <Picture name="light_rays" style={halo} />
              </Motion>
              {SPARKS.map((steps, index) => (
                <Motion key={index} name={steps} duration={1100} style={[styles.around, styles.unseen]}>
                  <Icon name="star" size={20} color="#ffe9a8" />
                </Motion>
              ))}
              <Motion key="after" name={BURST} duration={650}>
                <RoleCardPreview roleCard={after} width={width} hideEquippedBanner />
              </Motion>
            </>
          ) : (
            <>
              <Motion key="before" name={CHARGE} duration={MELT_MS}>
                <RoleCardPreview roleCard={before} width={width} hideEquippedBanner />
              </Motion>
              {flights.map(({card, steps}, index) => (
                <Motion
                  key={card.id}
                  name={steps}
                  duration={FLIGHT_MS}
                  delay={(index * (MELT_MS - FLIGHT_MS)) / flights.length}
                  aria-hidden
                  style={[styles.around, styles.unseen]}
                >
                  <RoleCardPreview roleCard={card} width={width * 0.4} hideEquippedBanner />
                </Motion>
              ))}
            </>
          )}
        </View>
        <View style={styles.below}>
          <Motion
            name={isRevealed ? 'fadeInUp' : undefined}
            duration={500}
            aria-hidden={!isRevealed}
            style={[styles.gains, !isRevealed && styles.unseen]}
          >
            <ThemedText variant="display" style={styles.headline}>
              {headline}
            </ThemedText>
            {children}
          </Motion>
          <MainButton
            isFilled={isRevealed}
            title={isRevealed ? strings.role_card_upgrade_see_card : strings.role_card_upgrade_skip}
            onPress={onDone}
          />
        </View>
        {isRevealed && !device.reducedMotion && (
          <Motion name="fadeOut" duration={450} style={[styles.flash, styles.unseen]} />
        )}
      </ThemeProvider>
    </Foreground>
  )
}

/**
 * The unseen style is the resting state of the flights, sparks and flash, so they are invisible
 * whenever their motion does not set an opacity, such as during a flight's delay.
 */
const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    inset: 0,
    zIndex: 60,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 28,
    padding: 16,
    overflow: 'hidden',
    backgroundColor: '#0b0c22',
  },
  sideways: {flexDirection: 'row'},
  centre: {alignItems: 'center', justifyContent: 'center'},
  half: {width: '40%'},
  around: {position: 'absolute', pointerEvents: 'none'},
  unseen: {opacity: 0},
  below: {width: '100%', maxWidth: 360, flexShrink: 1, gap: 18},
  /** An ability's tier stands out below its picture. */
  gains: {gap: 10, flexShrink: 1, overflow: 'hidden', paddingBottom: 6},
  headline: {textAlign: 'center'},
  flash: {position: 'absolute', inset: 0, backgroundColor: '#fff6e0', pointerEvents: 'none'},
})
