import {ruleCase} from '../ruleCase.ts'

ruleCase('the seer learns one role a night, and nobody else does', 'werewolf seer', t => {
  t.act(1, 'seer-check', 0).refuses(1, 'seer-check', 2).told('seer-result', [1], {roleId: 'werewolf'})
  t.sees(1, 'seer-state', {playerId: 'p0', roleId: 'werewolf', checkedTargetIds: ['p0']})
  t.day().knows(1, 0, 'werewolf').knows(2, 0, undefined)
})
