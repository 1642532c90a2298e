/*
 * Lists the gallery's scenes for roles whose deaths are chained or delayed. Rows play the role
 * itself through presses, or let another seat act and show what its victim or partner sees. Many
 * scenes end with nextPhase, because the effect to be shown comes after the phase in which the
 * choice was made.
 */
import {SCREEN_GAME} from '~/base/screenIds'
import {act, game, nextPhase, pressSeat} from '~/gallery/gameSteps'
import {press, row, see, step} from '~/gallery/steps'
import {showBond} from '~/game/roles/splitWolf/state'

/**
 * The split wolf's bond text is opened by dispatching showBond and not by a press, and it needs
 * the binding steps before it. The non-null assertion relies on a seer being seated; without one,
 * reading `id` would throw.
 */
export const rows = [
  row(SCREEN_GAME, 'junior werewolf chooses', game({role: 'junior-werewolf'}), press('role_revenge_button')),
  row(SCREEN_GAME, 'avenger has chosen', game({role: 'avenger', day: 2}), press('role_revenge_button'), pressSeat(6)),
  row(SCREEN_GAME, 'corruptor has corrupted', game({role: 'corruptor'}), pressSeat(6), nextPhase),
  row(SCREEN_GAME, 'cupid has chosen', game({role: 'cupid'}), pressSeat(3), pressSeat(6)),
  row(SCREEN_GAME, 'split wolf is bound', game({role: 'split-wolf'}), press('role_bind_button'), pressSeat('seer')),
  row(
    SCREEN_GAME,
    'split wolf reads about the bond',
    game({role: 'split-wolf'}),
    press('role_bind_button'),
    pressSeat('seer'),
    // The icon is named after the role, like the role's own tiles.
    step(({dispatch, seats}) => dispatch(showBond(seats.find(({role}) => role === 'seer')!.id))),
    see('common_deselect'),
  ),
  row(
    SCREEN_GAME,
    'candy wolf has poisoned',
    game({role: 'candy-wolf', day: 2}),
    act(1, 'candy-wolf-poison', id => ({playerId: id('seer')})),
    nextPhase,
  ),
  row(
    SCREEN_GAME,
    'gift of the evil santa',
    game({roles: ['evil-santa'], phase: 'day-voting'}),
    act('evil-santa', 'evil-santa-select', id => ({playerIds: [id(1), id('werewolf')]})),
    nextPhase,
    press('role_evil_santa_keeping'),
  ),
  row(
    SCREEN_GAME,
    'yule wolf chooses',
    game({role: 'yule-wolf', day: 2}),
    press('role_yule_wolf_target_hint_title'),
    pressSeat(3),
    pressSeat(6),
  ),
  row(
    SCREEN_GAME,
    'tied by the yule wolf',
    game({roles: ['yule-wolf', 'seer', 'doctor'], day: 2}),
    act('yule-wolf', 'yule-wolf-select', id => ({playerIds: [id(1), id('seer'), id('doctor')]})),
    nextPhase,
  ),
  row(SCREEN_GAME, 'president is known', game({roles: ['president']})),
]
