import {SCREEN_GAME} from '~/base/screenIds'
import {game, pressSeat} from '~/gallery/gameSteps'
import {row} from '~/gallery/steps'

export const rows = [
  row(SCREEN_GAME, 'seer finds a werewolf', game({role: 'seer'}), pressSeat('werewolf')),
  row(SCREEN_GAME, 'doctor protects', game({role: 'doctor', day: 2, dead: [5]}), pressSeat(3)),
  row(SCREEN_GAME, 'bodyguard guards', game({role: 'bodyguard'}), pressSeat(6)),
  row(SCREEN_GAME, 'werewolf hunts', game({role: 'werewolf', after: 12}), pressSeat('villager')),
]
