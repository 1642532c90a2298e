/*
 * Lists the profile dialogs for the gallery, each with the steps that bring it on screen. A row
 * names a dialog, a case and its steps; shared step lists keep the common paths in one place.
 * Steps that prepare the state, such as flags, accounts or a faked answer, stand before those that
 * open the dialog, which reads that state.
 */
import {showModal} from '~/base/modals'
import {answer, as, flags, press, row, run, see, pressAtHome} from '~/gallery/steps'
import {game} from '~/gallery/gameSteps'
import {MODAL_GAME_PROFILE} from '~/game/dialogIds'
import {showCareerProfile} from '~/game/profile/operations'
import * as ids from '~/profile/dialogIds'
import type {Operation} from '~/base/store'
import {KEY_PLAYERS} from '~/game/state/players'
import {MODAL_PROFILE} from '~/profile/dialogIds'

const own = press('own-profile')
/**
 * Complete in itself: it switches to the veteran account, opens the own profile and presses the
 * edit button, so rows using it need only the last press.
 */
const edit = [as('veteran'), ...own, ...press('common_edit')]
/**
 * Looks up the player at grid index 2 when it runs, not when the list is built, so a game must
 * already be in the store. The rows therefore put `game` before it.
 */
const neighbour: Operation = (dispatch, getState) => {
  const other = Object.values(KEY_PLAYERS(getState())).find(({gridIdx}) => gridIdx === 2)
  dispatch(showCareerProfile(other?.id ?? ''))
}

/**
 * Dialog and case together tell rows apart, as case names like 'own' recur. The honor row switches
 * the rework off because the dialog draws its progress bar only then.
 */
export const rows = [
  row(ids.MODAL_PROFILE, 'own', own),
  row(ids.MODAL_PROFILE, 'veteran', as('veteran'), own),
  row(ids.MODAL_PROFILE, 'friend', run(showModal(MODAL_PROFILE, {playerId: 'resident-2'}))),
  row(
    ids.MODAL_PROFILE,
    'stranger',
    run(showModal(MODAL_PROFILE, {playerId: 'resident-16'})),
    press('stats_team_stats', 'common_favourites', 'stats_game_stats', 'common_avatars'),
  ),
  row(ids.MODAL_PROFILE, 'older hints', flags({season39QOLEnabled: false, profileCustomizationEnabled: false}), own),
  row(
    ids.MODAL_PROFILE,
    'failed',
    answer('/core/profiles/resident-2', {status: 500}),
    run(showModal(MODAL_PROFILE, {playerId: 'resident-2'})),
    see('profile_load_failed'),
  ),
  row(MODAL_GAME_PROFILE, 'in a game', game({role: 'seer'}), run(neighbour)),
  row(MODAL_GAME_PROFILE, 'anonymous', game({role: 'seer', settings: {anonymousPlayersEnabled: true}}), run(neighbour)),
  row(
    ids.MODAL_ACHIEVEMENTS,
    'own',
    as('veteran'),
    own,
    press('common_achievements'),
    see('all-achievements'),
    press('all-achievements'),
  ),
  row(ids.MODAL_LEVEL_ICON_INFO, 'all', own, see('profile-gameStats'), press('level-icon')),
  row(ids.MODAL_REPUTATION, 'own', own, press('profile_reputation')),
  row(
    ids.MODAL_HONOR,
    'with progress',
    flags({reworkedHonorActive: false}),
    own,
    see('profile-gameStats'),
    press('honor_common'),
  ),
  row(ids.MODAL_HONOR_CLAIM_REWARD, 'waiting', pressAtHome('home_honor')),
  row(ids.MODAL_EDIT_PROFILE, 'customized', edit),
  row(ids.MODAL_COLOR_PICKER, 'primary', edit, press('common_primary')),
  row(ids.MODAL_EDIT_FAVORITES_PICKER, 'roles', edit, press('common_edit_favorites')),
  row(ids.MODAL_SORT_AVATAR_SLOTS, 'avatars', edit, press('common_edit_avatars')),
  row(ids.MODAL_SORT_AVATAR_SLOTS, 'badges', edit, press('common_edit_badges')),
  row(ids.MODAL_SORT_AVATAR_SLOTS, 'entries', edit, press('common_edit_profile_entries')),
]
