/*
 * Draws the four pages of the first steps: a beginning, two pages on which a villager is tapped,
 * and the end. All of them go through Frame, which lays out text, seats and buttons, while
 * drawSeat lets each page decide how a seat looks. Choice holds the tapped seat and the clock for
 * the hints, and on the way out it adds the seat to tutorialData and hands the list to handleNext.
 * The owner has to give that list to the next page, because its order tells who died at night and
 * who by the vote.
 */
import {useEffect, useState, type ReactNode} from 'react'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {SEATS, seatName, TutorialSeat, WEREWOLF, type Seat} from '~/app/help/TutorialSeat'
import {SCREEN_TUTORIAL_INTRO} from '~/base/screenIds'
import {strings, type TextKey} from '~/base/texts/strings'
import {Motion} from '~/ui/animation/Motion'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {HintDot} from '~/ui/indicators/HintDot'
import {Card} from '~/ui/layout/Card'
import {FORWARD_ARROW, inReadingDirection} from '~/ui/layout/direction'
import {Screen} from '~/ui/layout/Screen'
import {useIsLowWindow} from '~/ui/layout/window'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider} from '~/ui/theme'

/** The seats of those who have died, in order. */
export type TutorialData = readonly Seat[]
interface PageProps {
  /**
   * A choice passes the whole list so far, not just its own seat: first [2], then [2, 3]. The
   * other pages pass nothing.
   */
  readonly handleNext: (data?: TutorialData) => void
  /**
   * Without it the page draws no button to close.
   */
  readonly handleCancel?: () => void
  readonly tutorialData?: TutorialData | undefined
}
interface LastPageProps extends PageProps {
  /** The ways on; by default the page only closes. */
  readonly children?: ReactNode
}

/** In seconds: first dots, then words. */
const DOTS_AFTER = 2
/**
 * Whole seconds are counted and compared with >, so the dots come at second 3 and the words at
 * second 9.
 */
const HINT_AFTER = 8

export const TutorialIntro0 = (props: PageProps) => (
  <Frame {...props} number={0} button={strings.common_next} drawSeat={seat => <TutorialSeat seat={seat} />} />
)
export const TutorialIntro1 = (props: PageProps) => <Choice {...props} number={1} button={strings.common_next} />
/**
 * The first of the dead is the victim of the night before.
 */
export const TutorialIntro2 = (props: PageProps) => (
  <Choice {...props} number={2} button={strings.common_next} dead={props.tutorialData?.[0]} />
)
/**
 * With [2, 3], seat 2 already lies under its gravestone and seat 3 dies now; with no data all four
 * stand alive. Children replace the Done button only if they are truthy, so a caller may pass
 * false to keep it.
 */
export const TutorialIntro3 = ({tutorialData = [], children, ...props}: LastPageProps) => (
  <Frame
    {...props}
    number={3}
    button={strings.common_done}
    buttons={children}
    drawSeat={seat => (
      <TutorialSeat seat={seat} isBuried={seat === tutorialData[0]} isDead={seat === tutorialData[1]} />
    )}
  />
)

interface ChoiceProps extends PageProps {
  readonly number: 1 | 2
  readonly button: string
  readonly dead?: Seat | undefined
}
/** A villager has to be tapped; whoever does not know that is helped after a while. */
function Choice({number, button, dead, ...props}: ChoiceProps) {
  const [selectedIndex, setSelectedIndex] = useState<Seat>()
  const [hintTimer, setHintTimer] = useState(0)
  // Only the first tap ends the waiting. The villagers stay tappable after it, so the choice can
  // still move to another seat.
  const waits = selectedIndex === undefined
  const isNight = number === 1
  // Ticks only while nothing is chosen: the first tap changes waits, and the cleanup stops the
  // interval, as it does when the page goes. The updater form is needed because the effect does
  // not run again on each tick and would otherwise count from an old value.
  useEffect(() => {
    if (!waits) return
    const timer = setInterval(() => setHintTimer(seconds => seconds + 1), 1000)
    return () => clearInterval(timer)
  }, [waits])
  const drawSeat = (seat: Seat) => {
    // Returned before the rest, so the dead can neither be tapped nor vote.
    if (seat === dead) return <TutorialSeat seat={seat} isDead />
    const isChosen = seat === selectedIndex
    // By day everyone alive but the chosen one votes for the chosen: with seat 2 dead and 3
    // chosen, these are 0 at once and 1 after 500 ms. The key makes the votes mount anew, and pop
    // in again, when the choice moves.
    const drawn = (
      <TutorialSeat seat={seat} isNight={isNight} isChosen={isChosen}>
        {isChosen && <Mark isNight={isNight} />}
        {!isNight && !waits && !isChosen && (
          <Vote key={selectedIndex} target={selectedIndex} delay={seat === WEREWOLF ? 0 : 500} />
        )}
      </TutorialSeat>
    )
    // The werewolf gets no Touchable, so it cannot be chosen.
    if (seat === WEREWOLF) return drawn
    return (
      <Touchable
        onPress={() => setSelectedIndex(seat)}
        role="radio"
        testID={`seat-${seat}`}
        aria-checked={isChosen}
        style={styles.all}
      >
        {drawn}
        {waits && hintTimer > DOTS_AFTER && <HintDot containerStyle={styles.dot} dotSize={18} />}
      </Touchable>
    )
  }
  // The button is passed only once a seat is chosen, which is why selectedIndex! holds when
  // handleNext runs. handleNext has to follow the spread props, or the owner's function would be
  // called without the list.
  return (
    <Frame
      {...props}
      number={number}
      {...(!waits && {button})}
      hint={waits && hintTimer > HINT_AFTER}
      handleNext={() => props.handleNext([...(props.tutorialData ?? []), selectedIndex!])}
      drawSeat={drawSeat}
    />
  )
}

const Mark = ({isNight}: {readonly isNight: boolean}) => (
  <Motion name="pulse" duration={2000} repeat={Infinity} style={styles.mark}>
    <Picture name={isNight ? 'vote_werewolves_selected' : 'vote_day_selected'} style={styles.whole} />
  </Motion>
)
/**
 * Hidden from screen readers; the chosen seat already tells its state through aria-checked.
 */
const Vote = ({target, delay}: {readonly target: Seat; readonly delay: number}) => (
  <Motion name="popIn" delay={delay} style={styles.vote} aria-hidden>
    <ThemedText variant="caption" style={[styles.voteText, inReadingDirection]}>
      {FORWARD_ARROW} {seatName(target)}
    </ThemedText>
  </Motion>
)

interface FrameProps extends PageProps {
  readonly number: 0 | 1 | 2 | 3
  /**
   * Missing while a choice is open. Its row keeps a height of 66 even when empty, so the seats do
   * not jump when the button appears.
   */
  readonly button?: string
  /** In place of the one button. */
  readonly buttons?: ReactNode
  /**
   * Both choices show the same words.
   */
  readonly hint?: boolean
  readonly drawSeat: (seat: Seat) => ReactNode
}
/** The sky is that of the page's hour, whatever the app's theme. */
function Frame({number, button, buttons, hint, handleNext, handleCancel, drawSeat}: FrameProps) {
  const {width, height} = useWindowDimensions()
  const isLow = useIsLowWindow()
  const isInRow = width > height
  const isRoomy = width > 700 && !isLow
  // satisfies checks the built key for every page number, so a page without its title or message
  // does not compile.
  const text = (part: 'title' | 'message') => strings[`tutorial_intro_${number}_${part}` satisfies TextKey]
  const rows = isInRow ? [SEATS] : [SEATS.slice(0, 2), SEATS.slice(2)]
  // An upper limit for each row: a wide window of 1000 gives 260 for its one row, an upright one
  // of 390 gives 210.6 for each of two, 421.2 together. Lower windows may press the seats below
  // that.
  const rowHeight = isInRow ? Math.min(290, width * 0.26) : Math.min(330, width * 0.54)
  return (
    <ThemeProvider isDark={number === 1}>
      <Screen id={SCREEN_TUTORIAL_INTRO} scenery width={isInRow ? 1040 : 620} style={styles.page}>
        <Card style={[styles.words, isRoomy && styles.roomyWords]}>
          <View style={styles.heading}>
            {number < 3 && (
              <ThemedText variant="caption" secondary>
                {number + 1} / 3
              </ThemedText>
            )}
            <ThemedText variant={isRoomy ? 'display' : 'title'} style={styles.all}>
              {text('title')}
            </ThemedText>
            {handleCancel && <ThemedIcon name="times" size={22} onPress={handleCancel} containerStyle={styles.close} />}
          </View>
          <ThemedText style={isRoomy && styles.roomyMessage}>{text('message')}</ThemedText>
        </Card>
        <View style={[styles.seats, {maxHeight: rowHeight * rows.length}]}>
          {rows.map(row => (
            <View key={row[0]} style={styles.row}>
              {row.map(seat => (
                <View key={seat} style={styles.all}>
                  {drawSeat(seat)}
                </View>
              ))}
            </View>
          ))}
        </View>
        <View style={styles.next} aria-live="polite">
          {hint && (
            <Motion name="pulse" duration={2000} repeat={Infinity}>
              <Card style={styles.hint}>
                <ThemedText variant="heading">{strings.tutorial_intro_1_hint}</ThemedText>
              </Card>
            </Motion>
          )}
          {buttons || (button && <MainButton isFilled title={button} minWidth={200} onPress={() => handleNext()} />)}
        </View>
      </Screen>
    </ThemeProvider>
  )
}

/**
 * The close button is 44 wide to be easy to hit, but its margin of -10 lets it take up only 24 in
 * the heading.
 */
const styles = StyleSheet.create({
  all: {flex: 1, minWidth: 0},
  whole: {width: '100%', height: '100%'},
  page: {justifyContent: 'center', gap: 12, paddingHorizontal: 14, paddingTop: 10},
  words: {gap: 4, paddingVertical: 12, paddingHorizontal: 16},
  roomyWords: {gap: 8, paddingVertical: 22, paddingHorizontal: 28},
  heading: {flexDirection: 'row', alignItems: 'center', gap: 12},
  close: {width: 44, height: 44, margin: -10, alignItems: 'center', justifyContent: 'center'},
  roomyMessage: {fontSize: 19, lineHeight: 27},
  seats: {flex: 1, minHeight: 0, gap: 12},
  row: {flex: 1, minHeight: 0, flexDirection: 'row', gap: 12},
  mark: {position: 'absolute', top: 6, left: 6, width: '36%', aspectRatio: 1},
  vote: {
    position: 'absolute',
    top: 6,
    left: 6,
    paddingHorizontal: 9,
    paddingVertical: 3,
    borderRadius: 12,
    backgroundColor: '#3a2a1c',
  },
  voteText: {color: 'white'},
  dot: {top: 8, right: 8},
  hint: {paddingVertical: 10, paddingHorizontal: 18},
  next: {height: 66, paddingBottom: 6, alignItems: 'center', justifyContent: 'center'},
})
