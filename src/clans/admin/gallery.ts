/*
 * Describes the gallery's states of the clan administration dialogs, each reached from the clans
 * screen by pressing the same buttons as a player.
 */
import {SCREEN_CLANS} from '~/base/screenIds'
import {MODAL_CLAN_BLACKLIST, MODAL_CLAN_LOG, MODAL_EDIT_MEMBER_FLAIR} from '~/clans/dialogIds'
import {as, filled, press, push, row, see, type} from '~/gallery/steps'

/**
 * Spread at the front of each row, since the buttons pressed afterwards are looked for on the
 * clans screen.
 */
const lead = [as('veteran'), push(SCREEN_CLANS)]

export const rows = [
  row(MODAL_CLAN_BLACKLIST, 'list', ...lead, press('common_blacklist')),
  row(
    MODAL_CLAN_BLACKLIST,
    'search',
    ...lead,
    press('common_blacklist', 'clan_blacklist_add'),
    type('common_search', 'Maren'),
  ),
  row(MODAL_CLAN_LOG, 'entries', ...lead, press('common_log')),
  row(MODAL_CLAN_LOG, 'filter', ...lead, press('common_log', 'common_filter'), see('clan_log_topic_ranks')),
  row(MODAL_EDIT_MEMBER_FLAIR, 'editing', ...lead, press(filled('clan_manage_member', 'Edda'), 'clan_edit_flair')),
]
