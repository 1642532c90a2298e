/*
 * Checks the limits with one cause for each kind of rule: none, a fixed role, an excluded team
 * with an exception, a required team, and required teams with excluded roles. Every row tests the
 * filter and the role that remains.
 */
import {expect, test} from 'vitest'
import {CAUSE_SELECTION_LIMITS, isAllowed, roleAfterCause} from '~/game/roles/wolfScribe/limits'
import {Roles} from '~/roles/records/roles'

const {SEER, WARDEN, ZOMBIE, WEREWOLF, FOOL, CURSED_HUMAN, SERIAL_KILLER, TRAPPER} = Roles
/**
 * The filter keeps this order and toEqual compares it, so each allowed list must follow it.
 */
const roles = [SEER, WARDEN, ZOMBIE, WEREWOLF, FOOL, CURSED_HUMAN]

test.each([
  {cause: SERIAL_KILLER, allowed: roles, seerBecomes: SEER, werewolfBecomes: WEREWOLF},
  {cause: ZOMBIE, allowed: [ZOMBIE], seerBecomes: ZOMBIE, werewolfBecomes: ZOMBIE},
  {cause: WARDEN, allowed: [WARDEN, ZOMBIE, WEREWOLF, FOOL], seerBecomes: WARDEN, werewolfBecomes: WARDEN},
  {cause: TRAPPER, allowed: [WEREWOLF], seerBecomes: undefined, werewolfBecomes: WEREWOLF},
  {cause: WEREWOLF, allowed: [SEER, WARDEN, ZOMBIE, FOOL], seerBecomes: SEER, werewolfBecomes: undefined},
])('the roles that go with the cause $cause.id', ({cause, allowed, seerBecomes, werewolfBecomes}) => {
  expect(roles.filter(role => isAllowed(role, CAUSE_SELECTION_LIMITS.get(cause)))).toEqual(allowed)
  expect(roleAfterCause(SEER, cause)).toBe(seerBecomes)
  expect(roleAfterCause(WEREWOLF, cause)).toBe(werewolfBecomes)
})
