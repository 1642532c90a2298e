/** Switches that ship with the app, and that the server can change. */
import {succeeds} from '~/base/answers'
import {slice, type Operation} from '~/base/store'
import {settingsApi} from '~/settings/api'
import {RemoteConfig} from '~/settings/records/remoteConfig'

const remote = slice('remote-config', {ofDevice: true})
export const KEY_REMOTE_CONFIG = remote.key('remote-config', new RemoteConfig())
const setRemoteConfig = remote.sets('REMOTE_CONFIG_SET_REMOTE_CONFIG', {remoteConfig: KEY_REMOTE_CONFIG})

/** After a failure the values stay as they are. */
export const fetchAndActive = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => dispatch(setRemoteConfig({remoteConfig: await settingsApi.getRemoteConfig()})))
