/*
 * Lists staged scenes for the gallery, each a row of screen, title and steps. The first step sets
 * up the game, and the later ones kill, act, press or move the phase on until the moment to be
 * shown is reached. The steps build on each other, so their order matters.
 */
import {SCREEN_GAME} from '~/base/screenIds'
import {act, game, kill, nextPhase, pressSeat} from '~/gallery/gameSteps'
import {press, row, wait, withValue} from '~/gallery/steps'

/**
 * Payload for act that names the player on seat 1, for rows in which another role acts on the own
 * seat.
 */
const toSelf = (id: (seat: number) => string) => ({playerId: id(1)})
/** Until the news of the own death has left the board. */
const afterDeathNotice = wait(7000)

/**
 * In 'ferryman saved you' the ferryman and the werewolf both pick seat 1 before nextPhase, so the
 * phase ends with both choices made. The bucket row first kills seat 1 and the villager, then
 * sends the bucket, moves two phases on and waits out the death notice before it presses the
 * button.
 */
export const rows = [
  row(SCREEN_GAME, 'medium revives', game({role: 'medium', roles: ['seer'], day: 2}), kill('seer'), pressSeat('seer')),
  row(
    SCREEN_GAME,
    'conjuror chooses',
    game({role: 'conjuror', roles: ['seer'], phase: 'day-discussion'}),
    kill('seer'),
    press('role_conjuror_take_role'),
  ),
  row(
    SCREEN_GAME,
    'conjuror has become a gunner',
    game({role: 'conjuror', roles: ['gunner'], phase: 'day-discussion'}),
    kill('gunner'),
    press('role_conjuror_take_role'),
    pressSeat('gunner'),
    nextPhase,
  ),
  row(SCREEN_GAME, 'ritualist has chosen', game({role: 'ritualist'}), press('role_ritualist_prepare'), pressSeat(3)),
  row(
    SCREEN_GAME,
    'ritualist brings you back',
    game({roles: ['ritualist'], phase: 'day-discussion'}),
    act('ritualist', 'ritualist-select', toSelf),
    kill(1),
    afterDeathNotice,
  ),
  row(SCREEN_GAME, 'ferryman takes passengers', game({role: 'ferryman'}), pressSeat(3), pressSeat(6)),
  row(
    SCREEN_GAME,
    'ferryman saved you',
    game({roles: ['ferryman', 'werewolf']}),
    act('ferryman', 'ferryman-select', toSelf),
    act('werewolf', 'game-vote', id => ({voting: 'werewolves', targetPlayerId: id(1)})),
    nextPhase,
  ),
  row(
    SCREEN_GAME,
    'santa has a gift',
    game({role: 'santa', day: 2, dead: [3, 6]}),
    press(withValue('role_santa_gift', 4)),
  ),
  row(
    SCREEN_GAME,
    'easter bunny has sent an egg',
    game({role: 'easter-bunny', day: 2, dead: [3, 6]}),
    press(withValue('role_easter_bunny_egg', 4)),
    pressSeat(3),
    press('common_send'),
  ),
  row(
    SCREEN_GAME,
    'pumpkin king gives the bucket',
    game({role: 'pumpkin-king', phase: 'day-discussion', dead: [3, 6]}),
    press('role_pumpkin_king_give'),
    pressSeat(3),
  ),
  row(
    SCREEN_GAME,
    'pumpkin king bucket among the dead',
    game({roles: ['pumpkin-king'], phase: 'day-voting'}),
    kill(1),
    kill('villager'),
    act('pumpkin-king', 'pumpkin-king-send-bucket', toSelf),
    nextPhase,
    nextPhase,
    afterDeathNotice,
    press('role_pumpkin_king_pass_on'),
  ),
]
