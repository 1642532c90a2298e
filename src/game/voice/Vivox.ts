/** The voice service. Without its native module every call succeeds at once and does nothing. */
import {device} from '~/platform/current'
import {isWeb} from '~/platform/checks'
import {voiceModule} from '~/platform/voiceModule'

/** Of the service's 21 states, those that the app acts on. */
export const State = {
  stateUninitialized: 0,
  stateLoggedIn: 13,
  stateLoggingOut: 14,
  stateJoiningChannel: 16,
  stateInMatch: 19,
  stateLeavingChannel: 20,
} as const

const native = () => (isWeb() ? undefined : voiceModule())
const call =
  <Args extends unknown[] = [], Result = void>(name: string, standBy?: Result) =>
  async (...args: Args) => {
    const module = native()
    return (module ? await module[name]!(...args) : standBy) as Result
  }

export const Vivox = {
  isPresent: () => !!native(),
  connect: call<[endpoint: string, domain: string, environmentDomain: string]>('connect'),
  login: call<[userId: string, loginToken: string]>('setLoginCredentials'),
  joinChannel: call<[channelId: string, channelToken: string]>('joinMatch'),
  leaveChannel: call('leaveMatch'),
  disconnect: call('disconnect'),
  muteMyself: call<[muted: boolean]>('muteMyself'),
  setParticipantMutedForMe: call<[playerId: string, muted: boolean]>('setParticipantMutedForMe'),
  setParticipantAudioOutputDeviceVolumeForMe: call<[playerId: string, volume: number]>(
    'setParticipantAudioOutputDeviceVolumeForMe',
  ),
  getState: call<[], number>('getState', 0),
  isMuted: call<[], boolean>('isMuted', false),
  /** By participant URI. */
  getSpeakingParticipants: call<[], Readonly<Record<string, boolean>>>('getSpeakingParticipants', {}),
}

/** On iOS the connection to the service outlives games. */
export const keepsConnection = () => device.os === 'ios'
