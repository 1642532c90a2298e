import {SCREEN_GAME} from '~/base/screenIds'
import {act, game, nextPhase, pressSeat} from '~/gallery/gameSteps'
import {press, row} from '~/gallery/steps'

const nextNight = [nextPhase, nextPhase, nextPhase]

export const rows = [
  row(
    SCREEN_GAME,
    'forger gives a shield',
    game({role: 'forger'}),
    act(1, 'forger-forge-shield', {}),
    nextNight,
    pressSeat(3),
  ),
  row(
    SCREEN_GAME,
    'forged sword in hand',
    game({roles: ['forger']}),
    act('forger', 'forger-forge-sword', {}),
    nextNight,
    act('forger', 'forger-give-sword', id => ({playerId: id(1)})),
    nextPhase,
    press('Sword: 1'),
  ),
]
