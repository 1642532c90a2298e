/** Is given a target by the server, and takes over that player's role when they die. */
import {lastingPlayer} from '~/game/roles/kit/choice'
import type {RoleState} from '~/game/roles/kit/role'
import {livingPlayerWhile} from '~/game/roles/kit/targets'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'

export const target = lastingPlayer('grave-robber-target-player-id', 'SET_GRAVE_ROBBER_TARGET_PLAYER_ID', {
  among: livingPlayerWhile(selfIsAlive),
})

export const events = {'grave-robber-state': target.setState} satisfies RoleState['events']
