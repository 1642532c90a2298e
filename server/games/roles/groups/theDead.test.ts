import {ruleCase} from '../ruleCase.ts'

ruleCase('the medium hears the dead and revives one villager', 'werewolf medium werewolf', t => {
  t.bite(3).lynch(2).act(3, 'game-chat-public-msg', {msg: 'Boo', pId: 'a'}).told('medium-chat-line', [1])
  t.refuses(1, 'medium-select', 2).act(1, 'medium-select', 3).bite(4).dead(2, 4)
  t.night().refuses(1, 'medium-select', 4)
})
