/*
 * Hands the maintenance API to the shared request test, with `ServerState` for its one request.
 */
import {maintenanceApi, ServerState} from '~/app/maintenance/api'
import {testRequests} from '../../../tests/requests.ts'

testRequests(maintenanceApi, {getServerState: [undefined, ServerState]})
