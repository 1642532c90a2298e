import {ruleCase} from '../ruleCase.ts'

ruleCase('the gunner has two shots, one a day, after the first discussion', 'werewolf gunner', t => {
  t.day().refuses(1, 'gunner-shoot', 2).voting().act(1, 'gunner-shoot', 2).refuses(1, 'gunner-shoot', 3)
  t.knows(0, 1, 'gunner').day().act(1, 'gunner-shoot', 3).day().refuses(1, 'gunner-shoot', 4).dead(2, 3)
})
ruleCase('holy water kills a werewolf, or the priest', 'werewolf werewolf priest priest', t => {
  t.voting().act(2, 'priest-throw-holy-water', 0).act(3, 'priest-throw-holy-water', 4).dead(0, 3)
})
