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
  readonly top: string
  readonly middle: string
  readonly horizon: string
  readonly light: string
}
const skies = {
  village: {top: '#2a2b66', middle: '#7b4d8c', horizon: '#f2a25c', light: '#ffe3a1'},
  werewolves: {top: '#0f0f2b', middle: '#3a1338', horizon: '#94303a', light: '#f6c7b0'},
  lovers: {top: '#2b1d50', middle: '#96417c', horizon: '#f39a9b', light: '#ffe0e0'},
  alone: {top: '#140f33', middle: '#3e2070', horizon: '#7d4fc0', light: '#e5d4ff'},
} satisfies Record<string, Sky>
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
  /** How wide the village is drawn; the rest follows. */
  readonly villageWidth?: number
}
export function Stage({children, style, villageWidth = 360}: StageProps) {
  const {top, middle, horizon, light} = skyOf(useQuery(KEY_GAME_RESULT))
  const ground = villageWidth * 0.12
  const sun = villageWidth * 0.46
  return (
    <View
      style={[
        styles.stage,
        {backgroundColor: top},
        painted(`linear-gradient(180deg, ${top}, ${middle} 55%, ${horizon} 88%)`),
        style,
      ]}
    >
      <View style={styles.scenery}>
        <Motion
          name="fadeInUp"
          duration={1600}
          style={[
            styles.sun,
            {
              bottom: ground + sun * 0.18,
              width: sun,
              height: sun,
              borderRadius: sun / 2,
              backgroundColor: light,
              boxShadow: `0px 0px ${sun / 2}px ${light}88`,
            },
          ]}
        />
        <Motion name="fadeInDown" duration={1400} style={styles.clouds}>
          <Picture name="game_over_clouds_2_web" style={styles.strip} />
        </Motion>
        <Motion name="fadeInUp" duration={900} delay={200} style={[styles.foot, {bottom: ground * 0.6}]}>
          <Picture name="game_over_buildings" style={{width: villageWidth, height: (villageWidth * 153) / 400}} />
        </Motion>
        <Motion name="fadeInUp" duration={700} delay={100} style={[styles.trees, {bottom: ground * 0.3}]}>
          {[0, 1].map(side => (
            <Picture
              key={side}
              name="game_over_tree"
              style={{width: villageWidth * 0.16, height: (villageWidth * 0.16 * 236) / 91}}
            />
          ))}
        </Motion>
        <View style={[styles.foot, styles.grass, {height: ground}]}>
          {[0, 1, 2, 3, 4].map(part => (
            <Picture
              key={part}
              name="game_over_grass_web"
              resizeMode="stretch"
              style={{width: villageWidth * 0.8, height: (villageWidth * 0.8 * 63) / 325}}
            />
          ))}
        </View>
      </View>
      {children}
    </View>
  )
}

/** Under small texts: the sky is bright in places. */
export const pill = {backgroundColor: '#14122fb8', borderRadius: 14, paddingHorizontal: 12, paddingVertical: 6} as const

const fill = {position: 'absolute', inset: 0} as const
const styles = StyleSheet.create({
  stage: {overflow: 'hidden'},
  scenery: {...fill, pointerEvents: 'none'},
  sun: {position: 'absolute', alignSelf: 'center'},
  clouds: {position: 'absolute', top: 0, left: 0, right: 0, opacity: 0.4},
  strip: {width: '100%', aspectRatio: 1300 / 122},
  foot: {position: 'absolute', left: 0, right: 0, bottom: 0, alignItems: 'center'},
  trees: {position: 'absolute', left: 0, right: 0, flexDirection: 'row', justifyContent: 'space-between'},
  grass: {flexDirection: 'row', justifyContent: 'center', alignItems: 'flex-end'},
})
