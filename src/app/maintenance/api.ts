/*
 * Declares the request that asks whether maintenance is on, and the record for its answer.
 */
import {core} from '~/base/http/requests'
import {flag, record} from '~/base/record'

/**
 * An answer without the field counts as no maintenance.
 */
export class ServerState extends record({maintenanceModeEnabled: flag}) {}

export const maintenanceApi = {
  getServerState: core.get('/maintenanceMode/serverState', {}, ServerState, {signedOut: true, tries: 1}),
}
