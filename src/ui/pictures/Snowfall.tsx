import {StyleSheet, View} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {Motion} from '~/ui/animation/Motion'
import {Tiles} from '~/ui/pictures/Tiles'
import {fill} from '~/ui/styleConstants'

/** The tile's side: a layer that has fallen so far looks as it did before. */
const TILE = 320
const FALL = [{y: 0}, {y: TILE}]

/** Snow that falls without end, in front of what lies before it. */
export const Snowfall = () => (
  <View style={styles.sky}>
    <Motion name={FALL} duration={16_000} repeat={Infinity} isLinear style={styles.flakes}>
      <Tiles source={pictureSource('snow_tile')} opacity={0.85} />
    </Motion>
  </View>
)

const styles = StyleSheet.create({
  sky: {...fill, overflow: 'hidden', pointerEvents: 'none'},
  flakes: {position: 'absolute', top: -TILE, right: 0, bottom: 0, left: 0},
})
