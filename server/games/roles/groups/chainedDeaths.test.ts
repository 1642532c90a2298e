import {ruleCase} from '../ruleCase.ts'

ruleCase('lovers cannot shoot each other, and die together even without cupid', 'werewolf cupid gunner', t => {
  t.act(1, 'cupid-select', 2).act(1, 'cupid-select', 3).bite(1).told('game-lovers', [1, 2, 3])
  t.voting().refuses(2, 'gunner-shoot', 3).lynch(3).dead(1, 2, 3)
})
