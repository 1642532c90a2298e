import {useEffect, useState} from 'react'
import {StyleSheet, type DimensionValue} from 'react-native'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {Passing} from '~/game/board/overlays/Passing'
import {useBoardTurn} from '~/game/board/overlays/useBoardTurn'
import {Picture} from '~/ui/pictures/Picture'
import type {PictureName} from '~assets/out/pictures'
import type {Sound} from '~assets/out/sounds'

interface AnnouncementProps {
  /** Shown when this turns true, or when this count rises. The value at mount, as after a rejoin, is not announced. */
  readonly when: Query<boolean | number>
  readonly imgSrc: PictureName
  readonly sound?: Sound
  /** Relative to the board. */
  readonly size?: DimensionValue
  /** In ms, between fading in and fading out. */
  readonly stays?: number
}

/** A large picture over the board that comes and goes by itself. Put it in a board slot, which is mounted for the whole game. */
export function Announcement({when, imgSrc, sound, size = '70%', stays = 1000}: AnnouncementProps) {
  const count = useRiseCount(when)
  const [shownCount, setShownCount] = useState(0)
  const isShown = useBoardTurn(count > shownCount)
  useEffect(() => {
    if (isShown && sound) void SoundEffectsManager.playEffect(sound)
  }, [isShown, count, sound])
  if (!isShown) return null
  return (
    <Passing
      key={count}
      comes="zoomIn"
      goes="zoomOut"
      takes={1000}
      stays={1000 + stays}
      style={styles.board}
      onGone={() => setShownCount(count)}
    >
      <Picture name={imgSrc} style={{width: size, height: size}} testID={imgSrc} />
    </Passing>
  )
}

/** How often the value has turned true, or has risen, since the component was mounted. */
export function useRiseCount(query: Query<boolean | number>) {
  const value = Number(useQuery(query))
  const [seen, setSeen] = useState({value, count: 0})
  if (value !== seen.value) setSeen({value, count: value > seen.value ? seen.count + 1 : seen.count})
  return seen.count
}

const styles = StyleSheet.create({
  board: {
    position: 'absolute',
    inset: 0,
    zIndex: 10,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
})
