/** Chooses where to look for a seat, shows the search, and offers the seat that was found. The search goes on without it. */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {toggled} from '~/base/lists'
import {isDialogOpen} from '~/base/modals'
import {useDispatch, useQuery, useStore} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {isWeb} from '~/platform/checks'
import {MODAL_HERO_GAME} from '~/play/dialogIds'
import {HeroCategoryCell} from '~/play/hero/HeroCategoryCell'
import {cancelHeroGameReservation, endHeroSearch, joinHeroGame, loadHeroSettings} from '~/play/hero/operations'
import {heroCategories} from '~/play/hero/state'
import {storedCategories} from '~/play/hero/storage'
import {gameModeText} from '~/play/records/gameModeText'
import {
  activeGameModes,
  KEY_HERO_MODES_TO_QUERY,
  KEY_RESERVED_HERO_GAME,
  setHeroGameModesToQuery,
} from '~/play/state/modes'
import {changeSettings} from '~/settings/operations'
import {setting} from '~/settings/state'
import {Motion} from '~/ui/animation/Motion'
import {MainButton} from '~/ui/buttons/MainButton'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog, type DialogProps} from '~/ui/dialog/Dialog'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {hideKeyboard} from '~/ui/inputs/hideKeyboard'
import {colors} from '~/ui/palette'
import {Picture} from '~/ui/pictures/Picture'
import {PromotionImage} from '~/ui/pictures/PromotionImage'
import {ThemedText} from '~/ui/Text'

/**
 * The numbers complete the text keys, so 1 gives `join_hero_game_help_1`. `as const` keeps them as
 * literals, which lets the compiler check the keys.
 */
const HELP_STEPS = [1, 2, 3, 4, 5] as const
/**
 * The countdown pulses below this value: at 10 it is still calm, at 9 it moves.
 */
const HURRY_SECONDS = 10

function VibrateSetting() {
  const dispatch = useDispatch()
  // A setting without a value counts as off, so the first tap turns it on.
  const isOn = !!useQuery(setting('vibrateOnHeroGameFound'))
  if (isWeb()) return null
  return (
    <ThemedCheckBox
      checked={isOn}
      title={strings.settings_vibrate_hero}
      onPress={() => void dispatch(changeSettings({vibrateOnHeroGameFound: !isOn}))}
    />
  )
}

function Selection() {
  const dispatch = useDispatch()
  const categories = useQuery(heroCategories)
  const {value: stored} = useLoad(loadHeroSettings())
  const [changed, setChanged] = useState<readonly string[]>()
  // What was ticked here wins over what was stored, and until the stored list has loaded nothing
  // is ticked. A late load therefore cannot undo a tap.
  const ticked = changed ?? stored ?? []
  const toggle = (category: string) => {
    const next = toggled(ticked, category)
    // The screen follows the tap at once, and the storage is written without waiting for it.
    // Nothing is searched yet: that takes the button below, which stays disabled for an empty list
    // because an empty list in the store means "not searching".
    setChanged(next)
    void storedCategories.set(next)
  }
  return (
    <>
      <ThemedText style={styles.centred}>
        {categories.length ? strings.hero_game_select_game_modes : strings.hero_game_no_game_modes}
      </ThemedText>
      {categories.map(category => (
        <HeroCategoryCell
          key={category}
          category={category}
          isTicked={ticked.includes(category)}
          onToggle={() => toggle(category)}
        />
      ))}
      <VibrateSetting />
      <MainButton
        title={strings.common_search}
        isFilled
        disabled={!ticked.length}
        onPress={() => dispatch(setHeroGameModesToQuery(ticked))}
      />
    </>
  )
}

/**
 * Stopping has its own button, because closing the dialog leaves the search running.
 */
function Searching() {
  const dispatch = useDispatch()
  return (
    <>
      <View style={styles.searching} role="status">
        <Motion name="bob" repeat={Infinity}>
          <Picture name="icon_hero" size={48} />
        </Motion>
        <ThemedText style={styles.fill}>{strings.hero_game_searching_msg}</ThemedText>
      </View>
      <VibrateSetting />
      <MainButton title={strings.hero_game_stop_searching} onPress={() => dispatch(endHeroSearch())} />
    </>
  )
}

function Reserved({gameMode, timeLeft}: {readonly gameMode: string | undefined; readonly timeLeft: number}) {
  const active = useQuery(activeGameModes)
  return (
    <>
      <ThemedText variant="heading" style={styles.centred}>
        {strings.join_hero_game_msg}
      </ThemedText>
      <ThemedText style={styles.centred}>{gameModeText(gameMode, active)}</ThemedText>
      <ThemedText variant="small" secondary style={styles.centred}>
        {strings.join_hero_game_msg_2}
      </ThemedText>
      <Motion name={timeLeft < HURRY_SECONDS ? 'pulse' : undefined} repeat={Infinity}>
        <ThemedText
          variant="display"
          accent
          style={styles.centred}
        >{`${timeLeft} ${strings.common_symbol_of_seconds.trim()}`}</ThemedText>
      </Motion>
    </>
  )
}

/** Counts down while a seat is reserved. The seat is given back at zero, and whatever takes the dialog away. */
function useReservationCountdown(gameId: string | undefined) {
  const {dispatch, getState} = useStore()
  const [timeLeft, setTimeLeft] = useState<number>(config.heroJoiningTimeInSeconds)
  // Tied to the game id, so a different seat clears the old timer and gets a full period of its
  // own. Without a seat no timer runs.
  useEffect(() => {
    if (!gameId) return
    hideKeyboard()
    // The rest is measured against a fixed end instead of counting ticks, so late ticks do not
    // prolong the reservation.
    const end = Date.now() + config.heroJoiningTimeInSeconds * 1000
    const timer = setInterval(() => {
      // Rounding decides the last tick: 2400 ms left show 2, while 400 ms left round to 0 and give
      // the seat back.
      const seconds = Math.round((end - Date.now()) / 1000)
      if (seconds > 0) setTimeLeft(seconds)
      else dispatch(cancelHeroGameReservation())
    }, 1000)
    return () => clearInterval(timer)
  }, [dispatch, gameId])
  // The effect does nothing but return a cleanup, which runs when the component goes away.
  useEffect(
    () => () => {
      // The state is read at that moment, not at the last render. If the dialog still counts as
      // open, the seat is kept. The cancellation is also sent when no seat is held, so it has to
      // cope with that.
      if (!isDialogOpen(MODAL_HERO_GAME)(getState())) dispatch(cancelHeroGameReservation())
    },
    [dispatch, getState],
  )
  return timeLeft
}

/**
 * Picks one of four contents, in this order: help, the reserved seat, the running search, the
 * selection. Seat and search come from the store, so reopening the dialog shows where things
 * stand, while the help starts closed.
 */
export function HeroGameModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const [showHelp, setShowHelp] = useState(false)
  const seat = useQuery(KEY_RESERVED_HERO_GAME)
  const isSearching = useQuery(KEY_HERO_MODES_TO_QUERY).length > 0
  const timeLeft = useReservationCountdown(seat?.gameId)

  // `close` also serves to decline a seat, as the countdown's cleanup then gives it back. With a
  // seat on offer, a touch beside the dialog does not close it, so the seat is not lost by
  // accident.
  const buttons: DialogProps = {handleNegative: close, staysOpenOnTouchBeside: !!seat}
  if (seat || !isSearching) buttons.negativeBtnText = strings.common_cancel
  // Joining stays possible while the help is open. During a search the positive button merely
  // closes the dialog, and it is left out over the help, whose own button already reads "ok".
  if (seat || (isSearching && !showHelp)) {
    buttons.positiveBtnText = seat ? strings.common_join : strings.common_ok
    buttons.handlePositive = seat ? () => dispatch(joinHeroGame()) : close
  }
  // Buttons do not hide the dialog by themselves, since the help button has to switch the content
  // in place. Closing is left to the handlers.
  return (
    <Dialog
      {...buttons}
      title={strings.join_hero_game_title}
      doNotHideOnBtnTouch
      buttons={[{title: showHelp ? strings.common_ok : strings.common_help, onPress: () => setShowHelp(!showHelp)}]}
      header={!showHelp && <PromotionImage imageName="hero-join" imagePrimaryColor={colors.night} />}
    >
      <View style={styles.body}>
        {showHelp ? (
          HELP_STEPS.map(step => <ThemedText key={step}>{strings[`join_hero_game_help_${step}`]}</ThemedText>)
        ) : seat ? (
          <Reserved gameMode={seat.gameMode} timeLeft={timeLeft} />
        ) : isSearching ? (
          <Searching />
        ) : (
          <Selection />
        )}
      </View>
    </Dialog>
  )
}

const styles = StyleSheet.create({
  body: {gap: 10},
  centred: {textAlign: 'center'},
  searching: {flexDirection: 'row', alignItems: 'center', gap: 14, paddingVertical: 8},
  fill: {flex: 1},
})
