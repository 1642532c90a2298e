import {HOUR} from '~/base/durations'
import {NavigationService} from '~/base/navigation'
import {config} from '~/base/config'
import {SCREEN_GAME, SCREEN_HOME} from '~/base/screenIds'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {sendWaiting} from '~/base/resend'
import type {Dispatch, Operation} from '~/base/store'
import {ownUsername} from '~/core/state/ownPlayer'
import {markAsOnline} from '~/friends/operations/online'
import {device} from '~/platform/current'

/** Only for a player who has already been let in: at the terms, the sign-in or a notice of the start, home would be a dead end. */
const startAnewFromHome = (): Operation => (_, getState) => {
  if (ownUsername(getState()) && !NavigationService.isAtStart()) void NavigationService.reset(SCREEN_HOME)
}

/** Keeps the player marked online, and sees to what a stay in the background has made stale. Gives back the way to stop. */
export function keepInTouch(dispatch: Dispatch) {
  let timer: ReturnType<typeof setTimeout> | undefined
  let chain = 0
  let leftAt: number | undefined
  let state: 'active' | 'inactive' | 'background' = 'active'
  /** Only the newest chain goes on: a beat that is under way when the app is left starts no other. */
  const beat = async (ownChain = ++chain) => {
    await dispatch(markAsOnline()).catch(() => undefined)
    if (ownChain === chain) timer = setTimeout(() => void beat(ownChain), config.playerOnlineHeartBeatInSeconds * 1000)
  }
  const rest = () => {
    chain++
    clearTimeout(timer)
  }

  void beat()
  const ignore = device.onAppState(next => {
    if (state !== 'active' && next === 'active') {
      void beat()
      SoundEffectsManager.resumeMusic()
      if (NavigationService.isScreenOpen(SCREEN_GAME))
        void import('~/game/operations/foreground').then(game => dispatch(game.getCurrentGameState()))
      if (leftAt !== undefined && Date.now() - leftAt >= HOUR) dispatch(startAnewFromHome())
    } else if (state !== 'background' && next !== 'active') {
      rest()
      SoundEffectsManager.pauseMusic()
      leftAt = Date.now()
    }
    state = next
  })
  // The app may end there without another word.
  const stopSending = device.onVisible(isVisible => {
    if (!isVisible) sendWaiting()
  })
  return () => {
    rest()
    ignore()
    stopSending()
  }
}
