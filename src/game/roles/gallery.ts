/** Roles without a folder. The others have their rows in `groups/`. */
import {SCREEN_GAME} from '~/base/screenIds'
import {game, pressSeat} from '~/gallery/gameSteps'
import {row} from '~/gallery/steps'

export const rows = [row(SCREEN_GAME, 'werewolf hunts', game({role: 'werewolf', after: 12}), pressSeat('villager'))]
