/** The great wheel with the roles of the game. Only its upper edge is in view; it stops with the own role under the pointer. */
import {I18nManager, StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {times} from '~/game/reveal/useRevealStage'
import {slotsOfWheel} from '~/game/reveal/state'
import {SLOTS} from '~/game/reveal/wheelSlots'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {ownRole} from '~/game/state/queries/ownPlayer'
import {DEVICE_WITH_SMALL_WIDTH} from '~/platform/checks'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {fill} from '~/ui/styleConstants'
import {ThemedText} from '~/ui/Text'

/**
 * The turn from one slot to the next; sixteen slots would give 22.5 degrees.
 */
const ANGLE = 360 / SLOTS
/** Fast at first, then slower and slower. */
const SPIN = Array.from({length: 13}, (_, i) => ({rotate: 360 - 180 * (1 - i / 12) ** 1.4}))
/**
 * Where the name ends up. The motion and `styles.grown` share it, so a name that appears without
 * motion stands exactly where a moving one would come to rest.
 */
const GROWN = {scale: 1.6, y: -30}
const GROW = [{scale: 1, y: 0}, GROWN]

interface WheelProps {
  readonly width: number
  readonly height: number
  readonly isLarge: boolean
  readonly pace: number
  readonly animationFinished: boolean
  readonly isRevealed: boolean
}
/**
 * The wheel turns from 180 to 360 degrees, where slot 0 is upright under the pointer. The first of
 * the twelve steps covers about 21 degrees, the last about 6. Fade and spin take (200 + 1600) *
 * pace ms, the same sum after which `useRevealStage` reports the stop; a change to one side has to
 * be made on the other too.
 */
export function RoleRevealBasicWheel({width, height, isLarge, pace, animationFinished, isRevealed}: WheelProps) {
  // Empty without an own role, and then no wheel is drawn. Slot 0 holds the own role.
  const slots = useQuery(slotsOfWheel)
  const own = useQuery(ownRole)
  // Wider than the window, so that only an arc shows. At 400 by 300 it is min(1000, 900) = 900,
  // and `left` becomes -250, which keeps it centred.
  const size = Math.min(2.5 * width, 3 * height)
  // Shared by the labels on the wheel and the name that stays behind, so the change from one to
  // the other does not show as a jump in size.
  const text = {fontSize: isLarge ? 32 : DEVICE_WITH_SMALL_WIDTH ? 18 : 22, lineHeight: isLarge ? 40 : 28}
  // When the wheel stops, the label in slot 0 is hidden and the own name is drawn in its place,
  // because the wheel fades out while the name has to stay and grow. Slots run the other way round
  // in right-to-left layouts. Each spoke is turned by half a slot about its lower end, which puts
  // it between two roles.
  return (
    <View style={styles.area}>
      {!isRevealed && slots.length > 0 && (
        <Motion
          name={animationFinished ? 'fadeOut' : 'fadeIn'}
          duration={animationFinished ? times.wheelOut : times.wheelIn * pace}
          style={styles.all}
          aria-hidden
        >
          <Motion
            name={SPIN}
            delay={times.wheelIn * pace}
            duration={times.spin * pace}
            style={[styles.wheel, {width: size, height: size, left: (width - size) / 2, borderRadius: size / 2}]}
          >
            {slots.map(({role, percent}, at) => (
              <View
                key={at}
                style={[styles.slot, {transform: [{rotate: `${(I18nManager.isRTL ? -at : at) * ANGLE}deg`}]}]}
              >
                <View style={[styles.label, {width: isLarge ? 400 : 200}]}>
                  <ThemedText
                    variant="heading"
                    numberOfLines={1}
                    style={[styles.white, text, at === 0 && animationFinished && styles.hidden]}
                  >
                    {role.name}
                  </ThemedText>
                  {percent !== undefined && (
                    <ThemedText variant="heading" style={[styles.percent, isLarge && styles.large]}>
                      {percent}%
                    </ThemedText>
                  )}
                  <GameRoleIconImage role={role} style={isLarge ? styles.largeIcon : styles.icon} />
                </View>
                <View style={[styles.spoke, {height: size / 2, transform: [{rotate: `${ANGLE / 2}deg`}]}]} />
              </View>
            ))}
          </Motion>
          <Picture name="wheel_of_fortune_arrow" style={styles.pointer} />
        </Motion>
      )}
      {animationFinished && own && (
        <Motion
          {...(pace > 0 && {name: GROW, duration: Math.max(300, 1000 * pace)})}
          style={[styles.name, !pace && styles.grown]}
        >
          <ThemedText variant="heading" role="heading" numberOfLines={1} style={[styles.white, text]}>
            {own.name}
          </ThemedText>
        </Motion>
      )}
    </View>
  )
}

/**
 * The upper edge of the wheel, from which pointer and name are placed. The name's top of 72 + 19 =
 * 91 equals wheel top 72, border 5 and label top 14; change these together. The pointer reaches
 * from 14 to 84 and so overlaps the rim. The area takes no touches, which leaves taps to what lies
 * around it.
 */
const TOP = 72
const styles = StyleSheet.create({
  all: fill,
  area: {...fill, pointerEvents: 'none'},
  wheel: {
    position: 'absolute',
    top: TOP,
    backgroundColor: 'rgba(15, 17, 48, 0.42)',
    borderWidth: 5,
    borderColor: '#f2cf93',
  },
  slot: {...fill, alignItems: 'center'},
  label: {position: 'absolute', top: 14, alignItems: 'center'},
  spoke: {position: 'absolute', top: 0, width: 2, transformOrigin: 'bottom', backgroundColor: '#f2cf9340'},
  white: {color: 'white', textAlign: 'center'},
  hidden: {opacity: 0},
  percent: {color: '#f2cf93'},
  large: {fontSize: 20, lineHeight: 28},
  icon: {width: 64, height: 64, marginTop: 8},
  largeIcon: {width: 96, height: 96, marginTop: 10},
  pointer: {position: 'absolute', top: TOP - 58, alignSelf: 'center', width: 55, height: 70},
  name: {position: 'absolute', top: TOP + 19, left: 0, right: 0, alignItems: 'center'},
  grown: {transform: [{translateY: GROWN.y}, {scale: GROWN.scale}]},
})
