/*
 * Shows the open custom games of the chosen language and leads to creating one. `useLoad` fetches
 * the games into the store, from which the screen reads them, while `usePolling` counts down and
 * calls the same `reload` as the refresh button. The create button runs `createOrUnlock`, which
 * first makes sure that the owned roles are known, then opens the settings or the shop's way to
 * unlock. Games are drawn in a fixed order, so that a reload does not shuffle them.
 */
import {useEffect, useEffectEvent, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {showError} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_CUSTOM_GAMES, SCREEN_CUSTOM_GAMES_GAME_SETTINGS, SCREEN_PLAY} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useBackButton, useIsInFront, useWhenBack} from '~/base/useIsInFront'
import {useLoad, type Load} from '~/base/useLoad'
import {GameView} from '~/customgames/components/GameView'
import {customLanguage, getCurrentCustomGames} from '~/customgames/openGames'
import {getOwnCustomGameRoleIds} from '~/customgames/operations'
import type {CustomGameOverview} from '~/customgames/records'
import {openCustomGames, openGamesSet, ownsCustomGames} from '~/customgames/state'
import {isWeb} from '~/platform/checks'
import {LanguageChooserButton} from '~/play/components/LanguageChooserButton'
import {GameModeCategory} from '~/play/records/gameModes'
import {handleClickCustomGames} from '~/shop/operations/shop'
import {MainButton} from '~/ui/buttons/MainButton'
import {List} from '~/ui/layout/List'
import {EmptyState, LoadState} from '~/ui/layout/LoadState'
import {Navbar} from '~/ui/layout/Navbar'
import {Screen} from '~/ui/layout/Screen'
import {useIsLargeWindow} from '~/ui/layout/window'
import {ThemedText} from '~/ui/Text'

const INTERVAL = config.pollCustomGamesIntervalInSeconds

/**
 * With nothing to go back to, the player lands on the play screen instead of being stuck here.
 */
function goBack() {
  if (NavigationService.canGoBack()) NavigationService.back()
  else void NavigationService.reset(SCREEN_PLAY)
  return true
}
const createOrUnlock = (): Operation<Promise<void>> => async (dispatch, getState) => {
  // Taken before the wait, so that it can be compared afterwards with where the player is by then.
  const isStillHere = NavigationService.rememberPlace()
  const isKnown = await dispatch(getOwnCustomGameRoleIds())
  // Whoever has left in the meantime gets no message and no new screen on top of the other one.
  if (!isStillHere()) return
  // A failed load says nothing about ownership. Without this case an owner would be sent to the
  // shop whenever the roles could not be fetched.
  if (!isKnown) dispatch(showError(strings.custom_games_roles_failed))
  else if (ownsCustomGames(getState())) await NavigationService.push(SCREEN_CUSTOM_GAMES_GAME_SETTINGS, {})
  else dispatch(handleClickCustomGames())
}

/** By id, so that a game keeps its place whichever server answers first. Browsers have no voice chat: those games come last. */
const inOrder = (games: readonly CustomGameOverview[]) =>
  games.toSorted(
    (a, b) =>
      (isWeb() ? Number(!!a.voiceEnabled) - Number(!!b.voiceEnabled) : 0) ||
      a.gameIdAndServerUrl!.gameId!.localeCompare(b.gameIdAndServerUrl!.gameId!),
  )

/** Seconds until `reload` is called again. It counts only while the screen is in front and has its answer. */
function usePolling({reload, status}: Load) {
  const isInFront = useIsInFront()
  const [secondsLeft, setSecondsLeft] = useState<number>(INTERVAL)
  // On return the list may be old, so it is reloaded at once and the countdown starts from the
  // full interval.
  useWhenBack(() => {
    setSecondsLeft(INTERVAL)
    reload()
  })
  // An effect event sees the latest `secondsLeft`, `status` and `reload`. With a plain function
  // the timer would keep the values of the render that started it, or have to be restarted every
  // second.
  const tick = useEffectEvent(() => {
    if (status === 'loading') return
    // At 2 the next tick shows 1; at 1 it goes back to the full interval and reloads, so 0 is
    // never shown. A reload by hand does not restart the count, it only pauses while loading.
    setSecondsLeft(secondsLeft > 1 ? secondsLeft - 1 : INTERVAL)
    if (secondsLeft <= 1) reload()
  })
  useEffect(() => {
    // Behind another screen no timer runs, so nothing is polled there.
    if (!isInFront) return
    const timer = setInterval(() => tick(), 1000)
    return () => clearInterval(timer)
  }, [isInFront])
  return secondsLeft
}

export function CustomGamesScreen() {
  const dispatch = useDispatch()
  const language = useQuery(customLanguage)
  const games = useQuery(openCustomGames)
  const load = useLoad(getCurrentCustomGames(), language)
  const isLarge = useIsLargeWindow()
  const secondsLeft = usePolling(load)
  // The effect only returns a cleanup. It runs when the language changes and when the screen
  // closes, so that games of the former language are not shown under the new one.
  useEffect(() => () => void dispatch(openGamesSet({})), [dispatch, language])
  useBackButton(goBack)

  const header = (
    <Navbar
      title={strings.common_custom_games}
      handleBackPressed={goBack}
      rightIcon="redo"
      rightIconLabel={strings.custom_games_refresh}
      handleRightIconPressed={load.reload}
      renderRight3Icon={() => <LanguageChooserButton gameModeCategory={GameModeCategory.CUSTOM} size={32} />}
    />
  )
  const footer = (
    <View style={styles.footer}>
      <MainButton
        title={strings.custom_games_create}
        icon={{name: 'plus'}}
        isFilled
        onPress={() => dispatch(createOrUnlock())}
      />
    </View>
  )
  // Appears only in the empty state; with games in the list the countdown runs unseen.
  const nextLook = strings.formatString(strings.custom_games_no_open_games_next_polling, secondsLeft)
  // The notice about servers stands above the list when the load answers `some`, or when it failed
  // but earlier games are still there. `inOrder` sorts a copy, leaving the list in the store as it
  // is.
  return (
    <Screen id={SCREEN_CUSTOM_GAMES} panel width={1160} header={header} footer={footer}>
      {(load.value === 'some' || (load.status === 'failed' && !!games)) && (
        <ThemedText variant="small" role="status" style={styles.notice}>
          {strings.custom_games_server_down}
        </ThemedText>
      )}
      <LoadState
        load={load}
        hasData={!!games?.length}
        failedTitle={strings.custom_games_list_failed}
        isEmpty={!games?.length}
        empty={
          <EmptyState
            picture="custom_games_icon_dashboard"
            text={`${strings.custom_games_no_open_games}\n${nextLook}`}
          />
        }
      >
        <List
          items={inOrder(games ?? [])}
          columns={isLarge ? 3 : 1}
          gap={12}
          padding={12}
          keyOf={game => game.gameIdAndServerUrl!.gameId!}
          draw={game => <GameView game={game} />}
          onRefresh={load.reload}
        />
      </LoadState>
    </Screen>
  )
}

const styles = StyleSheet.create({
  footer: {width: '100%', maxWidth: 420, alignSelf: 'center', padding: 12},
  notice: {textAlign: 'center', paddingHorizontal: 12},
})
