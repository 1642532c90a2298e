/*
 * Plays the pack's seers and the disguising roles to the moments the gallery shows. Most rows
 * start from one helper that fixes the cast, so steps can address a seat by its role instead of
 * its number. Steps may be nested in arrays, which lets a whole opening be reused as a single
 * argument.
 */
import {SCREEN_GAME} from '~/base/screenIds'
import {act, game, kill, nextPhase, pressSeat, type GameMoment} from '~/gallery/gameSteps'
import {press, row, see, wait, withValue} from '~/gallery/steps'
import {MODAL_WOLF_SCRIBE_ABOTUARY} from '~/game/dialogIds'

/**
 * The four extra roles give pressSeat, act and kill someone to find by name. The moment is spread
 * last, so a roles list in it would replace this cast instead of adding to it.
 */
const gameAs = (role: string, moment?: GameMoment) =>
  game({role, roles: ['werewolf', 'doctor', 'seer', 'serial-killer'], ...moment})
/**
 * The const assertion keeps the phase a literal type; as a plain string it would not fit a field
 * that takes only phase names.
 */
const byDay = {phase: 'day-discussion'} as const
// The check is sent after a delay, and the role's name is already in the list of the game's roles.
const afterCheck = wait(1000)
/**
 * Stops with the obituary filled in but not confirmed. One row shows the dialog at this point, and
 * the next adds common_ok to show the game screen afterwards.
 */
const obituary = [
  gameAs('wolf-scribe', byDay),
  press(withValue('wolf_scribe_abotuary', 2)),
  pressSeat('doctor'),
  press(withValue('wolf_scribe_abotuary_cause', 'role_werewolf_name')),
  press('role_seer_name'),
]

export const rows = [
  row(SCREEN_GAME, 'sorcerer finds the seer', gameAs('sorcerer'), pressSeat('seer'), afterCheck),
  row(
    SCREEN_GAME,
    'sorcerer marks the seer',
    gameAs('sorcerer'),
    act(1, 'sorcerer-check', id => ({playerId: id('seer')})),
    nextPhase,
    press(withValue('role_sorcerer_mark', 2)),
    press('common_activate'),
    pressSeat('seer'),
  ),
  row(SCREEN_GAME, 'wolf seer chooses', gameAs('wolf-seer')),
  row(SCREEN_GAME, 'wolf seer finds the doctor', gameAs('wolf-seer'), pressSeat('doctor'), afterCheck),
  row(
    SCREEN_GAME,
    'wolf seer resigns',
    gameAs('wolf-seer', {day: 2}),
    press('wolf_seer_resign_confirm'),
    see('wolf_seer_resign_info'),
  ),
  row(
    SCREEN_GAME,
    'blind werewolf sniffs',
    gameAs('blind-werewolf'),
    pressSeat('seer'),
    pressSeat('serial-killer'),
    see('role_blind_werewolf_view_killer'),
  ),
  row(
    SCREEN_GAME,
    'wolf shaman enchants',
    gameAs('wolf-shaman', byDay),
    press('role_wolf_shaman_enchant'),
    pressSeat('doctor'),
  ),
  row(
    SCREEN_GAME,
    'wolf trickster goes as the doctor',
    gameAs('wolf-trickster', byDay),
    press('role_wolf_trickster_trick'),
    pressSeat('doctor'),
    press('common_select'),
    kill('doctor', 'GUNNER'),
  ),
  row(
    SCREEN_GAME,
    'confusion wolf hides a kill',
    gameAs('confusion-wolf'),
    press(withValue('werewolf_confusion_wolf_hide_night_kills_title', 2)),
    press('common_activate'),
    kill('doctor', 'WEREWOLVES_VOTE'),
  ),
  row(MODAL_WOLF_SCRIBE_ABOTUARY, 'wolf scribe writes', obituary),
  row(SCREEN_GAME, 'wolf scribe has written', obituary, press('common_ok')),
  row(
    SCREEN_GAME,
    'shapeshifter takes a second shape',
    gameAs('shapeshifter'),
    act(1, 'shapeshifter-select', id => ({playerId: id('doctor')})),
    [nextPhase, nextPhase, nextPhase],
    pressSeat('seer'),
    press('common_ok'),
  ),
]
