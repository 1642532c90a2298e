/** Which of their equipped role cards the people at a table play with. Bots play without. */
import type {RoleId} from '~/game/protocol/kit'
import {activeAbility, type Card} from './engine/card.ts'
import type {Table} from './table.ts'

/** Chance decides between several equipped cards, the same way each time it is asked. */
function equippedCard({village, settings, random, members}: Table, playerId: string, role: RoleId) {
  if (settings.roleCardsDisabled || members.get(playerId)?.bot) return undefined
  return random.fork(`card/${playerId}/${role}`).pick(village.equippedCards(playerId, role))
}

/** The percentage of one of the card's talisman abilities, as a share; 0 without it. */
export function talismanPerk(
  table: Table,
  playerId: string,
  role: RoleId,
  perk: 'talismans-increase-effect' | 'talismans-no-consume',
) {
  return (activeAbility(table.settings, equippedCard(table, playerId, role), perk)?.value ?? 0) / 100
}

/** It offers the advanced roles of all cards that are equipped for the role. */
export function cardInPlay(table: Table, playerId: string, role: RoleId, cameByTalisman: boolean): Card | undefined {
  const card = equippedCard(table, playerId, role)
  if (!card) return undefined
  const hasFriendInGame = table.players.some(({person}) => table.village.areFriends(playerId, person.id))
  const offered = table.village.equippedCards(playerId, role).flatMap(each => each.advancedRoles)
  // A drafted role has been chosen already.
  return {...card, cameByTalisman, hasFriendInGame, advancedRoles: table.draft ? [] : [...new Set(offered)]}
}
