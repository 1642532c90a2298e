import {SCREEN_GAME} from '~/base/screenIds'
import {game, passSeconds, tell} from '~/gallery/gameSteps'
import {flags, row} from '~/gallery/steps'

const drafting = game({phase: 'reveal', settings: {draftingEnabled: true}})
const turn = {activePlayerIndex: 5, remainingTimeInSeconds: 15}
const picks = ['seer', 'werewolf', 'doctor'].map((role, playerIndex) => tell('drafting-pick', {playerIndex, role}))

export const rows = [
  row(SCREEN_GAME, 'drafting', drafting, ...picks, tell('drafting-turn', {...turn, ownIndex: 9})),
  row(SCREEN_GAME, 'drafting by seat', flags({reworkedDraftingEnabled: false}), drafting, passSeconds(16)),
  row(
    SCREEN_GAME,
    'drafting, own turn',
    drafting,
    tell('drafting-turn', {...turn, ownIndex: 5, possibleRoles: ['witch', 'alpha-werewolf', 'fool']}),
  ),
]
