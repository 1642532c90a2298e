/*
 * Checks how joining and leaving a voice channel behave, against a fake voice module that records
 * commands and gives prepared answers. A test sets those answers, dispatches joinVoiceChannel
 * through join, moves the faked clock with pass, and then compares the recorded calls, the alert
 * or the store's state. The object called service is shared by the mocks and the tests, so it is
 * filled anew before each test. Leaving the game runs after each test while the clock is still
 * faked, so that no waiting join reaches into the next one.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {hideAlert, hideAllModals, KEY_ALERT, showAlert} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_HOME} from '~/base/screenIds'
import {silence} from '~/base/sound/playback'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import {clearGameState} from '~/game/operations/leave'
import {KEY_VOICE_SPEAKING_PLAYER_IDS, KEY_VOICE_VIVOX_STATE} from '~/game/state/voice'
import {joinVoiceChannel, leaveVoiceChannel, voiceSetPlayerVolume} from '~/game/voice/operations'
import {device} from '~/platform/current'
import {answer, called} from '~/platform/fake/current'
import {SOUNDS} from '~assets/out/sounds'

/**
 * Vitest lifts vi.mock above the imports, so the object its factories refer to has to be created
 * just as early.
 */
const service = vi.hoisted(() => ({calls: [] as string[], answers: {} as Record<string, unknown>, hasConsent: true}))
vi.mock('~/platform/voiceModule', () => ({
  voiceModule: () =>
    new Proxy(
      {},
      {
        get:
          (_, name: string) =>
          async (...args: unknown[]) => {
            // Questions such as getState are asked again and again while time passes, so they stay
            // out of the record. Commands are kept as one string: joinMatch with g and c becomes
            // 'joinMatch g c'.
            if (!/^(get|is)/.test(name)) service.calls.push([name, ...args].join(' '))
            return service.answers[name]
          },
      },
    ),
}))
vi.mock('~/consent/operations', () => ({
  checkUnityVivoxConsent: () => async () => service.hasConsent,
}))

const PLAYER = 'p'.repeat(36)
const credentials = {
  userId: 'me',
  loginToken: 'l',
  channelId: 'g',
  channelToken: 'c',
  environmentApiEndpoint: 'api',
  environmentDomain: 'env',
  domain: 'app',
}
/**
 * The order matters: the tests compare whole lists, and the iOS test takes the first two entries
 * as what happens before the login is done.
 */
const JOIN = ['connect api app env', 'setLoginCredentials me l', 'joinMatch g c']
const reset = vi.spyOn(NavigationService, 'reset')
let store: ReturnType<typeof createStore>
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms)
async function join(os = 'android') {
  Object.assign(device, {os})
  // The join is not awaited: one that waits for a timer would never finish, because the faked
  // clock moves only through pass.
  void store.dispatch(joinVoiceChannel(credentials))
  await pass(0)
}

beforeEach(() => {
  vi.useFakeTimers()
  reset.mockReset().mockResolvedValue(undefined)
  store = createStore()
  Object.assign(service, {calls: [], answers: {getState: 0, isMuted: false}, hasConsent: true})
  answer('permissions.checkMicrophone', 'granted')
})
// The game is left before the real timers return, so that whatever it cancels still belongs to the
// faked clock.
afterEach(async () => {
  await store.dispatch(clearGameState())
  Object.assign(device, {os: 'web'})
  vi.useRealTimers()
})

test('joins, mirrors who speaks, is still in silence, and leaves with the game', async () => {
  await join()
  service.answers.getState = 19
  // The first address carries the domain and environment of the credentials, app and env; the
  // second carries neither. The state is expected to hold the bare 36-character id of the first
  // alone.
  service.answers.getSpeakingParticipants = {[`sip:.app.${PLAYER}.@env`]: true, [`sip:${'x'.repeat(36)}.@other`]: true}
  await pass(500)
  const state = store.getState()
  expect(KEY_VOICE_SPEAKING_PLAYER_IDS(state)).toEqual({[PLAYER]: true})
  await pass(2000)
  // Compared by identity: two more seconds of equal answers must not even produce a new state
  // object.
  expect(store.getState()).toBe(state)

  // The asked volume of 999 is expected to reach the service as 50.
  store.dispatch(voiceSetPlayerVolume('p1', 999))
  await store.dispatch(clearGameState())
  expect(service.calls).toEqual([...JOIN, 'setParticipantAudioOutputDeviceVolumeForMe p1 50', 'disconnect'])
  // A timer left over here would mean that the service is still being polled after the game.
  expect(vi.getTimerCount()).toBe(0)
})

test('before a reconnection everybody falls silent and the microphone closes', async () => {
  await join()
  Object.assign(service.answers, {getState: 19, getSpeakingParticipants: {[`sip:.app.${PLAYER}.@env`]: true}})
  await pass(500)
  await store.dispatch(leaveVoiceChannel())
  // The fake goes on answering 19 and a speaking player, so a poll that outlived the leaving would
  // fill the state again within this minute.
  await pass(60_000)
  expect([KEY_VOICE_VIVOX_STATE, KEY_VOICE_SPEAKING_PLAYER_IDS].map(key => key(store.getState()))).toEqual([0, {}])
})

test('the app is silent for the whole game, also after the settings are saved', async () => {
  const load = vi.spyOn(silence, 'load')
  await join()
  // Effects are switched on in the middle of the game, and still nothing may be loaded. After the
  // game the same effect does load, which proves that the voice channel was what held it back.
  SoundEffectsManager.setSettings({
    soundEffects: true,
    backgroundMusic: true,
    legacyMusic: false,
    soundEffectVolume: 5,
    musicVolume: 5,
  })
  await SoundEffectsManager.playEffect(SOUNDS.ROOSTER)
  expect(load).not.toHaveBeenCalled()
  await store.dispatch(clearGameState())
  await SoundEffectsManager.playEffect(SOUNDS.ROOSTER)
  expect(load).toHaveBeenCalledWith(SOUNDS.ROOSTER)
})

test('a browser does nothing', async () => {
  await join('web')
  expect([service.calls, called('permissions.checkMicrophone')]).toEqual([[], []])
})

test('the question for consent stays when the game starts, returns after another alert, and closes with the game', async () => {
  service.hasConsent = false
  await join()
  const question = KEY_ALERT(store.getState())
  store.dispatch(hideAllModals())
  // The very same alert object has to survive, not just an equal one.
  expect(KEY_ALERT(store.getState())).toBe(question)
  // Another alert takes the place of the question. Nothing may be sent to the service meanwhile,
  // since consent is still open.
  store.dispatch(showAlert({title: 'The line is bad'}))
  await pass(1000)
  expect(service.calls).toEqual([])
  store.dispatch(hideAlert())
  await pass(1000)
  expect(KEY_ALERT(store.getState())).toMatchObject({title: question!.title})
  await store.dispatch(clearGameState())
  // Closing the question along with the game must not count as a refusal, which would have reset
  // the navigation.
  expect([KEY_ALERT(store.getState()), reset.mock.calls]).toEqual([undefined, []])
})

test('the back button refuses the question for consent', async () => {
  service.hasConsent = false
  await join()
  // Here the question itself is the alert being hidden, so this counts as a no, unlike
  // hideAllModals or hiding another alert in the test above.
  store.dispatch(hideAlert())
  await pass(0)
  expect(reset).toHaveBeenCalledWith(SCREEN_HOME)
})

test('without consent the player leaves the game', async () => {
  service.hasConsent = false
  await join()
  KEY_ALERT(store.getState())!.handleNegative!()
  await pass(0)
  expect(reset).toHaveBeenCalledWith(SCREEN_HOME)
  expect(service.calls).not.toContain(JOIN[0])
})

test('the microphone is asked for three times', async () => {
  answer('permissions.checkMicrophone', 'denied')
  await join()
  expect(called('permissions.requestMicrophone')).toHaveLength(3)
  expect(KEY_ALERT(store.getState())?.title).toBe('The microphone is needed')
})

test('a join that waits for a busy service ends with the game', async () => {
  service.answers.getState = 16
  await join()
  await pass(3000)
  // While the service answers 16 the join sends one disconnect and then waits, without connecting.
  expect(service.calls).toEqual(['disconnect'])
  await store.dispatch(clearGameState())
  service.answers.getState = 0
  await pass(3000)
  // Compared as a set because leaving may send a further disconnect. What counts is that no
  // connect follows, although the service now answers 0.
  expect(new Set(service.calls)).toEqual(new Set(['disconnect']))
})

test('iOS joins only once it is logged in', async () => {
  await join('ios')
  await pass(5000)
  expect(service.calls).toEqual(JOIN.slice(0, 2))
  // The answer 13 releases the third command, joinMatch. Leaving then ends with leaveMatch, where
  // the Android test above ends with disconnect.
  service.answers.getState = 13
  await pass(1000)
  await store.dispatch(clearGameState())
  expect(service.calls).toEqual([...JOIN, 'leaveMatch'])
})
