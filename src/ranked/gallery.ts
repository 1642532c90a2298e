/*
 * Lists the states in which the ranked screen and its dialogs are shown in the gallery. Each row
 * names a screen or dialog, gives the state a title and lists the steps that lead there. Steps
 * that prepare something, such as the player, the flags or a server answer, stand before the ones
 * that open the screen, because the screen loads its data once it is open.
 */
import {DAY} from '~/base/durations'
import {SCREEN_PLAY, SCREEN_RANKED_GAMES} from '~/base/screenIds'
import {handleClickCareerProfile} from '~/dashboard/operations/ownProfile'
import {answer, as, flags, press, push, row, run, see} from '~/gallery/steps'
import {MODAL_RANKED_INTRO} from '~/play/dialogIds'
import * as ids from '~/ranked/dialogIds'

const veteran = as('veteran')
/**
 * Kept apart from the steps below because it only opens the screen; the buttons on it need the
 * season to have arrived.
 */
const screen = push(SCREEN_RANKED_GAMES)
/** Once the season is there. */
const ranked = [screen, see('ranked-skill')]

/**
 * Merged into the season answer by a single row, to show the info dialog while placement games are
 * open.
 */
const placement = {villagePlacementGamesNumber: 2, werewolfPlacementGamesNumber: 1, otherPlacementGamesNumber: 1}
/**
 * The start lies in the past and the end is counted from now, so the season is running whenever
 * the gallery is opened. The extra half day keeps the end away from a whole number of days, so a
 * count of full days stays at 30 for the next twelve hours.
 */
const season = {
  season: {
    id: 'ranked-season-5',
    number: 5,
    startTime: '2020-01-01T00:00:00Z',
    endTime: new Date(Date.now() + 30.5 * DAY).toISOString(),
  },
  startSkillDefault: 1000,
  startSkillLevel1: 1200,
  startSkillLevel1RequiredSkill: 1600,
  seasonAwards: [{firstRank: 1, lastRank: 1, gold: 10_000, itemType: 'PLATINUM'}],
}

/**
 * Names in one press are pressed in turn: first the button that opens the dialog, then tabs inside
 * it. Pressing 'ranked_leaderboards' leads to two different dialogs, and the rows for the older
 * high score list switch rankedLeaderboardsEnabled off to get there.
 */
export const rows = [
  row(MODAL_RANKED_INTRO, 'first visit', veteran, push(SCREEN_PLAY), press('common_ranked_games')),
  row(SCREEN_RANKED_GAMES, 'with an award', veteran, ranked),
  row(SCREEN_RANKED_GAMES, 'no place yet', as('newcomer'), flags({spLogsActive: false}), ranked),
  row(ids.MODAL_RANKED_PLAY, 'price and prizes', ranked, press('common_play')),
  row(
    ids.MODAL_RANKED_GAMES_INFO,
    'leagues and prizes',
    ranked,
    press('ranked_rules_and_prizes', 'ranked_leagues', 'ranked_prizes'),
  ),
  row(
    ids.MODAL_RANKED_GAMES_INFO,
    'while placement games are played',
    answer('/core/ranked/seasonInfoCompact', {body: {...season, ...placement}}),
    ranked,
    press('ranked_rules_and_prizes'),
    see('ranked_leagues'),
    press('common_skill', 'ranked_prizes'),
  ),
  row(ids.MODAL_RANKED_SELECT_AWARD, 'outfits and gold', veteran, ranked, press('ranked-award')),
  row(ids.MODAL_RANKED_SP_LOGS, 'some games', ranked, press('ranked_sp_logs')),
  row(ids.MODAL_RANKED_SP_LOGS, 'empty', answer('/core/skillPoints', {body: []}), ranked, press('ranked_sp_logs')),
  row(ids.MODAL_RANKED_ROLE_OVERVIEW, 'leagues', ranked, press('ranked_roles')),
  row(ids.MODAL_RANKED_HALL_OF_FAME, 'last season', ranked, press('ranked_hall_of_fame')),
  row(ids.MODAL_RANKED_HALL_OF_FAME, 'top 100', ranked, press('ranked_hall_of_fame', 'common_top_100')),
  row(ids.MODAL_RANKED_LEADERBOARDS, 'all languages', ranked, press('ranked_leaderboards')),
  row(ids.MODAL_RANKED_LEADERBOARDS, 'one language', ranked, press('ranked_leaderboards', 'settings_lang_german')),
  row(
    ids.MODAL_RANKED_GAMES_HIGH_SCORE,
    'own place',
    flags({rankedLeaderboardsEnabled: false}),
    ranked,
    press('ranked_leaderboards', 'ranked_around_you'),
  ),
  row(
    ids.MODAL_RANKED_GAMES_HIGH_SCORE,
    'no place yet',
    as('newcomer'),
    flags({rankedLeaderboardsEnabled: false}),
    ranked,
    press('ranked_leaderboards', 'ranked_around_you'),
  ),
  row(ids.MODAL_HIGH_SCORE, 'all time', veteran, run(handleClickCareerProfile()), press('common_highscores')),
]
