/*
 * Shows a yearly summary full screen, with one page per slide in a horizontal scroller.
 * `WrappedModal` looks up the summary by the dialog's `selectedIndex` and falls back to a short
 * message when there is none. `usePager` holds the page in view: swipes, taps, the icon row and
 * the round buttons all end in its `show`. The colours, the slide's content and the buttons that
 * are offered then follow from the `current` it has set.
 */
import {useEffect, useEffectEvent, useRef, useState} from 'react'
import {ScrollView, StyleSheet, useWindowDimensions, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {Motion} from '~/ui/animation/Motion'
import {Touchable} from '~/ui/buttons/Touchable'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {Foreground} from '~/ui/dialog/Foreground'
import {useInsets} from '~/ui/layout/safeArea'
import {useIsLargeWindow} from '~/ui/layout/window'
import {GradientView} from '~/ui/pictures/gradients'
import {Icon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider} from '~/ui/theme'
import {FallingIconsBackground} from '~/wrapped/components/FallingIconsBackground'
import {SlideContent} from '~/wrapped/components/SlideContent'
import {MODAL_WRAPPED} from '~/wrapped/dialogIds'
import type {WrappedData} from '~/wrapped/records'
import {slidesOf} from '~/wrapped/slides'
import {KEY_WRAPPED_DATA} from '~/wrapped/state'
import {FORWARD, unmirroredProps, unmirroredStyle} from '~/ui/layout/direction'

/** The slides run left to right in every language, while `Icon` mirrors its chevrons. */
const [PREVIOUS, NEXT] = FORWARD > 0 ? ['chevron-left', 'chevron-right'] : ['chevron-right', 'chevron-left']
/**
 * Wait before the hint fades in on the first slide. Leaving that slide unmounts the hint, so
 * coming back starts the wait again.
 */
const HINT_DELAY_MS = 1500

/** The page in view and those that have been seen, whether reached by a swipe or by `goTo`. */
function usePager(count: number, pageWidth: number) {
  const scrollRef = useRef<ScrollView>(null)
  const [current, setCurrent] = useState(0)
  const [visited, setVisited] = useState<readonly number[]>([0])

  const show = (index: number) => {
    // Negated so that NaN is refused too, as 0 / 0 gives it when the width is still 0. Pulling the
    // scroller beyond either end is refused in the same way: of 9 slides, -1 and 9 change nothing.
    if (!(index >= 0 && index < count)) return false
    setCurrent(index)
    // A page seen before gives back the same array, which spares a render; scroll events come many
    // times during one swipe.
    setVisited(old => (old.includes(index) ? old : [...old, index]))
    return true
  }
  // Not animated: the pages in between would come into view, one after the other.
  const scrollTo = (index: number) => scrollRef.current?.scrollTo({x: index * pageWidth, animated: false})
  // An index outside the slides does nothing, so a tap on the last page, which asks for `current +
  // 1`, stays there.
  const goTo = (index: number) => {
    if (show(index)) scrollTo(index)
  }
  // An effect event reads the latest `current` without making it a dependency. As a dependency,
  // each page reached by a swipe would run the effect and jerk the scroller to its offset while
  // the finger still moves. After a turn from a width of 400 to 800, page 3 has to move from 1200
  // to 2400.
  const keepPage = useEffectEvent(() => scrollTo(current))
  // The device was turned.
  useEffect(() => keepPage(), [pageWidth])
  // The nearest page counts as the one in view: at a width of 400, an offset of 590 is still page
  // 1 (1.475) and 610 is page 2 (1.525).
  const onScroll = (offset: number) => void show(Math.round(offset / pageWidth))
  return {scrollRef, current, visited, goTo, onScroll}
}

/**
 * `styles.round` is positioned absolutely, so `style` has to say where the button sits.
 */
function RoundButton({icon, label, onPress, style}: {icon: string; label: string; onPress: () => void; style: object}) {
  return (
    <Touchable accessibilityLabel={label} onPress={onPress} style={[styles.round, style]}>
      <Icon name={icon} size={22} color="white" />
    </Touchable>
  )
}

/**
 * Each page has a touchable over its whole area that goes one page on. It is kept from screen
 * readers and the tab order, since the icon row leads to the same pages with their titles. Pages
 * out of view are empty but keep their full width, so that offsets stay multiples of `width`.
 */
function Slideshow({data, index}: {data: WrappedData; index: number}) {
  const close = useCloseDialog()
  const {width} = useWindowDimensions()
  const {top, bottom} = useInsets()
  const isLarge = useIsLargeWindow()
  const slides = slidesOf(data)
  const {scrollRef, current, visited, goTo, onScroll} = usePager(slides.length, width)
  // The slides are computed anew on each render, so a reload could leave `current` beyond their
  // end; the first slide's colours serve then. The intro has no `figures` and is never filtered
  // out, so `slides[0]` exists.
  const {colors} = slides[current] ?? slides[0]!
  return (
    <Foreground
      {...unmirroredProps}
      testID={MODAL_WRAPPED}
      role="dialog"
      aria-label={slides[0]!.title}
      onBack={close}
      style={[styles.window, {backgroundColor: colors[0]}]}
    >
      <GradientView colors={colors} direction="DIAGONAL" size="100%" isRect />
      <FallingIconsBackground />
      <ScrollView
        ref={scrollRef}
        horizontal
        pagingEnabled
        tabIndex={0}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({nativeEvent}) => onScroll(nativeEvent.contentOffset.x)}
      >
        {slides.map((slide, place) => (
          <View key={slide.id} style={[styles.page, {width}]}>
            <Touchable aria-hidden tabIndex={-1} onPress={() => goTo(current + 1)} style={styles.fill} />
            {place === current && <SlideContent slide={slide} data={data} index={index} />}
          </View>
        ))}
      </ScrollView>
      <View style={[styles.footer, {bottom: bottom + 12}]}>
        {current === 0 && (
          <Motion name="fadeIn" delay={HINT_DELAY_MS}>
            <ThemedText style={styles.hint}>{strings.wrapped_tap_to_continue}</ThemedText>
          </Motion>
        )}
        <View style={styles.navigation}>
          {slides.map(({id, icon, title}, place) => (
            <Touchable
              key={id}
              accessibilityLabel={title}
              aria-pressed={place === current}
              onPress={() => goTo(place)}
              style={[styles.stop, place === current && styles.currentStop]}
            >
              <Icon name={icon} size={18} color={visited.includes(place) ? 'white' : 'rgba(255, 255, 255, 0.3)'} />
            </Touchable>
          ))}
        </View>
      </View>
      <RoundButton icon="times" label={strings.glyph_times} onPress={close} style={{top: top + 12, right: 12}} />
      {isLarge && current > 0 && (
        <RoundButton
          icon={PREVIOUS}
          label={strings.common_previous}
          onPress={() => goTo(current - 1)}
          style={styles.previous}
        />
      )}
      {isLarge && current < slides.length - 1 && (
        <RoundButton icon={NEXT} label={strings.common_next} onPress={() => goTo(current + 1)} style={styles.next} />
      )}
    </Foreground>
  )
}

/**
 * The stored list starts out empty, so a dialog opened before a load finds no entry. `Slideshow`
 * is mounted only with data.
 */
export function WrappedModal() {
  const {selectedIndex} = useDialogData(MODAL_WRAPPED)
  const data = useQuery(state => KEY_WRAPPED_DATA(state)[selectedIndex])
  if (!data) return <Dialog msg={strings.wrapped_missing} positiveBtnText={strings.common_ok} />
  return (
    <ThemeProvider isDark>
      <Slideshow data={data} index={selectedIndex} />
    </ThemeProvider>
  )
}

/**
 * `paddingBottom` in `page` keeps the slide's content above the icon row. The footer is
 * `box-none`, so a tap beside the row still reaches the page beneath.
 */
const styles = StyleSheet.create({
  fill: {position: 'absolute', inset: 0},
  // The pages are scrolled to by their offset, which must grow to the right in every language.
  window: {position: 'absolute', inset: 0, zIndex: 60, ...unmirroredStyle},
  page: {height: '100%', paddingBottom: 56},
  footer: {position: 'absolute', left: 0, right: 0, alignItems: 'center', gap: 10, pointerEvents: 'box-none'},
  hint: {color: 'white'},
  navigation: {flexDirection: 'row', padding: 4, borderRadius: 22, backgroundColor: 'rgba(0, 0, 0, 0.3)'},
  stop: {width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center'},
  currentStop: {backgroundColor: 'rgba(255, 255, 255, 0.25)'},
  round: {
    position: 'absolute',
    width: 46,
    height: 46,
    borderRadius: 23,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.3)',
  },
  previous: {top: '47%', left: 24},
  next: {top: '47%', right: 24},
})
