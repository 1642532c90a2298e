/** Roles that form or change teams, or have a goal of their own. */
import {team} from '~/roles/records/team'
import {command, day, id, ids, optional, state, text, toAll, toHolder, toTeam, yes} from '~/game/protocol/kit'

export const events = {
  'alpha-werewolf-state': state('alpha-werewolf', {canGrowl: yes}),
  'headhunter-state': state('headhunter', {targetPlayerId: id}),
  'sect-leader-state': state('sect-leader', {canMessage: yes, targetPlayerId: id, day, targetMemberId: id}),
  'bandit-state': state('bandit', {accompliceTargetId: id, targetPlayerId: id, day}),
  'bandit-accomplices': state('bandit', {playerIds: ids}),
  /** Whom the accomplice has chosen, or nobody. */
  'bandit-accomplice-vote': state('bandit', {targetPlayerId: id, day}),
  'accomplice-state': state('accomplice', {targetPlayerId: id, day, otherAccompliceTarget: yes}),
  'accomplice-bandit': state('accomplice', {playerId: id}),
  /** Whom the bandit has chosen, or nobody. */
  'accomplice-bandit-vote': state('accomplice', {targetPlayerId: id, day}),
  'instigator-team': toTeam(state('instigator', {playerIds: ids})),
  'instigator-recruits-revealed': toAll(state('instigator', {playerIds: ids})),
  'lurker-converter-team': state('lurker', {converterTeam: team}),
  'lurker-converter-team-members': state('lurker', {playerIds: ids}),
  'soulbinder-state': state('soulbinder', {targetPlayerIds: ids, soulBinderIds: ids}),
  /** Told to the bound. */
  'soulbinder-bound': toHolder(state('soulbinder', {soulBinderIds: ids})),
}

export const commands = {
  'alpha-werewolf-growl': command('alpha-werewolf', {msg: text}),
  'sect-leader-convert': command('sect-leader', {playerId: id}),
  /** The member who dies and who dies with them; without both, the sacrifice is called off. */
  'sect-leader-sacrifice': command('sect-leader', {memberId: optional(id), targetPlayerId: optional(id)}),
  'sect-leader-msg': command('sect-leader', {msg: text}),
  'bandit-select-accomplice': command('bandit', {playerId: id}),
  'bandit-select-target': command('bandit', {playerId: id}),
  'accomplice-select-target': command('accomplice', {playerId: id}),
  'instigator-msg': command('instigator', {msg: text}),
  'soulbinder-bind': command('soulbinder', {playerId: id}),
  'soulbinder-private-msg': command('soulbinder', {msg: text, targetPlayerId: id}),
}
