/*
 * Lists the states in which the clan screen and the clan dialogs can be shown. Each row names a
 * screen or modal id, a label for the state and the steps that lead to it. The common steps are
 * built once as constants and spread in front of a row's own steps, so the order of the arguments
 * is the path to the state. Some dialogs are reached by pressing through the clan screen, others
 * are opened directly with showModal.
 */
import {showModal} from '~/base/modals'
import {SCREEN_CLANS, SCREEN_HOME} from '~/base/screenIds'
import {MODAL_OWN_PLAYER_BOT} from '~/clans/bots/dialogIds'
import {
  MODAL_CLAN_MEMBER_KICK_REASON,
  MODAL_CLAN_PLAYER_BOTS,
  MODAL_SELECT_CLAN_ICON,
  MODAL_SELECT_CLAN_LANGUAGE,
} from '~/clans/dialogIds'
import {getOwnClan} from '~/clans/operations/ownClan'
import {allow, as, filled, press, push, row, run, see, type, world} from '~/gallery/steps'
import {MODAL_PROFILE} from '~/profile/dialogIds'

const open = push(SCREEN_CLANS)
/**
 * The `as` step stands before the push, so it precedes the opening of the clan screen. `founding`
 * has no such step and starts with the push itself.
 */
const lead = [as('veteran'), open]
const founding = [open, press('clan_create')]
const ownBot = run(showModal(MODAL_OWN_PLAYER_BOT))

export const rows = [
  row(SCREEN_CLANS, 'leader', ...lead, press(filled('clan_manage_member', 'Edda'))),
  row(SCREEN_CLANS, 'member of a full clan', world('/clan', {tag: 'MOON'}), open),
  row(SCREEN_CLANS, 'founding', ...founding, type('clan_name_label', 'Bell Ringers'), type('clan_tag_label', 'BELL')),
  row(SCREEN_CLANS, 'editing', ...lead, press('clan_edit_clan')),
  row(
    SCREEN_HOME,
    'removed from the clan',
    world('/clan', {}),
    open,
    see('clan_leave'),
    world('/clan', {as: 'kicked'}),
    run(getOwnClan()),
    see('common_ok'),
  ),
  row(MODAL_SELECT_CLAN_ICON, 'icons', ...lead, press('clan_edit_clan', 'clan_badge')),
  row(MODAL_SELECT_CLAN_ICON, 'colours', ...founding, press('clan_badge', 'common_change_color', 'clan_own_color')),
  row(MODAL_SELECT_CLAN_LANGUAGE, 'flags', ...founding, press('common_language')),
  row(
    MODAL_CLAN_MEMBER_KICK_REASON,
    'reason',
    ...lead,
    run(showModal(MODAL_CLAN_MEMBER_KICK_REASON, {playerId: 'resident-5'})),
  ),
  row(
    MODAL_CLAN_PLAYER_BOTS,
    'connected',
    allow('layout', 'the key is copied, not read'),
    ...lead,
    press('common_bots'),
  ),
  row(MODAL_OWN_PLAYER_BOT, 'offer', ownBot),
  row(MODAL_OWN_PLAYER_BOT, 'owned', as('veteran'), ownBot),
  row(
    MODAL_PROFILE,
    'clan section',
    run(showModal(MODAL_PROFILE, {playerId: 'resident-1'})),
    press('profile-clan-title'),
    see('clan_member_since'),
  ),
]
