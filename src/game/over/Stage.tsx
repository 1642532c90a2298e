/** Where a game ends: the village under a sky that tells who has won. */
import type {ReactNode} from 'react'
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {useQuery} from '~/base/react'
import type {GameResult} from '~/game/records/results'
import {KEY_GAME_RESULT} from '~/game/state/results'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {painted} from '~/ui/webStyle'

/** From the top to the horizon, and what stands there. */
interface Sky {
  /**
   * Serves twice: as the first color of the gradient and as the plain background beneath it.
   */
  readonly top: string
  readonly middle: string
  readonly horizon: string
  /**
   * The color of the sun and its glow. Stage does not use it, only Ground does.
   */
  readonly light: string
}
/**
 * With satisfies each entry is checked against Sky while the four keys stay known, so a misspelled
 * sky name fails to compile.
 */
const skies = {
  village: {top: '#2a2b66', middle: '#7b4d8c', horizon: '#f2a25c', light: '#ffe3a1'},
  werewolves: {top: '#0f0f2b', middle: '#3a1338', horizon: '#94303a', light: '#f6c7b0'},
  lovers: {top: '#2b1d50', middle: '#96417c', horizon: '#f39a9b', light: '#ffe0e0'},
  alone: {top: '#140f33', middle: '#3e2070', horizon: '#7d4fc0', light: '#e5d4ff'},
} satisfies Record<string, Sky>
/**
 * The tests run in order and the first that holds decides. A missing result skips them all and
 * ends in the last sky, as does a result for which none of the three holds.
 */
const skyOf = (result: GameResult | undefined): Sky =>
  result?.villageWon()
    ? skies.village
    : result?.werewolvesWon()
      ? skies.werewolves
      : result?.loversWon()
        ? skies.lovers
        : skies.alone

interface StageProps {
  readonly children?: ReactNode
  readonly style?: StyleProp<ViewStyle>
}
/** The sky. Its last child is usually a `Ground`. */
export function Stage({children, style}: StageProps) {
  const {top, middle, horizon} = skyOf(useQuery(KEY_GAME_RESULT))
  // The middle color is reached at 45 percent and the horizon at 78; below that the horizon color
  // continues to the bottom. The caller's style is applied last and can override the sky.
  const sky = painted(`linear-gradient(180deg, ${top}, ${middle} 45%, ${horizon} 78%)`)
  return <View style={[styles.stage, {backgroundColor: top}, sky, style]}>{children}</View>
}

/** A terrace for the buttons. The village rises behind its rail, and behind whatever stands above it on the stage. */
export function Ground({children, style, villageWidth}: StageProps & {readonly villageWidth: number}) {
  // Reads the result itself, so the sun matches the sky of the surrounding Stage without a prop
  // between them.
  const {light} = skyOf(useQuery(KEY_GAME_RESULT))
  // Everything in the village scales with its width. For 400 the sun is 144 across and begins 43.2
  // above the base, each tree is 64 wide and about 166 high, and the buildings are 153 high. The
  // fractions 236 / 91 and 153 / 400 keep the pictures' proportions.
  const sun = villageWidth * 0.36
  const tree = {width: villageWidth * 0.16, height: (villageWidth * 0.16 * 236) / 91}
  // Later children cover earlier ones: the buildings stand before the sun, the trees before the
  // buildings, and the rail hides the foot of the village.
  return (
    <View style={styles.ground}>
      <View style={styles.village}>
        <Motion
          name="fadeInUp"
          duration={1600}
          style={[
            styles.sun,
            {bottom: sun * 0.3, width: sun, height: sun, borderRadius: sun / 2},
            {backgroundColor: light, boxShadow: `0px 0px ${sun / 2}px ${light}88`},
          ]}
        />
        <Motion name="fadeIn" duration={900}>
          <Picture name="game_over_buildings" style={{width: villageWidth, height: (villageWidth * 153) / 400}} />
        </Motion>
        <View style={styles.trees}>
          <Picture name="game_over_tree" style={tree} />
          <Picture name="game_over_tree" style={tree} />
        </View>
      </View>
      <View style={styles.rail} />
      <View style={[styles.terrace, style]}>{children}</View>
    </View>
  )
}

/** Under small texts: the sky is bright in places. */
export const pill = {backgroundColor: '#14122fb8', borderRadius: 14, paddingHorizontal: 12, paddingVertical: 6} as const
/**
 * Shared with the side column of low windows, which stands in for the terrace there and should
 * have the same color.
 */
export const TERRACE_COLOR = '#1f2152'
/**
 * Winners sets its names on the rail by this height, so a change here moves them along.
 */
export const RAIL_HEIGHT = 20

/**
 * The village is absolute with its bottom at 100 percent, so it rises above the rail without
 * taking up height; only rail and terrace count in the layout. Its margin of -4 tucks it behind
 * the rail so that no gap shows. The zIndex of -1 puts the ground behind its siblings on the
 * stage.
 */
const styles = StyleSheet.create({
  stage: {overflow: 'hidden'},
  ground: {zIndex: -1},
  village: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: '100%',
    marginBottom: -4,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  sun: {position: 'absolute', alignSelf: 'center'},
  trees: {position: 'absolute', left: 0, right: 0, bottom: -4, flexDirection: 'row', justifyContent: 'space-between'},
  rail: {
    height: RAIL_HEIGHT,
    backgroundColor: '#6b4226',
    borderTopWidth: 3,
    borderTopColor: '#a8713e',
    borderBottomWidth: 2,
    borderBottomColor: '#43281a',
  },
  terrace: {paddingHorizontal: 12, paddingBottom: 10, backgroundColor: TERRACE_COLOR},
})
