/*
 * Maps the game's messages about card abilities to operations on the state; some setters take the
 * payload as it is, others get records built from it.
 */
import {one, table} from '~/base/record'
import {initPlayerNotes} from '~/game/abilities/operations'
import {AutopsyResult, RoleCardAbilitiesInventory} from '~/game/abilities/records'
import * as abilities from '~/game/abilities/state'
import type {EventHandlers} from '~/game/connection/receive'
import {noTalismanConsumedSet} from '~/game/reveal/talismans'

/**
 * Notes are restored whenever an inventory arrives. initPlayerNotes returns at once if notes are
 * already held, so a repeated inventory does not reload them.
 */
export const abilityEvents: EventHandlers = {
  'role-card-abilities': inventory => [
    abilities.abilitiesInventorySet({inventory: new RoleCardAbilitiesInventory(inventory)}),
    initPlayerNotes(),
  ],
  'role-card-last-wills': abilities.publishedLastWillsSet,
  'role-card-voting-history': abilities.votingHistorySet,
  'role-card-extra-votes': abilities.voteWhenDeadExtraVoteCountSet,
  'role-card-autopsy-results': ({results}) =>
    abilities.autopsyResultsSet({results: table(one(AutopsyResult)).read(results)}),
  'role-card-no-talisman-consumed': () => noTalismanConsumedSet(),
}
