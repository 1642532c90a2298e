import {ruleCase} from '../ruleCase.ts'

ruleCase('a prisoner is safe', 'werewolf jailer', t => t.day().act(1, 'jailer-select', 2).bite(2).dead())
ruleCase('a jailed werewolf cannot hunt, and the pack sees it', 'werewolf jailer werewolf', t => {
  t.day().act(1, 'jailer-select', 0).night().refuses(0, 'game-vote', {voting: 'werewolves', targetPlayerId: 'p3'})
  t.told('jailer-jailed-team-member', [2]).sees(2, 'jailer-state', {jailedTeamMemberId: 'p0'})
})
ruleCase('the jailer talks without a name', 'werewolf jailer', t => {
  t.day().act(1, 'jailer-select', 2).night().refuses(3, 'game-chat-jailer', {msg: 'hi', pId: 'a'})
  t.act(1, 'game-chat-jailer', {msg: 'Well?', pId: 'b'}).told('jailer-chat-line', [1, 2], {authorId: 'jailer'})
  t.act(2, 'game-chat-jailer', {msg: 'No', pId: 'c'}).told('jailer-chat-line', [1], {pId: 'b'})
})
ruleCase('the jailer executes once, past any guard', 'werewolf jailer doctor', t => {
  t.day().act(1, 'jailer-select', 3).night().act(2, 'doctor-protect', 3).act(1, 'jailer-execute').day().dead(3)
  t.act(1, 'jailer-select', 4).night().refuses(1, 'jailer-execute')
})
