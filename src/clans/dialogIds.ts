/*
 * Gives each clan dialog an id and, through the type argument of modalId, fixes the data that goes
 * with it. The same id serves in three places: showModal opens the dialog with its data,
 * useDialogData reads that data inside the dialog, and clanDialogs uses the id as the key of the
 * loader. A changed data type therefore has to suit both the opener and the dialog.
 */
import {modalId} from '~/base/modals'
import type {ClanWithDetails} from '~/clans/records/clan'
import type {ClanQuest} from '~/clans/records/quests'

// Founding, editing and members
export const MODAL_SELECT_CLAN_LANGUAGE = modalId('MODAL_SELECT_CLAN_LANGUAGE')
/**
 * The clan form opens this without data, so readOnly is undefined and the dialog edits the draft.
 * With true it shows the own clan instead.
 */
export const MODAL_SELECT_CLAN_ICON = modalId<{readOnly?: boolean}>('MODAL_SELECT_CLAN_ICON')
export const MODAL_CLAN_MEMBER_KICK_REASON = modalId<{playerId: string}>('MODAL_CLAN_MEMBER_KICK_REASON')
export const MODAL_CLAN_PLAYER_BOTS = modalId('MODAL_CLAN_PLAYER_BOTS')

// Announcements, treasury and the members' table
export const MODAL_CLAN_ANNOUNCEMENTS = modalId('MODAL_CLAN_ANNOUNCEMENTS')
export const MODAL_CLAN_GOLD_TRANSACTIONS = modalId('MODAL_CLAN_GOLD_TRANSACTIONS')
export const MODAL_CLAN_GOLD_TRANSACTIONS_FILTER = modalId('MODAL_CLAN_GOLD_TRANSACTIONS_FILTER')
export const MODAL_CLAN_DONATE = modalId('MODAL_CLAN_DONATE')
export const MODAL_CLAN_RESIGN_LEADER = modalId('MODAL_CLAN_RESIGN_LEADER')
export const MODAL_CLAN_MEMBER_DETAILS = modalId('MODAL_CLAN_MEMBER_DETAILS')

// Finding, joining and keeping order
export const MODAL_CLANS_INTRO = modalId('MODAL_CLANS_INTRO')
/**
 * The return type unknown lets an opener pass a callback whatever it returns, an async one
 * included.
 */
export const MODAL_CLAN_DETAILS = modalId<{
  showOwnClan?: boolean
  playerJoinedClan?: () => unknown
}>('MODAL_CLAN_DETAILS')
export const MODAL_ADVANCED_CLAN_SEARCH = modalId<{normalSearchName?: string}>('MODAL_ADVANCED_CLAN_SEARCH')
/**
 * The callback is required, and its argument may be undefined, so a receiver has to cope with no
 * language at all.
 */
export const MODAL_ADVANCED_CLAN_SEARCH_LANGUAGE = modalId<{
  selected?: string
  onSelect: (language: string | undefined) => void
}>('MODAL_ADVANCED_CLAN_SEARCH_LANGUAGE')
export const MODAL_INVITE_OR_JOIN_CLAN = modalId<{
  playerId: string
  clanWithDetails?: ClanWithDetails
  requestToJoin?: boolean
}>('MODAL_INVITE_OR_JOIN_CLAN')
export const MODAL_OPEN_CLAN_INVITATIONS = modalId('MODAL_OPEN_CLAN_INVITATIONS')
export const MODAL_CLAN_BLACKLIST = modalId('MODAL_CLAN_BLACKLIST')
export const MODAL_CLAN_LOG = modalId('MODAL_CLAN_LOG')
/**
 * memberActions passes a playerId under the name clanMemberId, and flair may be left out.
 */
export const MODAL_EDIT_MEMBER_FLAIR = modalId<{clanMemberId: string; flair?: string}>('MODAL_EDIT_MEMBER_FLAIR')

// Quests
export const MODAL_AVAILABLE_CLAN_QUESTS = modalId<{isOverviewOnly?: boolean}>('MODAL_AVAILABLE_CLAN_QUESTS')
export const MODAL_ACTIVE_CLAN_QUEST = modalId('MODAL_ACTIVE_CLAN_QUEST')
export const MODAL_CLAN_QUEST_VOTE = modalId<{quest: ClanQuest}>('MODAL_CLAN_QUEST_VOTE')
export const MODAL_CLAN_QUEST_CLAIM = modalId<{questToClaim: ClanQuest}>('MODAL_CLAN_QUEST_CLAIM')
/**
 * Takes the id of a quest, where the vote and claim dialogs above take the whole record.
 */
export const MODAL_CLAN_QUEST_MEMBER = modalId<{questId: string; purchaseWithGems: boolean}>('MODAL_CLAN_QUEST_MEMBER')
export const MODAL_CLAN_QUEST_PARTICIPATION = modalId('MODAL_CLAN_QUEST_PARTICIPATION')
export const MODAL_ALL_CLAN_QUESTS = modalId('MODAL_ALL_CLAN_QUESTS')
export const MODAL_ALL_CLAN_QUESTS_FILTER = modalId('MODAL_ALL_CLAN_QUESTS_FILTER')
export const MODAL_CLAN_QUESTS_HISTORY = modalId('MODAL_CLAN_QUESTS_HISTORY')
export const MODAL_CLAN_QUEST_HEROES = modalId('MODAL_CLAN_QUEST_HEROES')
