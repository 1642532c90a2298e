/*
 * Asks the core server for the remote config and gives it as a RemoteConfig.
 */
import {core} from '~/base/http/requests'
import {RemoteConfig} from '~/settings/records/remoteConfig'

export const settingsApi = {getRemoteConfig: core.get('/remoteConfig', {}, RemoteConfig)}
