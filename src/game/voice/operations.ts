/** The voice channel of a game: consent, microphone, joining, who speaks, how loud, and leaving. Phones only. */
import {config} from '~/base/config'
import {Logger} from '~/base/logger'
import {type Alert, hideAlert, KEY_ALERT, showAlert} from '~/base/modals'
import {clamp} from '~/base/numbers'
import {SCREEN_HOME} from '~/base/screenIds'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {checkUnityVivoxConsent, giveUnityVivoxConsent} from '~/consent/operations'
import {currentGame, Game} from '~/game/connection/currentGame'
import {clearGameAndGoToScreen} from '~/game/operations/leave'
import type {PayloadOf} from '~/game/protocol/messages'
import {send} from '~/game/send'
import {sameValues} from '~/game/state/lists'
import * as voice from '~/game/state/voice'
import {keepsConnection, State, Vivox} from '~/game/voice/Vivox'
import {isWeb} from '~/platform/checks'
import {device, PlatformServices} from '~/platform/current'
import {hideKeyboard} from '~/ui/inputs/hideKeyboard'

type Credentials = PayloadOf<'game-voice-credentials'>
const POLL_MS = 500
const RETRY_MS = 1000
/**
 * With a pause of `RETRY_MS` after each try, a login has about 30 seconds.
 */
const LOGIN_WAITS = 30
const PERMISSION_ROUNDS = 3
const PLAYER_ID_LENGTH = 36
const BUSY_STATES: readonly number[] = [State.stateLoggingOut, State.stateJoiningChannel, State.stateLeavingChannel]

/** One stay in the channel, from the credentials on. Its waits and its poll end with it. */
let session: Game | undefined
/**
 * Set only where the connection is kept, after a login has succeeded. Elsewhere it stays false, so
 * each stay connects anew.
 */
let isServiceConnected = false

/**
 * Where the connection is kept, only the channel is left. A failure is logged rather than passed
 * on, so ending a session does not fail because of it.
 */
const letGo = () => (keepsConnection() ? Vivox.leaveChannel() : Vivox.disconnect()).catch(Logger.logFailure)

async function endSession() {
  // Cleared before anything is awaited: a second call finds no session and does not let go again.
  const ending = session
  session = undefined
  if (ending) await Promise.all([ending.end(), letGo()])
}
/** Before each reconnection: the server then sends new credentials. Until they come, nobody speaks and the microphone is closed. */
export const leaveVoiceChannel = (): Operation<Promise<void>> => async dispatch => {
  if (!session) return
  // Started but not awaited yet, so the speakers and the mute state are reset at once and not only
  // after the native call.
  const ended = endSession()
  dispatch(voice.voiceStateSet({vivoxState: State.stateUninitialized, selfMuted: false, speakingPlayerIds: {}}))
  await ended
}

type Answer = 'agreed' | 'refused' | 'closed'
/** The question closes with the session. */
const askOnce =
  (stay: Game): Operation<Promise<Answer>> =>
  (dispatch, getState) =>
    new Promise(resolve => {
      // An alert, since the start of the game closes the dialogs.
      const question: Alert = {
        title: strings.vivox_terms_title,
        msg: strings.vivox_terms_msg,
        positiveBtnText: strings.vivox_terms_accept,
        handlePositive: () => resolve('agreed'),
        negativeBtnText: strings.common_cancel,
        handleNegative: () => resolve('refused'),
        buttons: [
          {
            title: strings.settings_legal_privacy_policy,
            // Reading the policy counts as a refusal, which takes the player out of the game.
            onPress() {
              void device.open(config.legalUrls.privacyPolicy)
              resolve('refused')
            },
          },
        ],
        // A promise keeps its first result, so closing after a button has been pressed changes
        // nothing. 'closed' is the answer only if none was.
        onClosed: () => resolve('closed'),
      }
      dispatch(showAlert(question))
      // Compared by identity, so that an alert which has taken the question's place stays open.
      stay.onEnd(() => KEY_ALERT(getState()) === question && dispatch(hideAlert()))
    })

/** Asks until there is an answer: another alert may take the place of the question. The back button refuses. */
const askForConsent =
  (stay: Game): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isKnown = dispatch(checkUnityVivoxConsent())
    // A failed check is logged and gives undefined, which leads to the question as if no consent
    // were known.
    if (await isKnown.catch(Logger.logFailure)) return true
    hideKeyboard()
    let answer: Answer
    do {
      // Waits for other alerts to go, looking once a second. If the session ends meanwhile, the
      // result is false, so the caller must look at `isOver` before taking it for a refusal.
      while (KEY_ALERT(getState())) if (!(await stay.wait(RETRY_MS))) return false
      answer = await dispatch(askOnce(stay))
    } while (answer === 'closed' && KEY_ALERT(getState()))
    if (answer === 'agreed') await dispatch(giveUnityVivoxConsent())
    return answer === 'agreed'
  }

/**
 * Each of up to three rounds checks before it asks, so no request is made once the permission is
 * there.
 */
async function askForMicrophone() {
  const {permissions} = PlatformServices
  for (let round = 0; round < PERMISSION_ROUNDS; round++) {
    if ((await permissions.checkMicrophone()) === 'granted') return true
    if ((await permissions.requestMicrophone()) === 'granted') return true
  }
  return false
}

const leaveGameWithoutVoice =
  (reason: string): Operation<Promise<void>> =>
  async dispatch => {
    // Goes out before the game is cleared, while there is still one to leave.
    send('leave')
    await dispatch(clearGameAndGoToScreen(SCREEN_HOME))
    PlatformServices.crashReporting.addBreadcrumb({
      message: 'no-voice',
      category: 'game-error-navigation',
      data: {reason},
    })
  }

/**
 * Waits without a limit until the service is in none of the busy states, or the session ends. A
 * join still under way is told to let go, but only once, since the state may take several rounds
 * to change.
 */
async function waitUntilSettled(stay: Game) {
  let hasLetGo = false
  for (let state = await Vivox.getState(); BUSY_STATES.includes(state); state = await Vivox.getState()) {
    if (state === State.stateJoiningChannel && !hasLetGo) {
      hasLetGo = true
      await letGo()
    }
    if (!(await stay.wait(RETRY_MS))) return
  }
}

/**
 * False stands both for a login that took too long and for a session that has ended; in either
 * case the channel is not joined.
 */
async function waitForLogin(stay: Game) {
  for (let waits = 0; waits < LOGIN_WAITS; waits++) {
    if ((await Vivox.getState()) === State.stateLoggedIn) return true
    if (!(await stay.wait(RETRY_MS))) return false
  }
  return false
}

/**
 * The order is fixed: settle, connect, log in, join. Native calls are not cut short when the
 * session ends, so `isOver` is looked at again after the waits, before the next call is made.
 */
async function enterChannel(stay: Game, credentials: Credentials, environmentDomain: string) {
  const {environmentApiEndpoint = config.voice.environmentApiEndpoint, domain = config.voice.domain} = credentials
  await waitUntilSettled(stay)
  if (stay.isOver) return
  if (!isServiceConnected) await Vivox.connect(environmentApiEndpoint, domain, environmentDomain)
  if (keepsConnection()) await stay.wait(RETRY_MS)
  if (stay.isOver) return
  await Vivox.login(credentials.userId, credentials.loginToken)
  if (keepsConnection()) {
    if (!(await waitForLogin(stay))) return
    // Only after a confirmed login, so that a failed attempt makes the next stay connect again.
    isServiceConnected = true
  }
  if (!stay.isOver) await Vivox.joinChannel(credentials.channelId, credentials.channelToken)
}

/** The id ends one separator before the at sign. One of less than the usual length begins after a dot. */
function playerIdIn(uri: string) {
  // For 'sip:.app.b7.@host' the end is 11 and the start is negative, which `substring` takes as 0.
  // The tail is 'sip:.app.b7', and what follows its last dot is 'b7'. A tail of 36 characters
  // without a dot is kept whole.
  const end = uri.indexOf('@') - 1
  const tail = uri.substring(end - PLAYER_ID_LENGTH, end)
  return tail.slice(tail.lastIndexOf('.') + 1)
}

function speakersOf(participants: Readonly<Record<string, boolean>>, environmentDomain: string) {
  const speakers: Record<string, boolean> = {}
  for (const [uri, isSpeaking] of Object.entries(participants)) {
    // Silent participants are left out instead of being stored as false, so silence is an empty
    // record and compares equal to the last one.
    if (isSpeaking && uri.includes(environmentDomain)) speakers[playerIdIn(uri)] = true
  }
  return speakers
}

/** Dispatches only what has changed, so that silence renders nothing. */
const poll =
  (stay: Game, environmentDomain: string): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const vivoxState = await Vivox.getState()
    const isInChannel = vivoxState === State.stateInMatch
    // Outside the channel nothing is asked, and the values fall back to not muted and nobody
    // speaking.
    const selfMuted = isInChannel && (await Vivox.isMuted())
    const speakingPlayerIds = isInChannel ? speakersOf(await Vivox.getSpeakingParticipants(), environmentDomain) : {}
    const state = getState()
    const isSame =
      vivoxState === voice.KEY_VOICE_VIVOX_STATE(state) &&
      selfMuted === voice.KEY_VOICE_SELF_MUTED(state) &&
      sameValues(speakingPlayerIds, voice.KEY_VOICE_SPEAKING_PLAYER_IDS(state))
    // The session may have ended during the native calls; dispatching then would undo the reset
    // made by `leaveVoiceChannel`.
    if (!isSame && !stay.isOver) dispatch(voice.voiceStateSet({vivoxState, selfMuted, speakingPlayerIds}))
  }

export const joinVoiceChannel =
  (credentials: Credentials): Operation<Promise<void>> =>
  async dispatch => {
    if (isWeb()) return
    // Ends the waits and the poll of an earlier stay without letting go of its channel;
    // `waitUntilSettled` deals with a join it left under way.
    void session?.end()
    const stay = (session = new Game())
    // Tied to the game, not to the stay: sounds remain silenced through reconnections and come
    // back when the game ends.
    currentGame().onEnd(() => {
      SoundEffectsManager.setSilenced(false)
      return endSession()
    })
    SoundEffectsManager.setSilenced(true)

    const hasConsent = await dispatch(askForConsent(stay))
    // Must come before the test of the consent, because an ended session gives false as well and
    // would otherwise take the player out of the game.
    if (stay.isOver) return
    if (!hasConsent) return dispatch(leaveGameWithoutVoice('Vivox consent missing'))
    const hasMicrophone = await askForMicrophone()
    if (stay.isOver) return
    if (!hasMicrophone) {
      await dispatch(leaveGameWithoutVoice('Microphone permission missing'))
      const title = strings.voice_mode_requires_record_permission_title
      dispatch(showAlert({title, msg: strings.voice_mode_requires_record_permission_msg}))
      return
    }

    const {environmentDomain = config.voice.environmentDomain} = credentials
    await enterChannel(stay, credentials, environmentDomain).catch(Logger.logFailure)
    // Polling starts even if entering has failed, which is only logged, so the store then shows
    // the state the service reports. After the end of this stay the channel is let go only if no
    // newer session has taken over.
    if (!stay.isOver) stay.every(POLL_MS, () => dispatch(poll(stay, environmentDomain)).catch(Logger.logFailure))
    // A call that was under way when the game was left may have opened the microphone since.
    else if (!session) await letGo()
  }

/**
 * The store changes at once and the native call follows without being awaited. If it fails, the
 * failure is logged and the stored choice stays. Unmuting stores false and keeps the entry.
 */
const setPlayerMuted =
  (muted: boolean) =>
  (playerId: string): Operation =>
  (dispatch, getState) => {
    const mutedPlayerIds = {...voice.KEY_VOICE_MUTED_PLAYER_IDS(getState()), [playerId]: muted}
    dispatch(voice.voiceMutedPlayerIdsSet({mutedPlayerIds}))
    Vivox.setParticipantMutedForMe(playerId, muted).catch(Logger.logFailure)
  }
export const voiceMutePlayer = setPlayerMuted(true)
export const voiceUnmutePlayer = setPlayerMuted(false)

export const voiceSetPlayerVolume =
  (playerId: string, wanted: number): Operation =>
  (dispatch, getState) => {
    // The limited value is both stored and sent, so the store and the service are given the same
    // volume.
    const volume = clamp(wanted, config.vivoxVolumeMin, config.vivoxVolumeMax)
    const volumePlayerIds = {...voice.KEY_VOICE_VOLUME_PLAYER_IDS(getState()), [playerId]: volume}
    dispatch(voice.voiceVolumePlayerIdsSet({volumePlayerIds}))
    Vivox.setParticipantAudioOutputDeviceVolumeForMe(playerId, volume).catch(Logger.logFailure)
  }
