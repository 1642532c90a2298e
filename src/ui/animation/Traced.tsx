/*
 * Draws an outline by shifting a single dash along it, with one value that runs from 0 to 1 in 2.2
 * seconds. Offset by its full length the dash is out of sight; the line is complete at 0.8, while
 * the fill already begins at 0.7. Both marks refer to the eased value, not to elapsed time.
 */
import {useEffect, useState} from 'react'
import {Animated, Easing} from 'react-native'
import Svg, {Path} from 'react-native-svg'
import type {TracedProps} from '~/ui/sharedProps'

const MovingPath = Animated.createAnimatedComponent(Path)
/** Longer than any outline. */
const LENGTH = 9000

/** An outline that is drawn as if by a pen, then filled. */
export function Traced({path, width, height, color}: TracedProps) {
  const [at] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const draw = Animated.timing(at, {
      toValue: 1,
      duration: 2200,
      easing: Easing.inOut(Easing.ease),
      useNativeDriver: false,
    })
    draw.start()
    return () => draw.stop()
  }, [at, path])
  return (
    <Svg viewBox="0 0 512 512" width={width as number} height={height as number}>
      <MovingPath
        d={path}
        stroke={color}
        strokeWidth={5}
        fill={color}
        strokeDasharray={LENGTH}
        strokeDashoffset={at.interpolate({inputRange: [0, 0.8, 1], outputRange: [LENGTH, 0, 0]})}
        fillOpacity={at.interpolate({inputRange: [0, 0.7, 1], outputRange: [0, 0, 1]})}
      />
    </Svg>
  )
}
