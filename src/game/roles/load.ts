/** All roles are one chunk, fetched while the player waits for a game. */
import {shareInFlight, retryWithExponentialBackoff} from '~/base/loads'

/** Call it as early as you like: what the server tells the roles before they are there waits for them. */
export const loadRoles = shareInFlight(() => retryWithExponentialBackoff(() => import('~/game/roles/all'), 3))
