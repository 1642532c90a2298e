/** The role card that a player brings to a game. */
import type {RoleId} from '~/game/protocol/kit'
import type {AbilityBaseId} from '~/rolecards/records/ability'
import type {Settings} from './settings.ts'

interface CardAbility {
  readonly tier: number
  /** Uses, gold or percent, as the ability's description has it. */
  readonly value: number
}
export interface Card {
  readonly id: string
  readonly advancedRoles: readonly RoleId[]
  /** The player takes an advanced role unless they choose otherwise. */
  readonly autoPicks?: boolean
  readonly cameByTalisman?: boolean
  readonly hasFriendInGame?: boolean
  readonly abilities: {readonly [Id in AbilityBaseId]?: CardAbility}
}

/** A player's card and what they have done with it. Turning back time does not undo any of it. */
export class Hand {
  /** The advanced role that is chosen during the reveal. */
  pick: RoleId | undefined
  readonly usesSpent: {[Id in AbilityBaseId]?: number} = {}
  lastWill: string | undefined
  discussionChangedOn: number | undefined
  /** Received from the dead, in the whole game. */
  extraVotes = 0

  constructor(readonly card?: Card) {}
}

/** The settings list base ids, or ids with their tier. */
function isSwitchedOff({disabledRoleCardAbilities: ids}: Settings, ability: AbilityBaseId) {
  return Array.isArray(ids) && ids.some(id => String(id).includes(ability))
}
export const activeAbility = (settings: Settings, card: Card | undefined, ability: AbilityBaseId) =>
  isSwitchedOff(settings, ability) ? undefined : card?.abilities[ability]
