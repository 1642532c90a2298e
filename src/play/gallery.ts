/*
 * Lists the states of the play screen and its dialogs for the gallery. A row names the screen or
 * dialog, labels the state and gives the steps that lead to it. Steps shared by several rows are
 * built once above.
 */
import {SCREEN_PLAY} from '~/base/screenIds'
import {clickStartGame} from '~/dashboard/operations/startGame'
import {answer, as, phoneOnly, press, row, run, see} from '~/gallery/steps'
import {
  MODAL_GAME_LANGUAGE,
  MODAL_GAME_MODE_INTO,
  MODAL_HERO_GAME,
  MODAL_HERO_LANGUAGE_SELECTION,
} from '~/play/dialogIds'
import {setHeroGameModesToQuery} from '~/play/state/modes'

const play = run(clickStartGame())
const hero = [as('veteran'), play, ...press('join_hero_game_title')]
const search = [see('common_search'), run(setHeroGameModesToQuery(['quick']))]
/**
 * The body decides which state the search ends in: an empty one holds no seat and leaves the
 * dialog searching, while one with a game id leads on to the reserved seat.
 */
const heroSeat = (body: object) => answer('/games/api/public/reserveHeroGame', {body})

/**
 * The version is set so high that the app counts as too old on both systems.
 */
const newerApp = ['android', 'ios'].map(platform => ({platform, versionNumber: 1_000_000}))
const quick = {id: 'quick', languageGameModes: ['en'], roleRotation: [], requiredAppVersions: newerApp}

/**
 * Planned answers stand before the steps that send the requests, or the request would be made
 * without them.
 */
export const rows = [
  row(SCREEN_PLAY, 'newcomer', as('newcomer'), play),
  row(SCREEN_PLAY, 'veteran', as('veteran'), play),
  row(MODAL_GAME_MODE_INTO, 'advanced', as('veteran'), play, press('dashboard_advanced_game')),
  row(MODAL_GAME_LANGUAGE, 'quick game', play, press('game_language')),
  row(MODAL_HERO_GAME, 'selection', hero),
  row(MODAL_HERO_GAME, 'searching', heroSeat({}), hero, search),
  row(
    MODAL_HERO_GAME,
    'reserved',
    heroSeat({gameId: 'g', playerId: 'p', gameMode: 'en'}),
    hero,
    search,
    see('join_hero_game_msg'),
  ),
  row(
    SCREEN_PLAY,
    'a mode for newer apps',
    phoneOnly,
    answer('/games/api/public/activeGameModes/v2', {body: {activeGameModes: {quick}}}),
    play,
    press('dashboard_quick_game'),
    see('update_app_update_now'),
  ),
  row(MODAL_HERO_LANGUAGE_SELECTION, 'quick game', hero, press('hero_game_languages')),
]
