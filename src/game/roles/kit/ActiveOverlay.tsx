import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import type {Query} from '~/base/store'
import {showHintModal} from '~/game/operations/hints'
import {boardIsClosed} from '~/game/screen/state'
import {useBoardIsTaken} from '~/game/board/overlays/useBoardTurn'
import {BoardCaption, PLATE} from '~/game/board/scenes/BoardCaption'
import {roleHintEnabled} from '~/intros/state'
import {isWeb} from '~/platform/checks'
import {Motion} from '~/ui/animation/Motion'
import {Touchable} from '~/ui/buttons/Touchable'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import type {PictureName} from '~assets/out/pictures'
import type {Sound} from '~assets/out/sounds'

interface MarkProps {
  readonly image: PictureName
  /** A few words: they stay on the board. */
  readonly title: string
  /** Shown under the title while the mark is large. */
  readonly detail?: string
  /** A press explains the mark, until the player switches this hint off. */
  readonly hint?: {readonly id?: string; readonly title: string; readonly msg: string}
  readonly sound?: Sound
  readonly size?: keyof typeof HEIGHTS
  /** The mark is a reason why the seats take no taps: it stays large, over a veil. */
  readonly closesBoard?: boolean
  /** While this holds, another picture has the middle of the board, and the mark goes straight to the edge. */
  readonly makesWay?: Query<boolean>
}

/** As a share of the board. */
const HEIGHTS = {
  small: {app: '20%', web: '20%'},
  medium: {app: '20%', web: '22%'},
  large: {app: '20%', web: '25%'},
} as const
const LARGE_MS = 4000

/**
 * A mark over the board while `when` holds. It arrives large in the middle, then moves to the top edge, where it hides no
 * seat. For the slots inside `BoardMarks`, which keeps several marks apart.
 */
export function ActiveOverlay({when, ...mark}: MarkProps & {readonly when: Query<boolean>}) {
  const isActive = useQuery(when)
  return isActive && <Mark {...mark} />
}

function Mark({image, title, detail, hint, sound, size = 'medium', closesBoard = false, makesWay}: MarkProps) {
  const dispatch = useDispatch()
  const isVeiled = useQuery(state => closesBoard && boardIsClosed(state))
  const showHint = useQuery(state => !hint?.id || roleHintEnabled(hint.id)(state))
  const isAside = useQuery(state => !!makesWay?.(state))
  const isTaken = useBoardIsTaken()
  const [isNew, setIsNew] = useState(true)
  if (isNew && isTaken) setIsNew(false)
  useEffect(() => {
    if (sound) void SoundEffectsManager.playEffect(sound)
    const timer = setTimeout(() => setIsNew(false), LARGE_MS)
    return () => clearTimeout(timer)
  }, [sound])

  const explain = hint && showHint && (
    <Touchable
      style={StyleSheet.absoluteFill}
      hitSlop={5}
      accessibilityLabel={hint.title}
      onPress={() => dispatch(showHintModal(hint.title, hint.msg, pictureSource(image), hint.id))}
    />
  )
  if ((!isNew || isAside) && !isVeiled)
    return (
      <Motion name="fadeInUp" style={styles.pill} testID={image}>
        <View style={styles.pillContent}>
          <Picture name={image} size={24} />
          <ThemedText variant="caption" style={styles.pillText}>
            {title}
          </ThemedText>
        </View>
        {explain}
      </Motion>
    )

  const height = HEIGHTS[size][isWeb() ? 'web' : 'app']
  return (
    <>
      {isVeiled && <Motion name="fadeIn" duration={1000} style={styles.veil} />}
      <Motion name="popIn" duration={600} style={[styles.large, {height}]} testID={image}>
        <View style={styles.square}>
          <View style={styles.medal}>
            <Picture name={image} style={styles.picture} />
          </View>
          {explain}
        </View>
        <View style={styles.caption}>
          <BoardCaption title={title} detail={detail} />
        </View>
      </Motion>
    </>
  )
}

const styles = StyleSheet.create({
  veil: {
    position: 'absolute',
    inset: 0,
    borderRadius: 12,
    backgroundColor: 'rgba(20, 22, 58, 0.5)',
    pointerEvents: 'none',
  },
  large: {zIndex: 1, width: '100%', marginVertical: 'auto', top: -24, alignItems: 'center', pointerEvents: 'box-none'},
  square: {height: '100%', aspectRatio: 1, pointerEvents: 'box-none'},
  medal: {...PLATE, flex: 1, padding: '14%', borderRadius: 999, pointerEvents: 'none'},
  picture: {width: '100%', height: '100%'},
  caption: {position: 'absolute', top: '100%', width: '100%', alignItems: 'center', pointerEvents: 'none'},
  pill: {zIndex: 1, top: -3, marginBottom: 2, pointerEvents: 'box-none'},
  pillContent: {
    ...PLATE,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingStart: 6,
    paddingEnd: 12,
    pointerEvents: 'none',
  },
  pillText: {color: 'white'},
})
