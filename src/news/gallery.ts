/*
 * Lists the states in which the gallery shows the news dialogs, each with the steps that lead
 * there. Where a row presses buttons, it also relies on the way a player would take.
 */
import {SCREEN_SETTINGS} from '~/base/screenIds'
import {answer, as, press, push, row, run, see, pressAtHome} from '~/gallery/steps'
import {MODAL_HOME_MORE} from '~/dashboard/dialogIds'
import {MODAL_ANNOUNCEMENTS, MODAL_CHANGELOGS, MODAL_DISCORD_EVENTS, MODAL_LIVE_EVENT} from '~/news/dialogIds'
import {showModal} from '~/base/modals'

/**
 * The last row answers with an event that has a title and a message but no icon name, so its
 * button falls back to the built-in dashboard picture.
 */
export const rows = [
  row(MODAL_ANNOUNCEMENTS, 'all', push(SCREEN_SETTINGS), press('common_announcements')),
  row(MODAL_CHANGELOGS, 'all', push(SCREEN_SETTINGS), press('settings_changelogs')),
  row(MODAL_DISCORD_EVENTS, 'all', run(showModal(MODAL_DISCORD_EVENTS))),
  row(MODAL_LIVE_EVENT, 'running', as('veteran'), pressAtHome('home_live_event')),
  row(
    MODAL_HOME_MORE,
    'an event without pictures',
    as('veteran'),
    answer('/core/announcements/v2', {body: {liveEvent: {title: 'Market day', message: 'Stalls all over the green.'}}}),
    press('common_more'),
    see('home_live_event'),
  ),
]
