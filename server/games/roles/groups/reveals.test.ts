import {ruleCase} from '../ruleCase.ts'

ruleCase("the revealed mayor's vote counts twice", 'werewolf mayor', t => {
  t.voting().vote(1, 5).vote(2, 5).vote(3, 5).vote(4, 5).act(1, 'mayor-reveal').night().dead(5)
})
