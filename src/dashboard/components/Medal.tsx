/*
 * Draws home's small round buttons, each a picture with its name below. `Frame` lays out the name
 * and decides whether the whole can be pressed; `Medal` and `MoreMedal` fill it. `Medal` reads
 * what it shows from the state through the functions its button carries, then takes one of two
 * paths: locked, it is dimmed and without a press handler, otherwise it moves, bears a mark and
 * dispatches the button's action.
 */
import type {ReactNode} from 'react'
import {View} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {isLocked, type SideButton} from '~/dashboard/sideButton'
import {isWeb} from '~/platform/checks'
import {breakableName} from '~/base/texts/breakableName'
import {Motion} from '~/ui/animation/Motion'
import {Touchable} from '~/ui/buttons/Touchable'
import {Badge} from '~/ui/indicators/Badge'
import {Icon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/** The name of a medal on the scenery overlaps its picture by this. */
const OVERLAP = 7

const useStyles = themedStyles(({look, isDark}) => ({
  medal: {alignItems: 'center'},
  name: {
    maxWidth: '100%',
    marginTop: -OVERLAP,
    paddingHorizontal: 6,
    paddingVertical: 1,
    borderRadius: 9,
    overflow: 'hidden',
    backgroundColor: isDark ? '#1d2050' : look.card,
    color: look.text,
    fontSize: 10.8,
    lineHeight: 14,
    fontWeight: '800',
    textAlign: 'center',
  },
  largeName: {fontSize: 13, lineHeight: 17},
  nameInGrid: {marginTop: 5, fontSize: 12.5, lineHeight: 16, backgroundColor: 'transparent', paddingHorizontal: 0},
  dimmed: {position: 'absolute', opacity: 0.4},
  padlock: {opacity: 0.95},
  coin: {alignItems: 'center', justifyContent: 'center', borderRadius: 99, backgroundColor: look.raised},
  coinOnScenery: {borderWidth: 2, borderColor: look.accent},
  count: {color: look.text, fontSize: 16, lineHeight: 20, fontWeight: '800'},
  tick: {
    position: 'absolute',
    right: -3,
    top: -3,
    width: 20,
    height: 20,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#2f7d3b',
  },
  corner: {position: 'absolute', top: -4, right: -6},
}))

interface FrameProps {
  readonly name: string
  readonly width: number
  /** On the card of a dialog, where the name needs no ground of its own. */
  readonly inGrid?: boolean | undefined
  /**
   * Without it the frame is a plain view that does not respond.
   */
  readonly onPress?: (() => unknown) | undefined
  readonly children: ReactNode
}

function Frame({name, width, inGrid, onPress, children}: FrameProps) {
  const styles = useStyles()
  // A locked medal's name holds a line break before its level, so it gets three lines: two for the
  // name and one for the level. In a grid there is room for four. `nameInGrid` comes last in the
  // styles, so its font size wins over `largeName`.
  const content = (
    <>
      {children}
      <ThemedText
        numberOfLines={inGrid ? 4 : name.includes('\n') ? 3 : 2}
        style={[styles.name, width > 100 && styles.largeName, inGrid && styles.nameInGrid]}
      >
        {breakableName(name)}
      </ThemedText>
    </>
  )
  if (!onPress) return <View style={[styles.medal, {width}]}>{content}</View>
  return (
    <Touchable onPress={onPress} style={[styles.medal, {width}]}>
      {content}
    </Touchable>
  )
}

interface MedalProps extends Pick<FrameProps, 'width' | 'inGrid'> {
  readonly button: SideButton
  /** Of the picture. */
  readonly size: number
  /** Before the button's own work. */
  readonly onPress?: () => void
}

/** One of home's small buttons: its picture, its name, and at most one mark. */
export function Medal({button, size, onPress, ...frame}: MedalProps) {
  const dispatch = useDispatch()
  const styles = useStyles()
  const {picture, name, press, tick, hasNews, badge, opensAtLevel, motion = 'pulse', movesOnWeb} = button
  // A string names a bundled picture; otherwise `picture` is a function that finds the source in
  // the state.
  const isFixed = typeof picture === 'string'
  // The query runs for fixed pictures too and then yields undefined, since a hook must not be
  // skipped between renders.
  const fetched = useQuery(state => (isFixed ? undefined : picture(state)))
  const source = isFixed ? pictureSource(picture) : fetched
  const tickGlyph = useQuery(state => tick?.(state))
  // Reduced to a boolean, as only the presence of news matters here.
  const isNew = useQuery(state => !!hasNews?.(state))
  const locked = useQuery(isLocked(button))
  // Comes after all the hooks, because a button can change from locked to open while it is
  // mounted. No `onPress` is handed on, so neither the caller's nor the button's own work can be
  // started.
  if (locked) {
    const opensAt = strings.formatString(strings.level_label, opensAtLevel)
    return (
      <Frame {...frame} name={`${name()}\n${opensAt}`}>
        <View style={[styles.coin, {width: size, height: size}]}>
          <Picture source={source} size={size} style={styles.dimmed} />
          <Icon name="lock" size={size * 0.42} color="white" style={styles.padlock} />
        </View>
      </Frame>
    )
  }
  // Outside browsers this is always true; a `motion` of 'none' still keeps the picture at rest.
  const moves = !isWeb() || movesOnWeb
  const handlePress = () => {
    // Runs before the dispatch, so the caller can act first, whatever the button's action then
    // does.
    onPress?.()
    return dispatch(press())
  }
  // The marks exclude each other: `badge` wins over news, and news over the tick. A button with
  // both news and a tick shows only the news.
  return (
    <Frame {...frame} name={name()} onPress={handlePress}>
      <View>
        <Motion name={moves && motion !== 'none' ? motion : undefined} duration={4000} repeat={Infinity}>
          <Picture source={source} size={size} />
        </Motion>
        {badge && <Picture name={badge} size={24} style={styles.corner} />}
        {!badge && isNew && <Badge />}
        {!badge && !isNew && tickGlyph && (
          <View style={styles.tick}>
            <Icon name={tickGlyph} size={12} color="white" />
          </View>
        )}
      </View>
    </Frame>
  )
}

interface MoreMedalProps extends Pick<FrameProps, 'width'> {
  readonly size: number
  readonly count: number
  readonly hasNews: boolean
  readonly onPress: () => unknown
}

/** The way to the buttons that have no place of their own. */
export function MoreMedal({size, count, hasNews, ...frame}: MoreMedalProps) {
  // `onPress` is not taken out of the props above, so it reaches `Frame` with the width and makes
  // the medal pressable.
  const styles = useStyles()
  return (
    <Frame {...frame} name={strings.common_more}>
      <View style={[styles.coin, styles.coinOnScenery, {width: size, height: size}]}>
        <ThemedText style={styles.count}>+{count}</ThemedText>
        {hasNews && <Badge />}
      </View>
    </Frame>
  )
}
