import {ruleCase} from '../ruleCase.ts'

ruleCase('the time traveler goes back to the morning before, once', 'werewolf time-traveler gunner', t => {
  t.bite(3).night().refuses(1, 'time-traveler-activate', {active: true}).bite(4).act(2, 'gunner-shoot', 5).lynch(6)
  t.act(7, 'leave').act(1, 'time-traveler-activate', {active: true}).bite(8).dead(3, 4, 7)
  t.sees(0, 'game-state-update', {day: 2}).sees(2, 'gunner-state', {shotsRemaining: 2}).knows(0, 2, undefined)
  t.night().refuses(1, 'time-traveler-activate', {active: true})
})
ruleCase('the fan and the pack do not know each other', 'werewolf werewolf-fan', t => {
  t.knows(0, 1, undefined).knows(1, 0, undefined).told('werewolves-chat-line', [0])
  t.bite(1).told('game-votes', [0]).dead(1)
})
