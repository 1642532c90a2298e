import {SCREEN_GAME} from '~/base/screenIds'
import {game, pressSeat} from '~/gallery/gameSteps'
import {press, row} from '~/gallery/steps'

export const rows = [
  row(SCREEN_GAME, 'doctor protects', game({role: 'doctor', day: 2, dead: [5]}), pressSeat(3)),
  row(SCREEN_GAME, 'bodyguard guards', game({role: 'bodyguard'}), pressSeat(6)),
  row(SCREEN_GAME, 'witch protects', game({role: 'witch', day: 2}), pressSeat(3)),
  row(SCREEN_GAME, 'witch aims the poison', game({role: 'witch', day: 2}), pressSeat(3), press('Poison: 1')),
]
