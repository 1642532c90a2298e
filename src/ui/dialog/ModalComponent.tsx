/** The card that every dialog is drawn on, above a dimmed village. */
import {useContext, useId, useState, type ReactNode} from 'react'
import {Pressable, StatusBar, StyleSheet, View} from 'react-native'
import {Logger} from '~/base/logger'
import {strings} from '~/base/texts/strings'
import type {ImageSource} from '~/platform/services'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {buttonsOf, DialogButtons} from '~/ui/dialog/DialogButtons'
import {Foreground} from '~/ui/dialog/Foreground'
import type {ForegroundProps, FrameProps} from '~/ui/dialog/parts'
import {ThemedDivider} from '~/ui/layout/Divider'
import {KeyboardAvoidingViewPadded, KeyboardContext, ScrollView} from '~/ui/layout/layout'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import {useInsets} from '~/ui/layout/safeArea'
import {useIsLowWindow, useIsNarrowWindow} from '~/ui/layout/window'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'
import {fill} from '~/ui/styleConstants'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * The solid rim under the card is a shadow, which takes no room in the layout. The same 6 is
 * therefore the card's bottom margin as well, so that layout leaves space for the rim.
 */
const EDGE = 6
/** The width of the column for title and buttons in a low window. */
const SIDE = 176
/** Gilded, as a book's pages. */
const gilt = (isDark: boolean) => (isDark ? '#9a6a2e' : '#cf9f55')
/**
 * Only what depends on the theme is here; fixed measures are in `sheet`. The medal is placed from
 * the holder around the card, 84 high and 40 above the edge, so 44 of it overlap the card. Its
 * `zIndex` keeps it in front of the card, which is drawn after it.
 */
const useStyles = themedStyles(({look, isDark}) => ({
  card: {
    flexShrink: 1,
    minHeight: 0,
    backgroundColor: look.card,
    borderRadius: 24,
    marginBottom: EDGE,
    boxShadow: `0px ${EDGE}px 0px ${gilt(isDark)}, 0px 24px 48px rgba(6, 8, 28, 0.35)`,
  },
  clipped: {overflow: 'hidden'},
  plain: {boxShadow: 'none'},
  medal: {
    position: 'absolute',
    top: -40,
    alignSelf: 'center',
    width: 84,
    height: 84,
    borderRadius: 42,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: look.card,
    boxShadow: `0px 4px 0px ${gilt(isDark)}`,
    zIndex: 1,
  },
}))

/** A round picture astride the upper edge of its parent, which leaves it 40 above and 52 inside. */
export function CardMedal({source}: {source: ImageSource}) {
  return (
    <View style={useStyles().medal}>
      <Picture source={source} size={66} />
    </View>
  )
}

/** Leaves its room to the field while a phone's keyboard is open. */
function HeadingPicture({source}: {source: ImageSource}) {
  const hasKeyboard = useContext(KeyboardContext)
  return !hasKeyboard && <Picture source={source} size={66} style={sheet.belowHeader} />
}

interface DialogCardProps extends ForegroundProps {
  /**
   * Title and buttons are then positioned absolutely and add nothing to the card's size, so the
   * card itself must keep width and height free for them.
   */
  readonly hasSide: boolean
}
/** With a column for title and buttons it has a least height, which is more than there is above a phone's keyboard. */
function DialogCard({hasSide, style, ...rest}: DialogCardProps) {
  const hasKeyboard = useContext(KeyboardContext)
  // The start padding is 176 - 20 = 156; the contents' own padding of 20 brings them to the
  // column's edge at 176. Without the least height of 240, short contents would let title and
  // buttons overlap.
  return <Foreground {...rest} style={[style, hasSide && sheet.besideSide, hasSide && !hasKeyboard && sheet.tall]} />
}

interface ModalComponentProps extends FrameProps {
  /** The dialog's id, by which tests and tools find it. */
  testID?: string
  /**
   * Called before a button's work unless `doNotHideOnBtnTouch` is set, and by the back button when
   * the frame has no `handleBack`.
   */
  hideModal: () => void
  /** Only for dialogs that can be switched off. */
  toggleShowHint?: () => void
  /**
   * The box says "do not show again", so it is ticked when this is false. It has no effect without
   * `toggleShowHint`.
   */
  showHint?: boolean
  hintEmoji?: {readonly staticImageSource: ImageSource}
  /**
   * Changes only the role that is announced, not the look or the behaviour.
   */
  isAlert?: boolean
}

/**
 * First settles from window and frame which layout applies, then draws. Props not named here stay
 * together in `frame`, which the buttons and the contents read for themselves.
 */
export function ModalComponent({
  testID,
  hideModal,
  toggleShowHint,
  showHint,
  hintEmoji,
  isAlert,
  ...frame
}: ModalComponentProps) {
  const styles = useStyles()
  const {top, right, bottom, left} = useInsets()
  const isLow = useIsLowWindow()
  const isNarrow = useIsNarrowWindow()
  // These ids tie the card's `aria-labelledby` and `aria-describedby` to its texts. They must
  // differ between dialogs that are mounted at once, so they are generated.
  const titleId = useId()
  const messageId = useId()
  // A passive dialog leaves out the dimming and the layer that catches touches, so what lies
  // behind it can still be used.
  const {title, msg, header, isLoading, showDivider, children, allowBackgroundTouchesAndHideOutline: passive} = frame
  // While loading, a frameless dialog counts as a framed one, so that its spinner gets the usual
  // padding.
  const frameLess = frame.frameLess && !isLoading

  /** The dialog is gone before its button's work begins: that may open the next one. */
  const touch = async (run?: () => unknown) => {
    // A touch beside the card comes through here too, with `handleNegative` as its work. When the
    // dialog is told to stay, the handler has to close it.
    if (!frame.doNotHideOnBtnTouch) hideModal()
    try {
      // Awaited so that a rejected promise is caught like a thrown error, and so that the promise
      // given to the button lasts as long as the work.
      await run?.()
    } catch (error) {
      // The dialog may be gone by now, so a failure is only logged. Work that wants to show its
      // failure must catch it itself, as `Confirmation` does.
      Logger.logError(error)
    }
  }
  const hint = hintEmoji?.staticImageSource ?? (frame.hintImage as ImageSource | undefined)
  const picture = frameLess || isLoading ? undefined : hint
  // The medal needs room above the card, which a low window lacks. Without it the picture goes
  // into the heading, or is left out when the title stands at the side.
  const hasMedal = !!picture && !header && !isLow
  // In a low window the heading scrolls away. Where the contents scroll by themselves, it stands beside them.
  // On the smallest phones a banner scrolls away too: it would leave the contents a few lines.
  const headingScrolls = (isLow || (isNarrow && !!header && !showDivider)) && !frame.scrollDisabled
  // Excludes `headingScrolls`, which needs contents that may scroll: the title at the side is
  // always placed directly in the card.
  const hasSide = isLow && !!frame.scrollDisabled && !!title && !header && !isLoading
  const hasDividers = showDivider && !isLoading && !isLow
  const margin = isLow ? 8 : 16
  // The column is added to the limit so that the contents don't pay for it: 500 becomes 676.
  const maxWidth = (frame.maxWidth ?? 500) + (hasSide ? SIDE : 0)
  // Built once and placed once, either above the contents or inside their scroll view, depending
  // on `headingScrolls`. While loading, only a header or nothing is left of it.
  const heading = (
    <>
      {header && <View style={frame.headerStyle}>{header}</View>}
      {!!picture && !hasMedal && !hasSide && <HeadingPicture source={picture} />}
      {!isLoading && !!title && (
        <ThemedText
          id={titleId}
          variant="title"
          style={[sheet.title, hasMedal && sheet.belowMedal, hasSide && sheet.sideTitle]}
        >
          {title}
        </ThemedText>
      )}
    </>
  )
  // Later siblings lie in front: dimming, then the touch layer, then the card. The room around the
  // card lets touches through to that layer.
  return (
    <View style={sheet.window}>
      {!passive && <StatusBar barStyle="light-content" />}
      {!passive && <Motion name="fadeIn" duration={140} style={[sheet.fill, sheet.night]} />}
      {!passive && (
        <Pressable
          style={sheet.fill}
          tabIndex={-1}
          aria-hidden
          testID="dialog-background"
          onPress={frame.staysOpenOnTouchBeside ? undefined : () => void touch(frame.handleNegative)}
        />
      )}
      <KeyboardAvoidingViewPadded
        style={[
          sheet.room,
          {
            paddingTop: top + margin,
            paddingRight: right + 14,
            paddingBottom: bottom + margin,
            paddingLeft: left + 14,
          },
        ]}
      >
        <Motion name="fadeInUp" duration={180} style={[sheet.holder, {maxWidth}, hasMedal && sheet.underMedal]}>
          {hasMedal && <CardMedal source={picture} />}
          <DialogCard
            hasSide={hasSide}
            testID={testID}
            role={isAlert ? 'alertdialog' : 'dialog'}
            aria-labelledby={title && !isLoading ? titleId : undefined}
            aria-label={isLoading ? strings.common_is_loading : title ? undefined : (frame.accessibilityLabel ?? msg)}
            aria-describedby={title && msg && !isLoading ? messageId : undefined}
            aria-busy={isLoading}
            passive={passive}
            onBack={frame.handleBack ?? hideModal}
            style={[styles.card, (frameLess || !!header) && styles.clipped, passive && styles.plain]}
          >
            {!headingScrolls && heading}
            {hasDividers && !!title && <ThemedDivider />}
            <Contents frame={frame} frameLess={frameLess} heading={headingScrolls && heading}>
              {!isLoading && !!msg && (
                <ThemedText
                  id={messageId}
                  style={[sheet.message, msg.length > 160 && sheet.long, !title && hasMedal && sheet.belowMedal]}
                >
                  {msg}
                </ThemedText>
              )}
              {children}
              {isLoading && <ThemedActivityIndicator accent size="large" style={sheet.spinner} />}
            </Contents>
            {toggleShowHint && (
              <ThemedCheckBox
                title={strings.common_do_not_show_again}
                checked={!showHint}
                onPress={toggleShowHint}
                containerStyle={sheet.hint}
              />
            )}
            {hasDividers && <ThemedDivider />}
            {!isLoading && !frame.hideButtons && buttonsOf(frame).length > 0 && (
              <DialogButtons
                frame={frame}
                touch={touch}
                style={[isLow && sheet.lowButtons, hasSide && sheet.sideButtons]}
              />
            )}
          </DialogCard>
        </Motion>
      </KeyboardAvoidingViewPadded>
    </View>
  )
}

interface ContentsProps {
  frame: FrameProps
  /**
   * Comes from the caller, not from `frame`, because loading overrides it.
   */
  frameLess?: boolean
  /** Scrolls with the contents. */
  heading: ReactNode
  children: ReactNode
}
/** What lies between title and buttons. */
function Contents({frame, frameLess, heading, children}: ContentsProps) {
  // Until the first layout no height exceeds `Infinity`, so the view doesn't become a tab stop too
  // early. Later, 300.5 needed in a room of 300 is still taken as fitting, while 420 makes it
  // focusable.
  const [room, setRoom] = useState(Infinity)
  const [needed, setNeeded] = useState(0)
  // While it loads, a dialog shows neither its title nor its buttons.
  const isFirst = frame.isLoading || !frame.title
  // Title and buttons bring their own padding. Where one is missing, the contents add 20 on that
  // side, so that text doesn't touch the card's edge.
  const isLast = frame.isLoading || !buttonsOf(frame).length
  const inner = !frameLess && [sheet.inner, isFirst && sheet.first, isLast && sheet.last]
  // `heading` isn't drawn on this path; the caller passes one only when scrolling is allowed.
  if (frame.scrollDisabled) return <View style={[sheet.contents, inner]}>{children}</View>
  return (
    <ScrollView
      style={sheet.contents}
      // A long text holds nothing that takes the focus, and must scroll by keyboard all the same.
      tabIndex={needed > room + 1 ? 0 : undefined}
      onLayout={({nativeEvent: {layout}}) => setRoom(layout.height)}
      onContentSizeChange={(_, height) => setNeeded(height)}
      overScrollMode={frame.disableAndroidOverscroll ? 'never' : undefined}
    >
      {heading}
      <View style={inner}>{children}</View>
    </ScrollView>
  )
}

/**
 * `holder`, the card and `contents` all have `flexShrink: 1` and `minHeight: 0`. The whole chain
 * is needed for a long text to shrink and scroll rather than push the buttons out of the window.
 */
const sheet = StyleSheet.create({
  fill,
  window: {...fill, zIndex: 60, pointerEvents: 'box-none'},
  night: {backgroundColor: 'rgba(10, 12, 38, 0.66)'},
  room: {flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none'},
  holder: {width: '100%', flexShrink: 1, minHeight: 0},
  belowHeader: {alignSelf: 'center', marginTop: 16},
  underMedal: {marginTop: 36},
  belowMedal: {paddingTop: 52},
  title: {textAlign: 'center', paddingHorizontal: 20, paddingTop: 20, paddingBottom: 10},
  tall: {minHeight: 240},
  besideSide: {paddingStart: SIDE - 20, paddingVertical: 10},
  sideTitle: {position: 'absolute', top: 0, start: 0, width: SIDE, paddingHorizontal: 10, fontSize: 19},
  sideButtons: {position: 'absolute', bottom: 0, start: 0, width: SIDE, zIndex: 1},
  lowButtons: {paddingTop: 8, paddingBottom: 10},
  contents: {flexGrow: 0, flexShrink: 1, minHeight: 0},
  inner: {paddingHorizontal: 20},
  first: {paddingTop: 20},
  last: {paddingBottom: 20},
  message: {textAlign: 'center', lineHeight: 22},
  long: {textAlign: 'left'},
  spinner: {marginVertical: 28},
  hint: {paddingHorizontal: 20, paddingTop: 12, alignSelf: 'center'},
})
