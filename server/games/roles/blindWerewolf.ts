/** Learns the kind of role of two players a night for the whole pack, and does not hunt until resigning. */
import type {RoleId} from '~/game/protocol/kit'
import {builtInRoles} from '~/roles/records/builtInRoles'
import {onPlayer} from '../engine/abilities.ts'
import type {Role} from '../engine/role.ts'
import {checkedIdsOf, findingsTonight, noteFinding} from './findings.ts'
import {
  huntsOnceResigned,
  remindInPackChat,
  resign,
  resignationOf,
  roleSeenByPack,
  sharedFindings,
  stillSees,
  tellPack,
} from './packSeers.ts'

/**
 * Each view turns the role that the pack sees into a kind, stores it as a finding and tells the
 * pack. The stored findings also serve as the nightly count and as the results in the view. Both
 * the command and the reminder at nightfall depend on stillSees.
 */
const VIEWS_PER_NIGHT = 2
/** A kind is reported as the random role that can become the player's. Each has a line that tells the pack. */
const KINDS = {
  'random-village-strong': 'chat_blind_werewolf_strong_villager',
  'random-village-normal': 'chat_blind_werewolf_regular_villager',
  'random-killer': 'chat_blind_werewolf_killer',
  'random-voting': 'chat_blind_werewolf_voting',
  'random-werewolf': 'chat_blind_werewolf_werewolf',
  'random-all': 'chat_blind_werewolf_other',
} as const
type Kind = keyof typeof KINDS

/**
 * The plain villager is answered before the lookup, and a role found in none of the lists falls
 * back to 'random-all'.
 */
function kindOf(role: RoleId): Kind {
  if (role === 'villager') return 'random-village-normal'
  // The order of KINDS is the order of the search, so a role that stands in two lists gets the
  // kind written first. Reordering the entries can change what is reported.
  const kinds = Object.keys(KINDS) as Kind[]
  return kinds.find(kind => builtInRoles.randomRoleMapping[kind]?.includes(role)) ?? 'random-all'
}

export const blindWerewolf: Role = {
  id: 'blind-werewolf',
  commands: {
    'blind-werewolf-view': onPlayer({when: 'night', target: 'nonWerewolf', if: stillSees}, (game, self, target) => {
      const viewed = findingsTonight(game, self)
      // A third view in one night is refused, and so is a second look at the same player, which
      // would otherwise use up a view for nothing.
      if (viewed.length >= VIEWS_PER_NIGHT || viewed.some(view => view.targetPlayerId === target.id)) return false
      // The kind comes from roleSeenByPack and not from target.role, so the report agrees with
      // what that function answers for the pack.
      const kind = kindOf(roleSeenByPack(game, self, target))
      noteFinding(game, self, {targetPlayerId: target.id, role: kind})
      game.report(game.pack, 'blind-werewolf', KINDS[kind], target)
      return tellPack(game, self, target, kind, true)
    }),
    'blind-werewolf-resign': resign,
  },
  onNightStart: (game, self) => stillSees(game, self) && remindInPackChat(game, self, 'role_blind_werewolf_select'),
  voteWeight: huntsOnceResigned,
  view(game, self) {
    const viewed = findingsTonight(game, self)
    return {
      'blind-werewolf-state': {
        ...resignationOf(self),
        viewedPlayerIds: viewed.map(({targetPlayerId}) => targetPlayerId),
        results: viewed.map(({role}) => role!),
        allViewedPlayers: checkedIdsOf(self),
      },
    }
  },
  global: sharedFindings,
}
