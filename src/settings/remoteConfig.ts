/** Switches that ship with the app, and that the server can change. */
import {succeeds} from '~/base/answers'
import {core} from '~/base/http/requests'
import {flag, or, record} from '~/base/record'
import {slice, type Operation} from '~/base/store'

export class RemoteConfig extends record({
  offerTutorialAfterIntro: or(flag, false),
  enableAlphaWerewolfRework: or(flag, true),
}) {}

const remote = slice('remote-config', {ofDevice: true})
export const KEY_REMOTE_CONFIG = remote.key('remote-config', new RemoteConfig())
const setRemoteConfig = remote.sets('REMOTE_CONFIG_SET_REMOTE_CONFIG', {remoteConfig: KEY_REMOTE_CONFIG})

const getRemoteConfig = core.get('/remoteConfig', {}, RemoteConfig)

/** After a failure the values stay as they are. */
export const fetchAndActive = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => dispatch(setRemoteConfig({remoteConfig: await getRemoteConfig()})))
