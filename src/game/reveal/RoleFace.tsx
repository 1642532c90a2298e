/** The own role as a card: it lies face down until the wheel has stopped, turns over, and its drawing draws itself. */
import {StyleSheet, View} from 'react-native'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {times} from '~/game/reveal/useRevealStage'
import {teamTone} from '~/roles/components/teamTone'
import type {Role} from '~/roles/records/role'
import {AnimatedSvgPath} from '~/ui/animation/AnimatedSvgPath'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {fill} from '~/ui/styleConstants'
import {painted} from '~/ui/webStyle'

interface RoleFaceProps {
  readonly role: Role
  readonly size: number
  /**
   * Switches between two trees with different roots, so React mounts the front afresh and its
   * animations start at that moment, not while the card still lies face down.
   */
  readonly isRevealed: boolean
  /**
   * Stretches only the wait and the fade of the icon. The flip and the glow have fixed times.
   */
  readonly pace: number
}
export function RoleFace({role, size, isRevealed, pace}: RoleFaceProps) {
  // `bright` gets two digits of opacity appended for the glow, so it has to be a six digit hex
  // colour.
  const {deep, bright} = teamTone(role)
  // Corners and drawings grow with the card: at a size of 180 the corner is 20, the inner frame's
  // is 15 and the unknown role's picture is 90.
  const card = {width: size, height: size, borderRadius: size / 9}
  if (!isRevealed)
    return (
      <Motion name="swing" duration={2600} repeat={Infinity} style={[styles.card, styles.back, card]}>
        <View style={[styles.inner, {borderRadius: size / 12}]}>
          <Picture name="role_unknown" size={size * 0.5} style={styles.faint} />
        </View>
      </Motion>
    )
  // The glow comes first and so lies behind the card. On the card, the line drawing starts at
  // once; the icon's layer fades in later and, being filled with the card's own colour, covers the
  // drawing instead of mixing with it.
  return (
    <View>
      <Motion
        name="fadeIn"
        duration={1200}
        style={[styles.glow, painted(`radial-gradient(closest-side, ${bright}66, ${bright}00)`)]}
      />
      <Motion name="flipInY" duration={650} style={[styles.card, card, {backgroundColor: deep}]}>
        <AnimatedSvgPath svgData={role.svg ?? ''} width={size * 0.72} height={size * 0.72} color="#fff3d9" />
        <Motion
          name="fadeIn"
          delay={times.iconAfter * pace}
          duration={times.icon * pace}
          style={[styles.icon, {backgroundColor: deep}]}
        >
          <GameRoleIconImage role={role} style={{width: size * 0.85, height: size * 0.85}} />
        </Motion>
      </Motion>
    </View>
  )
}

/**
 * `overflow` cuts the drawings off at the round corners. The glow reaches 45% past each side, 380
 * across for a card of 200, and has to stay the card's sibling: inside it, it would be cut off
 * too.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 4,
    borderColor: '#f2cf93',
    overflow: 'hidden',
    boxShadow: '0px 7px 0px #9a6a2e, 0px 24px 40px rgba(6, 8, 28, 0.4)',
  },
  back: {backgroundColor: '#2b3068'},
  inner: {
    ...fill,
    margin: 10,
    borderWidth: 2,
    borderColor: '#f2cf9366',
    alignItems: 'center',
    justifyContent: 'center',
  },
  faint: {opacity: 0.85},
  glow: {position: 'absolute', top: '-45%', right: '-45%', bottom: '-45%', left: '-45%'},
  icon: {...fill, alignItems: 'center', justifyContent: 'center'},
})
