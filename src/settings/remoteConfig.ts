/** Switches that ship with the app. No server sets them yet, so they keep their defaults. */
import {flag, or, record} from '~/base/record'
import {slice, type Operation} from '~/base/store'

export class RemoteConfig extends record({
  offerTutorialAfterIntro: or(flag, false),
  enableAlphaWerewolfRework: or(flag, true),
  kittenWolfReworkActive: or(flag, true),
}) {
  static createDefault() {
    return new RemoteConfig()
  }
}

const remote = slice('remote-config', {ofDevice: true})
const KEY_REMOTE_CONFIG = remote.key('remote-config', RemoteConfig.createDefault())
export const setRemoteConfig = remote.sets('REMOTE_CONFIG_SET_REMOTE_CONFIG', {remoteConfig: KEY_REMOTE_CONFIG})
export const remoteConfigSelectors = {remoteConfig: KEY_REMOTE_CONFIG}

/** Called at start: the place where a server's values would be fetched. */
export const fetchAndActive = (): Operation<Promise<void>> => async () => {}
