/*
 * Hands settingsApi to the shared request tests, with a reader for one field of the answer.
 */
import {settingsApi} from '~/settings/api'
import type {RemoteConfig} from '~/settings/records/remoteConfig'
import {testRequests} from '../../tests/requests.ts'

testRequests(settingsApi, {getRemoteConfig: [undefined, (remote: RemoteConfig) => remote.offerTutorialAfterIntro]})
