import {ruleCase} from '../ruleCase.ts'

ruleCase('a shield takes a night to forge and stops one attack', 'werewolf forger', t => {
  t.act(1, 'forger-forge-shield').refuses(1, 'forger-forge-sword').refuses(1, 'forger-give-shield', 2)
  t.night().act(1, 'forger-give-shield', 2).bite(2).dead().told('forger-shield-used', [2])
  t.bite(2).dead(2)
})
ruleCase('a sword outlasts its forger and kills once', 'werewolf forger', t => {
  t.act(1, 'forger-forge-sword').night().act(1, 'forger-give-sword', 2).bite(1)
  t.sees(2, 'forger-own-items', {sword: true, swordUsed: false}).refuses(3, 'forger-use-sword', 4)
  t.act(2, 'forger-use-sword', 3).refuses(2, 'forger-use-sword', 4).dead(1, 3)
})
