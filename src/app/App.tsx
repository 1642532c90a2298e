/*
 * Starts the app: loading the module creates the store and connects sound, messages, the account
 * and the game's hooks to it, and App then draws the providers around the container. Features
 * reach the game through registerFeatureHooks, several of them imported only when called.
 */
import {useEffect, useState} from 'react'
import {adHooks} from '~/ads/gameHooks'
import {NavigationService} from '~/base/navigation'
import {Provider} from '~/base/react'
import {AppContainer} from '~/app/AppContainer'
import {Crashed} from '~/app/Crashed'
import {Frame} from '~/app/Frame'
import {createStore} from '~/base/createStore'
import {connectAccount} from '~/auth/operations/connect'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {getChallengesProgress} from '~/challenges/operations/load'
import {clanMates} from '~/clans/state/clanMates'
import {selfParticipatesInCurrentClanQuest} from '~/clans/state/activeQuest'
import {accountHub} from '~/core/operations/accountHub'
import {registerFeatureHooks} from '~/game/operations/featureHooks'
import {registerBackgroundMessageHandler} from '~/notifications/operations/launch'
import {device, soundPlayback} from '~/platform/current'
import {rankedHooks} from '~/ranked/gameHooks'
import {KEY_SETTINGS} from '~/settings/state'
import {FullscreenContext} from '~/ui/layout/layout'
import {ThemeProvider} from '~/ui/theme'
import {onGameVictory} from '~/support/operations/rating'
import {Boundary} from '~/ui/Boundary'

/**
 * Created on loading, before any component exists, because the calls below and the hooks need it
 * outside React.
 */
export const store = createStore()
SoundEffectsManager.playback = soundPlayback
registerBackgroundMessageHandler()
connectAccount(store.dispatch, accountHub)
registerFeatureHooks({
  ads: adHooks,
  clanMates,
  refreshChallenges: getChallengesProgress,
  ...rankedHooks,
  onGameVictory,
  equipRandomAvatar: () => async dispatch =>
    dispatch((await import('~/inventory/operations/inGame')).equipRandomAvatar()),
  showCareerProfile: playerId => async dispatch => {
    // The import can take a while, so the profile opens only if the player is still in the same
    // place.
    const isStillHere = NavigationService.rememberPlace()
    const {showCareerProfile} = await import('~/game/profile/operations')
    if (isStillHere()) dispatch(showCareerProfile(playerId))
  },
  getOwnCustomGameRoleIds: () => async dispatch =>
    dispatch((await import('~/customgames/operations')).getOwnCustomGameRoleIds()),
  isOnClanQuest: selfParticipatesInCurrentClanQuest,
  showClanQuestReward: () => async dispatch =>
    dispatch((await import('~/clans/quests/operations')).showClanQuestReward()),
  // Read afresh at each call, so changed settings count at once; before they are loaded the game
  // gets an empty object.
  preferences: () => KEY_SETTINGS(store.getState()) ?? {},
})

export function App() {
  const [isFullscreen, setIsFullscreen] = useState(false)
  // A game that fills the screen keeps it lit, however it is left.
  useEffect(
    () =>
      device.fullscreen?.onChange(isOn => {
        // The same event drives the layout and the screen lock. onChange's result is handed to
        // React as the effect's cleanup, and a device without fullscreen skips all of this.
        setIsFullscreen(isOn)
        device.keepAwake(isOn)
      }),
    [],
  )
  // The boundary lies outside the providers, so it also catches their errors, and Crashed has to
  // manage without the store and the theme.
  return (
    <Boundary instead={<Crashed onRetry={device.reload} />}>
      <Provider store={store}>
        <Frame>
          <FullscreenContext value={isFullscreen}>
            <ThemeProvider>
              <AppContainer />
            </ThemeProvider>
          </FullscreenContext>
        </Frame>
      </Provider>
    </Boundary>
  )
}
