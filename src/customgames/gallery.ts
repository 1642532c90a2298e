/*
 * Describes the custom game screens and dialogs as gallery rows, each with a screen, a label and
 * the steps that lead there. The step lists build on each other: the open games come first, then
 * the editor, then a lobby hosted from it. Most rows extend one of these with a few presses, so a
 * change to a shared list reaches every row built on it.
 */
import {showModal} from '~/base/modals'
import {SCREEN_CUSTOM_GAMES, SCREEN_CUSTOM_GAMES_GAME_SETTINGS, SCREEN_LOBBY} from '~/base/screenIds'
import * as ids from '~/customgames/dialogIds'
import {setRoles} from '~/customgames/editor/operations'
import {passSeconds} from '~/gallery/gameSteps'
import {answer, as, filled, player, press, push, row, run, see, step, type, world} from '~/gallery/steps'
import {Roles} from '~/roles/records/roles'
import {payGemOrder} from '~/shop/purchase/gemOffers'
import {gemOfferByType} from '~/shop/state/gemOffers'

/**
 * Starts without premium games, which the premium row then buys as a step of its own.
 */
const list = [
  as('veteran'),
  player({premiumGames: false}),
  world('/game', {still: true, seed: 4}),
  push(SCREEN_CUSTOM_GAMES),
]
const editor = [...list, ...press('custom_games_create'), see('custom_games_sort_roles')]
/**
 * Looks the offer up when the step runs and assumes that the store holds it by then.
 */
const buyPremium = step(({dispatch, getState}) =>
  dispatch(payGemOrder({gemOffer: gemOfferByType('CUSTOM_GAMES_PREMIUM')(getState())!})),
)
/**
 * Three roles in place of the default sixteen leave seats free for the rows that add or exclude
 * roles.
 */
const fewRoles = run(setRoles([Roles.SEER, Roles.RANDOM_WEREWOLF, Roles.DOCTOR]))
/**
 * Submits the default roles. It could not follow fewRoles, since canSubmit refuses a table with
 * empty seats.
 */
const lobby = [...editor, ...press('submit-game-settings'), see('control_roles')]

/**
 * The failing answer is set up before the list, because the list already opens the screen that
 * asks for the games.
 */
export const rows = [
  row(SCREEN_CUSTOM_GAMES, 'open games', list),
  row(
    SCREEN_CUSTOM_GAMES,
    'one server down',
    answer('/games/api/public/game/custom', {status: 500}),
    list,
    see('custom_games_server_down'),
  ),
  row(ids.MODAL_CUSTOM_GAME_DETAILS_MODAL, 'special rules', list, press('custom_games_details')),
  row(
    ids.MODAL_CUSTOM_GAME_PASSWORD,
    'wrong',
    list,
    press(filled('custom_games_join_name', 'The password is MOON')),
    type('game-password', 'sun'),
    press('common_ok'),
    see('common_password_wrong'),
  ),
  row(SCREEN_CUSTOM_GAMES_GAME_SETTINGS, 'new game', editor),
  row(
    SCREEN_CUSTOM_GAMES_GAME_SETTINGS,
    'premium',
    editor,
    buyPremium,
    press('assassinsConvention', 'custom_games_more_settings'),
  ),
  row(
    SCREEN_CUSTOM_GAMES_GAME_SETTINGS,
    'blocked abilities',
    editor,
    press('custom_games_more_settings', 'custom_games_blocked_abilities', 'Whisper'),
  ),
  row(ids.MODAL_ADD_ROLE_TO_CUSTOM_GAME, 'adding', editor, fewRoles, press('custom_games_add_role')),
  row(ids.MODAL_CLAIM_CUSTOM_GAME_ROLE, 'with its price', editor, press('common_edit', 'add-aura-seer')),
  row(ids.MODAL_SORT_CUSTOM_GAME_ROLES, 'sixteen', editor, press('custom_games_sort_roles')),
  row(ids.MODAL_ADD_EXCLUDED_ROLE, 'werewolves', editor, fewRoles, press('custom_games_exclude_role')),
  row(ids.MODAL_ADD_CUSTOM_RANDOM_ROLE, 'new', editor, run(showModal(ids.MODAL_ADD_CUSTOM_RANDOM_ROLE, {}))),
  row(ids.MODAL_CUSTOM_GAMES_XP, 'none', editor, fewRoles, press('custom_games_xp_disabled')),
  row(ids.MODAL_CUSTOM_GAMES_TEXT_INPUT, 'seconds of a vote', editor, press('custom_games_type_value')),
  row(SCREEN_LOBBY, 'host of a custom game', lobby, passSeconds(8)),
  row(
    SCREEN_CUSTOM_GAMES_GAME_SETTINGS,
    'as a guest',
    list,
    press(filled('custom_games_join_name', 'Classic evening'), 'lobby_game_settings'),
  ),
  row(ids.MODAL_CUSTOM_GAME_HISTORY, 'one game', lobby, press('lobby_game_settings', 'custom_games_history')),
]
