import {ruleCase} from '../ruleCase.ts'

ruleCase('the sorcerer hears the pack, but cannot write or vote', 'werewolf sorcerer', t => {
  t.act(0, 'game-chat-werewolves-msg', {msg: 'hi', pId: 'a'}).told('werewolves-chat-line', [0, 1], {msg: 'hi'})
  t.refuses(1, 'game-chat-werewolves-msg', {msg: 'hi', pId: 'b'})
  t.refuses(1, 'game-vote', {voting: 'werewolves', targetPlayerId: 'p2'})
})
