import {ruleCase} from '../ruleCase.ts'

ruleCase('the doctor saves the victim', 'werewolf doctor', t => t.act(1, 'doctor-protect', 2).bite(2).dead())
ruleCase('the doctor takes a choice back', 'werewolf doctor', t => {
  t.act(1, 'doctor-protect', 3).act(1, 'doctor-protect', 2).act(1, 'doctor-protect', 2).bite(2).dead(2)
})
ruleCase('the bodyguard survives the first attack, not the second', 'werewolf bodyguard', t => {
  t.act(1, 'bodyguard-protect', 2).bite(2).dead()
  t.night().act(1, 'bodyguard-protect', 2).bite(2).dead(1)
})
ruleCase('the witch protects once', 'werewolf witch', t => {
  t.act(1, 'witch-protect', 2).bite(2).dead().told('witch-state', [1], {protectionsLeft: 0})
  t.night().refuses(1, 'witch-protect', 2)
})
ruleCase('the witch kills once, from the second night on', 'werewolf witch', t => {
  t.refuses(1, 'witch-kill', 2).night().act(1, 'witch-kill', 2).refuses(1, 'witch-kill', 3).bite(1).dead(1, 2)
})
