/*
 * Opens a player inside its own view for each combination of address and fit, and releases it when
 * either changes or the component goes. Speed, loop and autoplay are passed on by effects of their
 * own, so changing them does not load the file again. Those effects must stay below the one that
 * opens, since effects run in order, and they list `uri` and `resizeMode` so that a new player
 * gets the settings too.
 */
import {useEffect, useEffectEvent, useImperativeHandle, useRef} from 'react'
import {View} from 'react-native'
import {openPlayer, type Player} from '~/ui/animation/player.web'
import type {VectorAnimationProps} from '~/ui/animation/sharedProps'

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
  const place = useRef<View>(null)
  const player = useRef<Player>(undefined)
  const uri = name ? `${import.meta.env.BASE_URL}animations/${name}.json` : source?.uri
  // An effect event sees the latest `onFailed` without being a dependency, so a new callback does
  // not reopen the player.
  const failed = useEffectEvent(() => onFailed?.())

  useEffect(() => {
    if (!uri || !place.current) return
    const ownPlayer = (player.current = openPlayer(place.current as unknown as HTMLElement, uri, resizeMode, failed))
    return () => ownPlayer.release()
  }, [uri, resizeMode])
  useEffect(() => player.current?.setSpeed(speed), [speed, uri, resizeMode])
  useEffect(() => player.current?.setLoop(loop), [loop, uri, resizeMode])
  useEffect(() => {
    if (autoPlay) player.current?.play()
    else player.current?.pause()
  }, [autoPlay, uri, resizeMode])

  useImperativeHandle(
    ref,
    () => ({
      play: () => player.current?.play(),
      pause: () => player.current?.pause(),
      reset: () => player.current?.reset(),
      setDirection: direction => player.current?.setDirection(direction),
    }),
    [],
  )

  return (
    <View
      ref={place}
      role={alt ? 'img' : undefined}
      aria-label={alt}
      aria-hidden={!alt}
      testID={testID}
      style={[{overflow: 'hidden', pointerEvents: 'none'}, style]}
    />
  )
}
