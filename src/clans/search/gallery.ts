/*
 * Lists a few clan dialogs and a screen with the steps that bring each into view; the longer step
 * lists spread the shorter ones, so a change to `allClans` also reaches the rows built on `form`.
 */
import {SCREEN_CLANS} from '~/base/screenIds'
import {MODAL_ADVANCED_CLAN_SEARCH, MODAL_ADVANCED_CLAN_SEARCH_LANGUAGE, MODAL_CLANS_INTRO} from '~/clans/dialogIds'
import {handleClickClan} from '~/dashboard/menuEntries'
import {press, push, row, run, see} from '~/gallery/steps'

const allClans = [push(SCREEN_CLANS), press('clan_show_only_open'), see('Parliament of Crows')]
const form = [...allClans, press('common_advanced')]

export const rows = [
  row(MODAL_CLANS_INTRO, 'first visit', run(handleClickClan())),
  row(SCREEN_CLANS, 'all clans', ...allClans),
  row(MODAL_ADVANCED_CLAN_SEARCH, 'with levels', ...form, press('clan_search_by_level')),
  row(MODAL_ADVANCED_CLAN_SEARCH_LANGUAGE, 'flags', ...form, press('common_language')),
]
