/*
 * Lists the gallery's views of the clan quests, each as a screen or dialog, a name for the variant
 * and the steps that lead there. Small helpers set the player's rank and the running quest and
 * open a dialog, and two shared lists bundle them for reuse. In each row the world is described
 * first, then the dialog is opened, and presses come last because they need something on display.
 */
import {showModal} from '~/base/modals'
import {SCREEN_CLANS, SCREEN_HOME} from '~/base/screenIds'
import * as ids from '~/clans/dialogIds'
import {getOwnClanOrOpenRequests} from '~/clans/operations/membership'
import {answer, filled, flags, press, push, row, see, step, withValue, world} from '~/gallery/steps'

const inClan = (rank: string) => world('/clan', {as: rank})
const onQuest = (moment: object) => world('/clanQuest', moment)
const open = (id: typeof ids.MODAL_ACTIVE_CLAN_QUEST) =>
  step(async ({dispatch}) => {
    // Awaited so that the request for the clan is over before the dialog opens.
    await dispatch(getOwnClanOrOpenRequests())
    dispatch(showModal(id))
  })
const openVote = open(ids.MODAL_AVAILABLE_CLAN_QUESTS)
const openQuest = open(ids.MODAL_ACTIVE_CLAN_QUEST)
/**
 * Spread into many rows, so a change here reaches the vote, rules, claim, catalogue and history
 * views alike.
 */
const vote = [inClan('leader'), openVote]
const running = [inClan('leader'), onQuest({tier: 2, xpNeeded: 1500}), openQuest]
/**
 * Has to match the label that OfferedQuests builds from a quest's kind and its place. The rows
 * that press it therefore need a gold quest as the first entry of the offer.
 */
const goldQuest = filled('{0} 1', 'clan_quest_for_gold')

/**
 * Presses name either a text or a testID. `quest-voters-1` and `finished-quest-1` are built in the
 * vote area and the history list, both counted from 1, and must be changed together with them. The
 * row without heroes gives the empty history answer before opening anything, so that it is in
 * place when the dialog loads.
 */
export const rows = [
  row(SCREEN_CLANS, 'on a quest', inClan('leader'), onQuest({tier: 2, xpNeeded: 1500}), push(SCREEN_CLANS)),
  row(SCREEN_HOME, 'on a clan quest', inClan('member'), onQuest({tier: 1, xpNeeded: 900})),
  row(
    ids.MODAL_AVAILABLE_CLAN_QUESTS,
    'voted',
    ...vote,
    press(withValue('clan_quest_vote', goldQuest)),
    see(withValue('clan_quest_voted', goldQuest)),
  ),
  row(
    ids.MODAL_AVAILABLE_CLAN_QUESTS,
    'member, without voting',
    flags({season31ClanChangesEnabled: false}),
    inClan('member'),
    openVote,
  ),
  row(ids.MODAL_AVAILABLE_CLAN_QUESTS, 'rules', ...vote, press('clan_quests_how')),
  row(ids.MODAL_CLAN_QUEST_VOTE, 'voters', ...vote, press(withValue('clan_quest_vote', goldQuest), 'quest-voters-1')),
  row(ids.MODAL_CLAN_QUEST_PARTICIPATION, 'on', ...vote, press('clans_quests_participation_change')),
  row(ids.MODAL_CLAN_QUEST_CLAIM, 'gold quest', ...vote, press(goldQuest)),
  row(
    ids.MODAL_CLAN_QUEST_MEMBER,
    'participants',
    ...vote,
    step(({dispatch}) => dispatch(showModal(ids.MODAL_CLAN_QUEST_MEMBER, {questId: '', purchaseWithGems: false}))),
  ),
  row(ids.MODAL_ACTIVE_CLAN_QUEST, 'open stage', ...running),
  row(ids.MODAL_ACTIVE_CLAN_QUEST, 'waiting', inClan('member'), onQuest({tier: 5, isGemQuest: true}), openQuest),
  row(ids.MODAL_ACTIVE_CLAN_QUEST, 'contributors', ...running, press('clan_contributed_xp')),
  row(ids.MODAL_ALL_CLAN_QUESTS, 'all', ...vote, press('all_quests')),
  row(
    ids.MODAL_ALL_CLAN_QUESTS_FILTER,
    'gems',
    ...vote,
    press('all_quests', 'common_filter', 'clan_quests_filter_gem'),
  ),
  row(ids.MODAL_CLAN_QUESTS_HISTORY, 'expanded', ...vote, press('clan_quest_history', 'finished-quest-1')),
  row(ids.MODAL_CLAN_QUEST_HEROES, 'ranking', ...running, press('quest_heroes', 'quest_heroes_headline')),
  row(
    ids.MODAL_CLAN_QUEST_HEROES,
    'none yet',
    answer('/core/clanQuests/history', {body: [], times: 9}),
    ...running,
    press('quest_heroes'),
  ),
]
