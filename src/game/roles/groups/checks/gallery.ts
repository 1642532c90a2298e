import {SCREEN_GAME} from '~/base/screenIds'
import {game, pressSeat} from '~/gallery/gameSteps'
import {row} from '~/gallery/steps'

export const rows = [row(SCREEN_GAME, 'seer finds a werewolf', game({role: 'seer'}), pressSeat('werewolf'))]
