/** Learns one role a night for the whole pack, and does not hunt until resigning. */
import {onPlayer} from '../engine/abilities.ts'
import {learnRole} from '../engine/identity.ts'
import type {Role} from '../engine/role.ts'
import {hasNoFindingTonight, noteFinding, roleCheckView} from './findings.ts'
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
 * A check reads the target's role as the pack sees it, notes the finding, and passes the same role
 * to the chat, the pack's knowledge and the seer's own result. `stillSees` gates both the check
 * and the nightly reminder, so resigning ends them together.
 */
export const wolfSeer: Role = {
  id: 'wolf-seer',
  commands: {
    'wolf-seer-check': onPlayer(
      {
        when: 'night',
        target: 'nonWerewolf',
        // `noteFinding` below records the check that this condition looks for, which keeps it to
        // one a night.
        if: (game, self) => stillSees(game, self) && hasNoFindingTonight(game, self),
      },
      (game, self, target) => {
        // Read once, so that all messages and notes of this check agree.
        const role = roleSeenByPack(game, self, target)
        noteFinding(game, self, {targetPlayerId: target.id, role})
        tellPack(game, self, target, role)
        for (const wolf of game.pack) learnRole(wolf, target, role)
        game.tell([self], 'wolf-seer-result', {roleId: role})
        game.report(game.pack, 'wolf-seer', 'chat_wolf_seer_result', {...game.named(target), 'player-role': role})
      },
    ),
    'wolf-seer-resign': resign,
  },
  onNightStart: (game, self) => stillSees(game, self) && remindInPackChat(game, self, 'role_wolf_seer_select'),
  voteWeight: huntsOnceResigned,
  view: (game, self) => ({'wolf-seer-state': {...roleCheckView(game, self), ...resignationOf(self)}}),
  global: sharedFindings,
}
