/*
 * Slides a panel in from one side of the screen over a dimmed backdrop. Two states trail `open`:
 * `isSeen` keeps the content until the closing slide is over, and `out` starts the opening slide
 * shortly after mounting. A press on the backdrop only calls `onClose`; the panel moves when the
 * parent changes `open`.
 */
import {useEffect, useState, type ReactNode} from 'react'
import {I18nManager, Pressable, StyleSheet, View, type GestureResponderHandlers} from 'react-native'
import {InFrontContext, useIsInFront} from '~/base/useIsInFront'
import {strings} from '~/base/texts/strings'
import {Foreground} from '~/ui/dialog/Foreground'
import {useTheme} from '~/ui/theme'
import {webStyle} from '~/ui/webStyle'

interface DrawerProps {
  open: boolean
  /**
   * Keeps the content mounted, though not displayed, before the first opening and after closing.
   */
  keepsContent: boolean
  side: 'left' | 'right'
  width: number
  label?: string | undefined
  onClose: () => void
  draw: () => ReactNode
  panHandlers: GestureResponderHandlers
}

/** The panel itself: it holds the focus while it is open. Its content is made when it opens, and leaves a moment after it has closed. */
export function Drawer({open, keepsContent, side, width, label, onClose, draw, panHandlers}: DrawerProps) {
  const {look} = useTheme()
  const isInFront = useIsInFront() && open
  const [isSeen, setIsSeen] = useState(false)
  const [out, setOut] = useState(false)
  // Set while rendering, so that React renders again before it commits and the opening drawer is
  // not missing for a frame.
  if (open && !isSeen) setIsSeen(true)
  // The content goes after 260 ms, once the 220 ms slide is over. Opening again sooner clears that
  // timer, so the content stays.
  useEffect(() => {
    // One frame at its start, so that there is a way to slide.
    const timer = open ? setTimeout(() => setOut(true), 16) : setTimeout(() => setIsSeen(false), 260)
    return () => {
      clearTimeout(timer)
      // Runs as `open` turns false, so that the next opening starts from outside the screen again.
      if (open) setOut(false)
    }
  }, [open])
  if (!isSeen && !keepsContent) return null
  // `side` is the screen's, as the slide and the swipes are.
  const edge = side === (I18nManager.isRTL ? 'right' : 'left') ? 'start' : 'end'
  // Testing `open` too starts the closing slide in the same render, before the effect's cleanup
  // has reset `out`.
  const shown = open && out
  return (
    <View style={[styles.fill, !open && styles.still, !isSeen && styles.gone]}>
      <Pressable
        role="button"
        accessibilityLabel={strings.glyph_times}
        tabIndex={-1}
        onPress={onClose}
        style={[styles.fill, styles.dim, {opacity: shown ? 1 : 0}]}
      />
      <InFrontContext value={isInFront}>
        <Foreground
          onBack={onClose}
          passive={!open}
          {...panHandlers}
          role="dialog"
          aria-label={label}
          style={[
            styles.panel,
            {
              width,
              [edge]: 0,
              backgroundColor: look.page,
              transform: [{translateX: shown ? 0 : side === 'right' ? width : -width}],
            },
          ]}
        >
          {draw()}
        </Foreground>
      </InFrontContext>
    </View>
  )
}
const slides = webStyle({
  transitionProperty: 'transform, opacity',
  transitionDuration: '220ms',
  transitionTimingFunction: 'cubic-bezier(.2, .8, .3, 1)',
})
const styles = StyleSheet.create({
  fill: {position: 'absolute', inset: 0, zIndex: 50},
  still: {pointerEvents: 'none'},
  gone: {display: 'none'},
  dim: {backgroundColor: '#00000077', ...slides},
  panel: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    zIndex: 51,
    maxWidth: '100%',
    boxShadow: '0px 0px 24px rgba(0, 0, 0, 0.35)',
    ...slides,
  },
})
