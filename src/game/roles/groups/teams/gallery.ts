/*
 * Plays the roles that recruit, bind or speak to a team. Rows either press as the player or let
 * another role act on seat 1, which shows the receiving side.
 */
import {SCREEN_GAME} from '~/base/screenIds'
import {act, game, kill, nextPhase, pressSeat} from '~/gallery/gameSteps'
import {press, row} from '~/gallery/steps'
import {MODAL_ROLE_PRIVATE_MESSAGE} from '~/game/dialogIds'

/**
 * One full round of phases, used where a recruit made in one night matters in the next.
 */
const nextNight = [nextPhase, nextPhase, nextPhase]

/**
 * The sect leader takes in the seer first, because the sacrifice a night later uses that same seat
 * before the werewolf is pressed. The bandit row never asks for an accomplice in its cast: the
 * role exists once the seer has been chosen, so it can act by name only after the round has
 * passed. In the growl rows, the alpha's own view ends in the message dialog, while the werewolf's
 * stays on the game screen.
 */
export const rows = [
  row(SCREEN_GAME, 'headhunter sees the target', game({role: 'headhunter'})),
  row(
    SCREEN_GAME,
    'lurker is taken in',
    game({role: 'lurker'}),
    act('werewolf', 'game-vote', id => ({voting: 'werewolves', targetPlayerId: id(1)})),
    nextPhase,
  ),
  row(
    MODAL_ROLE_PRIVATE_MESSAGE,
    'alpha growls',
    game({role: 'alpha-werewolf', phase: 'day-discussion'}),
    press('role_alpha_werewolf_growl_title'),
  ),
  row(
    SCREEN_GAME,
    'werewolf hears the growl',
    game({role: 'werewolf', roles: ['alpha-werewolf'], phase: 'day-discussion'}),
    act('alpha-werewolf', 'alpha-werewolf-growl', {msg: 'Tonight we take the seer.'}),
  ),
  row(
    SCREEN_GAME,
    'instigator with recruits',
    game({role: 'instigator', phase: 'day-discussion'}),
    act(1, 'instigator-msg', {msg: 'Keep quiet today.'}),
  ),
  row(
    SCREEN_GAME,
    'sect leader sacrifices',
    game({role: 'sect-leader'}),
    pressSeat('seer'),
    nextNight,
    press('sect_leader_sacrifice_hint_title'),
    pressSeat('seer'),
    pressSeat('werewolf'),
  ),
  row(
    SCREEN_GAME,
    'bandit and accomplice choose',
    game({role: 'bandit'}),
    pressSeat('seer'),
    nextNight,
    pressSeat('doctor'),
    act('accomplice', 'accomplice-select-target', id => ({playerId: id('werewolf')})),
  ),
  row(
    SCREEN_GAME,
    'accomplice is recruited',
    game({roles: ['bandit']}),
    act('bandit', 'bandit-select-accomplice', id => ({playerId: id(1)})),
    nextNight,
    pressSeat('werewolf'),
  ),
  row(SCREEN_GAME, 'zombie bites again', game({role: 'zombie'}), pressSeat('seer'), nextNight, pressSeat('doctor')),
  row(
    SCREEN_GAME,
    'kitten wolf has died',
    game({role: 'werewolf', roles: ['kitten-wolf'], phase: 'day-voting'}),
    kill('kitten-wolf'),
    nextPhase,
  ),
  row(
    SCREEN_GAME,
    'soul binder has bound one',
    game({role: 'soulbinder'}),
    act(1, 'soulbinder-bind', id => ({playerId: id(6)})),
  ),
]
