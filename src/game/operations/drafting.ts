/** What the server tells of the role drafting. One countdown runs at a time. */
import type {Operation} from '~/base/store'
import {countdown} from '~/game/operations/countdown'
import type {PayloadOf} from '~/game/protocol/messages'
import * as drafting from '~/game/state/drafting'
import {findRoleById} from '~/roles/records/all'

/**
 * A missing list stays undefined, while ids that this app doesn't know are dropped: `['seer',
 * 'no-such-role']` gives one role.
 */
const rolesOf = (ids: readonly string[] | undefined) => ids?.map(findRoleById).filter(role => role !== undefined)
/**
 * Ends the running countdown. It does nothing until the first one starts, so it can be called
 * without a check.
 */
let stop = () => {}

const setTimerForDrafting =
  (seconds: number): Operation =>
  dispatch => {
    // Without this the old countdown would go on writing its own seconds between those of the new
    // one.
    stop()
    dispatch(drafting.draftingTimeSet({seconds}))
    stop = countdown(seconds, left => dispatch(drafting.draftingTimeSet({seconds: left})))
  }

export const draftingTurnStarted =
  ({possibleRoles, remainingTimeInSeconds, ...turn}: PayloadOf<'drafting-turn'>): Operation =>
  dispatch => {
    dispatch(drafting.draftingTurnSet({...turn, possibleRoles: rolesOf(possibleRoles)}))
    if (remainingTimeInSeconds) dispatch(setTimerForDrafting(remainingTimeInSeconds))
  }

export const draftingStateReceived =
  ({draftedRoles = {}, possibleRoles, timeLeft, ...snapshot}: PayloadOf<'drafting-state'>): Operation =>
  dispatch => {
    // `rolesOf` gets a list here, so its result is never undefined. An unknown role gives no pair:
    // `{5: 'witch', 6: 'no-such-role'}` keeps seat 5 alone.
    const drafted = Object.entries(draftedRoles).flatMap(([player, id]) =>
      rolesOf([id])!.map(role => [player, role] as const),
    )
    dispatch(
      drafting.draftingStateSet({
        ...snapshot,
        possibleRoles: rolesOf(possibleRoles),
        draftedRoles: Object.fromEntries(drafted),
      }),
    )
    if (timeLeft) dispatch(setTimerForDrafting(timeLeft))
  }
