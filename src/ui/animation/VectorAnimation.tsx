/*
 * Shows a Lottie animation, by bundled name or from a source, and renders nothing when neither
 * gives a file. `autoPlay` and the handle both steer the same native view, while the direction is
 * kept as state and multiplied into the speed on the next render.
 */
import LottieView from 'lottie-react-native'
import {useEffect, useImperativeHandle, useRef, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {device} from '~/platform/current'
import type {VectorAnimationProps} from '~/ui/animation/sharedProps'
import {animationFiles} from '~assets/out/phones/animations'

export function VectorAnimation({
  name,
  source,
  loop = false,
  autoPlay = true,
  speed = 1,
  resizeMode = 'contain',
  onFailed,
  style,
  alt,
  testID,
  ref,
}: VectorAnimationProps) {
  const view = useRef<LottieView>(null)
  const [direction, setDirection] = useState(1)
  const file = name ? animationFiles[name] : source
  // Two negatives cancel out: speed -1 with direction -1 plays forwards. With reduced motion this
  // picks the still picture, progress 1 for forwards and 0 for backwards, which is where each
  // would have ended.
  const backwards = speed * direction < 0

  useEffect(() => {
    if (!autoPlay) view.current?.pause()
    else if (!device.reducedMotion) view.current?.play()
  }, [autoPlay, loop, file])
  // The empty dependency list is enough, because the ref is read at call time and `setDirection`
  // stays the same function.
  useImperativeHandle(
    ref,
    () => ({
      play: () => view.current?.play(),
      pause: () => view.current?.pause(),
      reset: () => view.current?.reset(),
      setDirection,
    }),
    [],
  )

  return (
    file && (
      <View accessible={!!alt} accessibilityLabel={alt} testID={testID} style={[styles.still, style]}>
        <LottieView
          ref={view}
          source={file}
          loop={loop}
          // A file from the network is not there yet when `play` is called, and iPhones forget the call.
          autoPlay={autoPlay && !device.reducedMotion}
          speed={speed * direction}
          resizeMode={resizeMode === 'contain' ? 'contain' : 'cover'}
          progress={device.reducedMotion && !backwards ? 1 : 0}
          style={styles.fill}
          onAnimationFailure={() => onFailed?.()}
        />
      </View>
    )
  )
}

const styles = StyleSheet.create({still: {pointerEvents: 'none'}, fill: {width: '100%', height: '100%'}})
