/*
 * Plays roles that protect, or get round protection, up to a choice or its outcome. Where the
 * outcome needs somebody else, the row adds that role to the game and lets it act by name.
 */
import {SCREEN_GAME} from '~/base/screenIds'
import {act, game, nextPhase, pressSeat} from '~/gallery/gameSteps'
import {press, row, withValue} from '~/gallery/steps'

/**
 * Has the werewolf vote against the seat holding the given role, then moves on a phase so that the
 * night's attack is resolved. The game must hold both a werewolf and that role.
 */
const packAttacks = (who: string) => [
  act('werewolf', 'game-vote', id => ({voting: 'werewolves', targetPlayerId: id(who)})),
  nextPhase,
]

/**
 * Order carries the meaning here. The ghost lady chooses the mayor before the pack attacks the
 * same seat, which is what binds her. The berserk starts the frenzy during the voting and is shown
 * one phase later. The watchdog's first dog is sent by an action and the two presses follow it.
 * The stubborn werewolf needs a gunner in the cast, since the wound comes from a shot at seat 1.
 */
export const rows = [
  row(SCREEN_GAME, 'doctor protects', game({role: 'doctor', day: 2, dead: [5]}), pressSeat(3)),
  row(SCREEN_GAME, 'bodyguard guards', game({role: 'bodyguard'}), pressSeat(6)),
  row(SCREEN_GAME, 'witch protects', game({role: 'witch', day: 2}), pressSeat(3)),
  row(
    SCREEN_GAME,
    'witch aims the poison',
    game({role: 'witch', day: 2}),
    pressSeat(3),
    press(withValue('role_witch_poison', 1)),
  ),
  row(
    SCREEN_GAME,
    'berserk in a frenzy',
    game({role: 'werewolf-berserk', phase: 'day-voting'}),
    act(1, 'werewolf-berserk-frenzy', {}),
    nextPhase,
  ),
  row(
    SCREEN_GAME,
    'ghost lady is bound',
    game({role: 'ghost-lady', roles: ['werewolf', 'mayor']}),
    pressSeat('mayor'),
    packAttacks('mayor'),
  ),
  row(
    SCREEN_GAME,
    'night watchman protects',
    game({role: 'night-watchman'}),
    pressSeat(3),
    press(withValue('common_protect', 2)),
  ),
  row(
    SCREEN_GAME,
    'jelly wolf has chosen',
    game({role: 'jelly-wolf'}),
    act(1, 'jelly-wolf-protect', id => ({playerId: id(3)})),
  ),
  row(SCREEN_GAME, 'butcher feeds two', game({role: 'butcher', day: 2}), pressSeat(3), pressSeat(6)),
  row(
    SCREEN_GAME,
    'toxic wolf aims',
    game({role: 'toxic-wolf', phase: 'day-voting'}),
    press(withValue('role_witch_poison', 2)),
  ),
  row(
    SCREEN_GAME,
    'watchdog sends both dogs',
    game({role: 'watchdog'}),
    act(1, 'watchdog-guard-from-werewolves', id => ({playerId: id(3)})),
    press(withValue('role_watchdog_protect_from_ww_hint_title', 2)),
    press(withValue('role_watchdog_protect_from_solo_killers_hint_title', 2)),
  ),
  row(
    SCREEN_GAME,
    'snow angel protects',
    game({role: 'snow-angel'}),
    pressSeat(3),
    nextPhase,
    nextPhase,
    nextPhase,
    pressSeat(6),
  ),
  row(
    SCREEN_GAME,
    'stubborn werewolf is wounded',
    game({role: 'stubborn-werewolf', roles: ['gunner'], phase: 'day-voting'}),
    act('gunner', 'gunner-shoot', id => ({playerId: id(1)})),
  ),
]
