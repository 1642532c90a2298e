import {one, table} from '~/base/record'
import {initPlayerNotes} from '~/game/abilities/operations'
import {AutopsyResult, RoleCardAbilitiesInventory} from '~/game/abilities/records'
import * as abilities from '~/game/abilities/state'
import type {EventHandlers} from '~/game/connection/receive'
import {SET_NO_TALISMAN_CONSUMED} from '~/game/reveal/talismans'

export const abilityEvents: EventHandlers = {
  'role-card-abilities': inventory => [
    abilities.SET_INVENTORY({inventory: new RoleCardAbilitiesInventory(inventory)}),
    initPlayerNotes(),
  ],
  'role-card-last-wills': abilities.SET_PUBLISH_LAST_WILLS,
  'role-card-voting-history': abilities.SET_VOTING_HISTORY,
  'role-card-extra-votes': abilities.SET_VOTE_WHEN_DEAD_EXTRA_VOTE_COUNT,
  'role-card-autopsy-results': ({results}) =>
    abilities.SET_AUTOPSY_RESULTS({results: table(one(AutopsyResult)).read(results)}),
  'role-card-no-talisman-consumed': () => SET_NO_TALISMAN_CONSUMED(),
}
