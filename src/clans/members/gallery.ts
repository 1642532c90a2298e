/*
 * Lists the states of the two member dialogs and of the member details screen, each with the steps
 * that lead there. The rows share the steps that set up a leader's clan.
 */
import {showModal} from '~/base/modals'
import {SCREEN_CLAN_MEMBER_DETAILS} from '~/base/screenIds'
import {MODAL_CLAN_MEMBER_DETAILS, MODAL_CLAN_RESIGN_LEADER} from '~/clans/dialogIds'
import {getOwnClan} from '~/clans/operations/ownClan'
import {press, push, row, run, step, withValue, world} from '~/gallery/steps'

/**
 * The own clan is fetched before a dialog opens, since both dialogs render nothing without one.
 */
const leader = [world('/clan', {tag: 'MOON', as: 'leader'}), step(({dispatch}) => dispatch(getOwnClan()))]
const table = run(showModal(MODAL_CLAN_MEMBER_DETAILS))

/**
 * The last row presses the filter button twice: first to open the choice, then to close it with
 * the new columns in place.
 */
export const rows = [
  row(MODAL_CLAN_RESIGN_LEADER, 'fifty members', ...leader, run(showModal(MODAL_CLAN_RESIGN_LEADER))),
  row(MODAL_CLAN_MEMBER_DETAILS, 'table', ...leader, table, press('common_info')),
  row(MODAL_CLAN_MEMBER_DETAILS, 'columns', ...leader, table, press('common_filter')),
  row(
    SCREEN_CLAN_MEMBER_DETAILS,
    'with figures',
    ...leader,
    push(SCREEN_CLAN_MEMBER_DETAILS),
    press(
      'common_filter',
      withValue('custom_games_xp_short', 'common_week'),
      withValue('common_donated', 'common_month'),
      'hero_points',
      'common_filter',
    ),
  ),
]
