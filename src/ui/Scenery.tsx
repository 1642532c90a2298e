/*
 * Paints a landscape behind other content: a sky gradient, stars in the dark theme, a disc for
 * moon or sun, and hills with houses. The shapes are path strings built once when the module
 * loads, on a canvas 800 wide; the theme only picks colours. Later layers cover earlier ones.
 */
import {StyleSheet, View} from 'react-native'
import {Drawing} from '~/ui/Drawing'
import {useTheme} from '~/ui/theme'
import {gradient} from '~/ui/webStyle'

/**
 * Two half circles, because an arc that ends where it starts draws nothing.
 */
const dot = (x: number, y: number, r: number) => `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0`
/** Scattered once by a fixed rule, so that every screen has the same sky. */
const stars = Array.from({length: 46}, (_, i) => dot((i * 137.5) % 800, ((i * i * 61) % 520) + 8, i % 7 ? 1.1 : 2)).join('')
/**
 * x and y mark the left eave. house(76, 214, 20) has its ridge at (96, 197), its right eave at 116
 * and its floor at 234.
 */
const house = (x: number, y: number, s: number) => ({
  walls: `M${x} ${y}l${s} ${-s * 0.85}l${s} ${s * 0.85}v${s}h${-2 * s}z`,
  windows: `M${x + s * 0.4} ${y + s * 0.2}h${s * 0.42}v${s * 0.42}h${-s * 0.42}zM${x + s * 1.18} ${y + s * 0.2}h${s * 0.42}v${s * 0.42}h${-s * 0.42}z`,
})
const village = [house(76, 214, 20), house(118, 226, 15), house(602, 204, 22), house(652, 216, 16), house(430, 226, 13)]
const all = (part: 'walls' | 'windows') => village.map(one => one[part]).join('')
/**
 * From back to front, matching the order of hills in the palettes. The houses are painted after
 * the first, so the nearer two can cover their feet.
 */
const HILLS = [
  'M0 236C120 190 240 250 400 240S640 180 800 228V600H0Z',
  'M0 330C140 270 300 340 460 318S700 290 800 330V600H0Z',
  'M0 436C180 372 320 446 500 412S720 396 800 430V600H0Z',
]
const NIGHT = {sky: ['#141640', '#4a3b74'], hills: ['#25265f', '#1c1d4e', '#13143b'], walls: '#17183f', windows: '#ffc766', moon: '#ffe9b8'} as const
const DAY = {sky: ['#84c1dc', '#f3ecd6'], hills: ['#b7d5a2', '#95c18b', '#77ac76'], walls: '#8d6a4b', windows: '#fff1c2', moon: '#ffd56e'} as const

/** The village around the player: by night with lit windows, by day in the green. Fills its parent. */
export function Scenery({low = false}: {low?: boolean}) {
  const {isDark} = useTheme()
  const {sky, hills, walls, windows, moon} = isDark ? NIGHT : DAY
  return (
    <View style={[styles.fill, gradient(sky[0], sky[1])]}>
      {isDark && <Drawing width={800} height={560} fit="xMidYMid slice" style={styles.stars} paths={[{d: stars, fill: '#e9e4ff', opacity: 0.75}]} />}
      <View style={[styles.moon, {backgroundColor: moon}]} />
      <Drawing width={800} height={600} fit="xMidYMax slice" style={[styles.hills, low && styles.low]}
        paths={[{d: HILLS[0]!, fill: hills[0]}, {d: all('walls'), fill: walls}, {d: all('windows'), fill: windows}, {d: HILLS[1]!, fill: hills[1]}, {d: HILLS[2]!, fill: hills[2]}]} />
    </View>
  )
}

/**
 * low must follow hills in the style list, as it only replaces the height.
 */
const styles = StyleSheet.create({
  fill: {position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, overflow: 'hidden', pointerEvents: 'none'},
  stars: {position: 'absolute', top: 0, left: 0, width: '100%', height: '65%'},
  moon: {position: 'absolute', top: '12%', right: '14%', width: 62, height: 62, borderRadius: 31},
  hills: {position: 'absolute', bottom: 0, left: 0, width: '100%', height: '62%'},
  low: {height: '34%'},
})
