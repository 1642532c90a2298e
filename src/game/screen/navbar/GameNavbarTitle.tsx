/** Which night or day it is, and how long. Only the countdown is drawn again each second. */
import {useSyncExternalStore} from 'react'
import {StyleSheet, View} from 'react-native'
import {showModal} from '~/base/modals'
import {clamp} from '~/base/numbers'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {secondsText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {MODAL_GAME_SERVER_RESTARTING} from '~/game/dialogIds'
import {seats} from '~/game/board/seats'
import {SunOrMoon} from '~/game/board/scenes/PhaseTransition'
import {KEY_DAY, KEY_PHASE_SECONDS_LEFT, KEY_PHASE_TIMER_START_SECONDS, SHORT_TIME} from '~/game/state/phase'
import {gameIsRunning, gameOver, isDay, isDayDiscussionOnly} from '~/game/state/queries/status'
import {KEY_CONNECTED, KEY_IS_TUTORIAL, KEY_SERVER_IS_RESTARTING} from '~/game/state/status'
import {device} from '~/platform/current'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import {useIsCramped, useIsWideLayout} from '~/game/screen/layouts/shape'
import {useLastCall} from '~/game/screen/useLastCall'
import {webStyle} from '~/ui/webStyle'
import {START_SIDE} from '~/ui/layout/direction'

/**
 * Gives whole seconds, rounded up: 0.2 still counts as 1, so 0 means that the time is really over.
 * A missing or negative value gives 0, and so does a game that is not running.
 */
const secondsLeft: Query<number> = state =>
  gameIsRunning(state) ? Math.ceil(Math.max(0, KEY_PHASE_SECONDS_LEFT(state) ?? 0)) : 0
/**
 * The restart is announced once no time is left, so a running phase keeps its title until its
 * countdown ends.
 */
const isRestarting: Query<boolean> = state => KEY_SERVER_IS_RESTARTING(state) && !secondsLeft(state)
/**
 * The first case that fits wins: a lost connection goes before the restart, and both before the
 * name of the phase. A tutorial is exempt from the connection check.
 */
export const phaseTitle: Query<string> = state => {
  // After its end a game lets nobody in again, and nobody needs to come back.
  const needsConnection = !KEY_IS_TUTORIAL(state) && !gameOver(state)
  if (needsConnection && !KEY_CONNECTED(state)) return strings.lobby_connecting
  if (isRestarting(state)) return strings.server_restarting_click_me
  if (KEY_IS_TUTORIAL(state)) return strings.common_tutorial
  const day = KEY_DAY(state)
  // Without a running game or a day number the title is empty, and then `GameNavbarTitle` draws
  // neither sign nor countdown.
  if (!gameIsRunning(state) || !day) return ''
  if (!isDay(state)) return strings.formatString(strings.common_night_number, day)
  return `${strings.formatString(strings.daily_reward_day, day)} · ${isDayDiscussionOnly(state) ? strings.game_discussion : strings.game_voting}`
}

/** Many Android phones are 360 wide. */
const isSlimWindow = () => device.windowSize().width < 375

export function GameNavbarTitle() {
  const dispatch = useDispatch()
  const text = useQuery(phaseTitle)
  // Reads the restart itself, not `isRestarting`, so the title can already be pressed while the
  // last phase is still counting down.
  const canPress = useQuery(KEY_SERVER_IS_RESTARTING)
  const isLarge = useIsWideLayout()
  const isCramped = useIsCramped()
  // Independent of the text: sun or moon stay beside the title while it says that the game is
  // connecting, as long as the phase is known.
  const hasPhase = useQuery(state => gameIsRunning(state) && !!KEY_DAY(state))
  const themed = useStyles()
  const open = () => dispatch(showModal(MODAL_GAME_SERVER_RESTARTING))
  // The snapshot is a boolean, so a resize draws the title again for this reason just when the
  // width crosses 375.
  const isSlim = useSyncExternalStore(device.onWindowResize, isSlimWindow)
  // The limit is 15 characters when cramped, 17 in a slim window and 21 otherwise. A title of 18
  // characters takes two small lines on a phone 360 wide and one line on a phone 400 wide.
  // `styles.long` comes last in the list, so its size replaces the large or small one.
  const isLong = text.length >= (isCramped ? 15 : isSlim ? 17 : 21)
  return (
    <Touchable style={styles.title} onPress={canPress ? open : undefined} disabled={!canPress} testID="game-title">
      {text !== '' && (
        <View style={[styles.sign, themed.sign]}>
          {hasPhase && <SunOrMoon size={isLarge ? 26 : isCramped ? 17 : 21} />}
          <ThemedText
            variant="heading"
            role="heading"
            maxFontSizeMultiplier={1}
            numberOfLines={isLong ? 2 : 1}
            style={[styles.text, isLarge && styles.large, isCramped && styles.small, isLong && styles.long]}
          >
            {text}
          </ThemedText>
          <Countdown />
        </View>
      )}
    </Touchable>
  )
}

/**
 * True while the player has voted for no seat and at least one seat can be chosen. Whoever has
 * nobody to choose is therefore not counted as late.
 */
const hasYetToVote: Query<boolean> = state =>
  !seats.some(seat => seat.selfVotedForThisPlayer(state)) && seats.some(seat => seat.isPlayerSelectable(state))

/**
 * All hooks stand before the early return, because `seconds` changes between 0 and a number while
 * this stays mounted. At 0 both the figure and the bar vanish.
 */
function Countdown() {
  const seconds = useQuery(secondsLeft)
  useLastCall(hasYetToVote)
  const themed = useStyles()
  const isLarge = useIsWideLayout()
  if (!seconds) return null
  return (
    <>
      <ThemedText
        variant="heading"
        accent
        maxFontSizeMultiplier={1}
        style={[styles.seconds, isLarge && styles.large, seconds <= SHORT_TIME && themed.hurry]}
        role="timer"
        accessibilityLabel={strings.formatString(strings.game_time_left, seconds)}
      >
        {secondsText(seconds)}
      </ThemedText>
      <TimeBar seconds={seconds} />
    </>
  )
}
function TimeBar({seconds}: {readonly seconds: number}) {
  const themed = useStyles()
  // If the length of the phase is unknown, the present second counts as the whole. With 60 as the
  // whole, 30 seconds left give 29 / 60, about 0.48, and the last second gives 0. `Math.max(1,
  // all)` keeps a length of 0 from dividing by zero, and the clamp holds the bar at full width
  // when more time is left than the phase began with.
  const all = useQuery(KEY_PHASE_TIMER_START_SECONDS) ?? seconds
  // It moves towards the next second, so that it runs evenly.
  const part = clamp((seconds - 1) / Math.max(1, all), 0, 1)
  return (
    <View style={[styles.track, themed.track]}>
      <View style={[styles.bar, themed.bar, seconds <= SHORT_TIME && themed.hurryBar, {transform: [{scaleX: part}]}]} />
    </View>
  )
}

/**
 * On the web the bar's transition is linear and lasts 1000 ms, as long as the step between two
 * seconds, so one movement joins the next. Figures of equal width keep the sign from jumping as
 * the time runs.
 */
const styles = StyleSheet.create({
  title: {flexShrink: 1, minWidth: 0, flexDirection: 'row'},
  /** Keeps the sky's stars away from the words. */
  sign: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    height: 38,
    flexShrink: 1,
    paddingHorizontal: 8,
    paddingBottom: 4,
    borderRadius: 14,
  },
  text: {fontSize: 16, textAlign: 'center', flexShrink: 1},
  large: {fontSize: 21, lineHeight: 28},
  small: {fontSize: 14},
  long: {fontSize: 12, lineHeight: 15},
  seconds: {fontSize: 16, minWidth: 28, fontVariant: ['tabular-nums']},
  track: {position: 'absolute', right: 10, bottom: 3, left: 10, height: 3, borderRadius: 2, overflow: 'hidden'},
  bar: {
    height: '100%',
    transformOrigin: START_SIDE,
    ...webStyle({transitionProperty: 'transform', transitionDuration: '1000ms', transitionTimingFunction: 'linear'}),
  },
})
/**
 * The hurry styles are placed after the normal ones where they are used, so they replace the
 * colour alone.
 */
const useStyles = themedStyles(({look}) => ({
  sign: {backgroundColor: look.card},
  hurry: {color: look.danger},
  track: {backgroundColor: look.line},
  bar: {backgroundColor: look.accent},
  hurryBar: {backgroundColor: look.danger},
}))
