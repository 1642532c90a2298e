/*
 * Lists gallery rows for the drafting, each a chain of steps that starts from the same game in the
 * reveal phase. The rows then differ in the messages, flags or seconds that follow.
 */
import {SCREEN_GAME} from '~/base/screenIds'
import {act, game, passSeconds, tell} from '~/gallery/gameSteps'
import {flags, row, run} from '~/gallery/steps'
import {chatShownSet} from '~/game/state/chatView'

const drafting = game({phase: 'reveal', settings: {draftingEnabled: true}})
/**
 * Each row adds ownIndex: 9 makes it somebody else's turn, 5 the own one.
 */
const turn = {activePlayerIndex: 5, remainingTimeInSeconds: 15}
/**
 * The position in the list is the seat, so the seer goes to 0 and the doctor to 2.
 */
const picks = ['seer', 'werewolf', 'doctor'].map((role, playerIndex) => tell('drafting-pick', {playerIndex, role}))

export const rows = [
  row(SCREEN_GAME, 'drafting', drafting, ...picks, tell('drafting-turn', {...turn, ownIndex: 9})),
  row(
    SCREEN_GAME,
    'drafting, somebody speaks',
    drafting,
    run(chatShownSet({show: true})),
    act(4, 'lobby-chat-msg', {msg: 'Leave the witch for me', pId: 'a'}),
    act(1, 'lobby-chat-msg', {msg: 'Never', pId: 'b'}),
  ),
  row(SCREEN_GAME, 'drafting by seat', flags({reworkedDraftingEnabled: false}), drafting, passSeconds(16)),
  row(
    SCREEN_GAME,
    'drafting, own turn',
    drafting,
    tell('drafting-turn', {...turn, ownIndex: 5, possibleRoles: ['witch', 'alpha-werewolf', 'fool']}),
  ),
]
