import {ruleCase} from '../ruleCase.ts'

ruleCase('a bitten cursed human joins the pack, and both sides learn of it', 'werewolf cursed-human', t => {
  t.bite(1).dead().knows(2, 1, undefined)
  t.told('game-role-revealed', [0], {playerId: 'p1'}).told('game-role-revealed', [1], {playerId: 'p0'})
})
