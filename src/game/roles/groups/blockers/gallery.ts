/*
 * Lists the gallery's scenes for roles that jail, put to sleep or mute. Each row names a screen
 * and a scene, then gives the steps that lead there: a game, button and seat presses, and phase
 * changes. Starting points used by several rows are kept as constants above the table.
 */
import {SCREEN_GAME} from '~/base/screenIds'
import {act, game, nextPhase, passSeconds, pressSeat, tell} from '~/gallery/gameSteps'
import {press, row} from '~/gallery/steps'

/**
 * The prisoner is chosen by day, so these games open in the voting phase; a following nextPhase
 * leads to the scenes in the cell.
 */
const jailersDay = game({role: 'jailer', phase: 'day-voting'})
const wardensDay = game({role: 'warden', phase: 'day-voting'})
const choosePrisoners = press('role_warden_choose_prisoners')
/**
 * Order matters: the button comes first, and the two seat presses after it name the two prisoners.
 */
const wardenHasChosen = [wardensDay, choosePrisoners, pressSeat(3), pressSeat(6)]
const voodooNight = game({role: 'voodoo-werewolf'})

/**
 * Where the pictured player is not the blocker, `act` sends the choice in that role's name, and
 * its callback turns a seat number or role into a player id. The warden needs two such events, one
 * per prisoner, matching the two seat presses in wardenHasChosen.
 */
export const rows = [
  row(SCREEN_GAME, 'jailer chooses', jailersDay, press('role_jailer_choose_prisoner')),
  row(SCREEN_GAME, 'jailer has chosen', jailersDay, press('role_jailer_choose_prisoner'), pressSeat(3)),
  row(
    SCREEN_GAME,
    'jailer questions the prisoner',
    jailersDay,
    press('role_jailer_choose_prisoner'),
    pressSeat(3),
    nextPhase,
  ),
  row(
    SCREEN_GAME,
    'jailed by the jailer',
    game({roles: ['jailer'], phase: 'day-voting'}),
    act('jailer', 'jailer-select', id => ({playerId: id(1)})),
    nextPhase,
  ),
  row(
    SCREEN_GAME,
    'jailer holds a packmate',
    game({role: 'werewolf', roles: ['jailer', 'werewolf', 'werewolf'], phase: 'day-voting'}),
    act('jailer', 'jailer-select', id => ({playerId: id('werewolf')})),
    nextPhase,
  ),
  row(SCREEN_GAME, 'warden chooses', wardensDay, choosePrisoners, pressSeat(3)),
  row(SCREEN_GAME, 'warden has chosen', ...wardenHasChosen),
  row(SCREEN_GAME, 'warden listens', ...wardenHasChosen, nextPhase, passSeconds(8)),
  row(SCREEN_GAME, 'warden offers the weapon', ...wardenHasChosen, nextPhase, press('role_warden_give_weapon')),
  row(
    SCREEN_GAME,
    'in the cell of the warden',
    game({roles: ['warden'], phase: 'day-voting'}),
    act('warden', 'warden-select', id => ({playerId: id(1)})),
    act('warden', 'warden-select', id => ({playerId: id('werewolf')})),
    nextPhase,
    tell('warden-weapon-given', {day: 2}),
  ),
  row(SCREEN_GAME, 'grumpy grandma mutes', game({role: 'grumpy-grandma', day: 2}), pressSeat(3)),
  row(
    SCREEN_GAME,
    'nightmare werewolf chooses',
    game({role: 'nightmare-werewolf', phase: 'day-discussion'}),
    press('role_nightmare_werewolf_asleep'),
  ),
  row(SCREEN_GAME, 'voodoo werewolf chooses', voodooNight, press('role_voodoo_werewolf_mute')),
  row(SCREEN_GAME, 'voodoo werewolf mutes', voodooNight, press('role_voodoo_werewolf_mute'), pressSeat('VILLAGER')),
]
