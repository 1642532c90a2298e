/** Survives being voted out once, and cannot vote from then on. The server does it all. */
import type {Query} from '~/base/store'
import type {RoleState} from '~/game/roles/kit/role'
import {ownRole} from '~/game/state/queries/ownPlayer'
import {game} from '~/game/state/slice'
import {Roles} from '~/roles/records/roles'

export const KEY_ABILITY_USED = game.key('resolutionist-ability-used', false)
const setState = game.sets('RESOLUTIONIST_SET_STATE', {abilityUsed: KEY_ABILITY_USED})

const votingBlocked: Query<boolean> = state => KEY_ABILITY_USED(state) && ownRole(state) === Roles.RESOLUTIONIST

export const rules = {votingBlocked}
export const events = {'resolutionist-state': setState} satisfies RoleState['events']
