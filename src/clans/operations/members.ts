/** What leaders do with members, the blacklist, the log, and the settings of the members' table. */
import {behindSpinner} from '~/base/modals'
import {inOrder, succeeds} from '~/base/answers'
import type {ServerError} from '~/base/http/requests'
import {inTurn, sendWhileAwaited} from '~/base/resend'
import type {Operation, RootState} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {clanApi} from '~/clans/api'
import {
  attempt,
  changeOwnClan,
  clearClanLogEntries,
  forClan,
  getOwnClan,
  type Attempt,
} from '~/clans/operations/ownClan'
import type {ClanWithDetails} from '~/clans/records/clan'
import type {BlacklistEntry} from '~/clans/records/log'
import {MemberDetailsSettings} from '~/clans/records/memberDetails'
import {blacklistSet, clanLogSet, mayInClan} from '~/clans/state/clan'
import {memberDetailsSettingsSet, KEY_MEMBER_DETAILS_SETTINGS} from '~/clans/state/memberDetails'
import {storedMemberDetails} from '~/clans/storage'

/**
 * Failures end in an alert from attempt, and the result is a boolean. The id carries the
 * arguments, so accepting two players makes two distinct changes, such as "own clan: accept p1"
 * and "own clan: accept p2".
 */
const change = (id: string, request: () => Promise<ClanWithDetails>, onDone?: () => unknown) =>
  attempt(changeOwnClan(id, request, onDone))

/**
 * Called by attempt after changeOwnClan has dealt with the 403, so mayInClan judges the reloaded
 * rank. A player who may still invite was refused because of the blacklist; one who no longer may
 * gets undefined here.
 */
function explainInvitation({code}: ServerError, state: RootState) {
  if (code === 406) return {title: strings.common_invite, msg: strings.no_clan_invitations_error}
  // A lost rank is a 403 too; the own clan has been loaded again by now.
  if (code === 403 && mayInClan('invite')(state))
    return {title: strings.common_blacklist, msg: strings.clan_blacklisted_player}
  // attempt then shows its usual alert, with the server's own words for a refusal.
  return undefined
}
export const invitePlayerToJoinClan = (playerId: string, message: string, onDone?: () => unknown) =>
  attempt(
    changeOwnClan(`invite ${playerId}`, () => clanApi.invitePlayerToJoinClan({playerId, message}), onDone),
    explainInvitation,
  )

export const acceptClanJoinRequest = (playerId: string) =>
  change(`accept ${playerId}`, () => clanApi.acceptClanJoinRequest({playerId}))
/** Also declines a request to join and withdraws an invitation. */
export const removeClanMember = (playerId: string, reason = '', onDone?: () => unknown) =>
  change(`remove ${playerId}`, () => clanApi.removeClanMember({playerId, reason}), onDone)
export const changeLeader = (playerId: string) =>
  change(`make leader ${playerId}`, () => clanApi.changeLeader({playerId}))
/**
 * The wanted value belongs in the id: "co-leader p1 true" and "co-leader p1 false" are opposite
 * changes and must not be taken for the same one.
 */
export const changeCoLeader = (coLeaderId: string, coLeader: boolean) =>
  change(`co-leader ${coLeaderId} ${coLeader}`, () => clanApi.changeCoLeader({coLeaderId, coLeader}))
export const resignAsCoLeader = () => behindSpinner(change('resign', clanApi.resignAsCoLeader))

/** A leader's choice for one member. */
export const changeParticipateInQuests = (playerId: string, participateInClanQuests: boolean) =>
  change(`quests ${playerId} ${participateInClanQuests}`, () =>
    clanApi.changeParticipateInQuests({playerId, participateInClanQuests}),
  )
/** The player's own choice. */
export const participateInClanQuestsChanged = (participate: boolean) =>
  change(`own quests ${participate}`, () => clanApi.participateInClanQuestsChanged({participate}))
export const leaderSetParticipateInClanQuestsForAll = (participate: boolean) =>
  change(`all quests ${participate}`, () => clanApi.leaderChangeQuestParticipationForAll({participate}))

export const editFlairForPlayer = (playerId: string, flair: string, onDone?: () => unknown) =>
  change(`flair ${playerId} ${flair}`, () => clanApi.setFlairForPlayer({playerId, flair}), onDone)

/**
 * Shared by loads and changes, because both are answered with the complete blacklist.
 */
const blacklists = inOrder()
/**
 * Unlike storeIcons in edit.ts, this takes a request that is already under way. A plain load
 * passes no onOvertaken: when something newer has been stored, there is nothing left to fetch.
 */
const storeBlacklist =
  (request: Promise<readonly BlacklistEntry[]>, onOvertaken?: Operation<unknown>): Operation<Promise<unknown>> =>
  dispatch =>
    dispatch(forClan(request, blacklist => dispatch(blacklistSet({blacklist})), blacklists, onOvertaken))
export const getClanBlacklist = (): Attempt => dispatch =>
  succeeds(() => dispatch(storeBlacklist(clanApi.getClanBlacklist())))

/** Each says whether a player is to be on it from now on, so the last one must arrive last. */
const blacklistChanges = inTurn()
const changeBlacklist = (request: () => Promise<readonly BlacklistEntry[]>) =>
  attempt(async dispatch => {
    // Not awaited here: storeBlacklist needs the pending promise, so that the change takes its
    // place among the loads, and the current clan is noted, before the answer comes.
    const sending = dispatch(sendWhileAwaited(request, {inTurn: blacklistChanges, reload: getClanBlacklist()}))
    // A load sent after the change may be answered before it and still lack the new entry. The
    // change's own answer then counts as overtaken, and the list is loaded again.
    await dispatch(storeBlacklist(sending, getClanBlacklist()))
    // Blacklist changes do not pass through changeOwnClan, which drops the log itself, so it has
    // to be done here. A failure above skips it.
    dispatch(clearClanLogEntries())
  })
/** Also ends the player's invitation or request. */
export const addToClanBlacklist =
  (playerId: string): Attempt =>
  async dispatch => {
    const isAdded = await dispatch(changeBlacklist(() => clanApi.addToClanBlacklist({playerId})))
    // The blacklist answer holds no members or invitations, so the own clan is loaded as well. Its
    // result is ignored: a failed reload does not turn the successful addition into a failure.
    if (isAdded) await dispatch(getOwnClan())
    return isAdded
  }
export const removeFromClanBlacklist = (playerId: string) =>
  changeBlacklist(() => clanApi.removeFromClanBlacklist({playerId}))

/**
 * No order is passed, so forClan stores the answers as they come, though still not after a change
 * of clan.
 */
export const getClanLog = (): Attempt => dispatch =>
  succeeds(() => dispatch(forClan(clanApi.getClanLog(), logs => dispatch(clanLogSet({logs})))))

/** A choice that is made while the device is being read wins. */
export const initMemberDetailSettings = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const before = KEY_MEMBER_DETAILS_SETTINGS(getState())
  const settings = (await storedMemberDetails.get()) ?? MemberDetailsSettings.createDefault()
  // Compared by identity: if updateMemberDetailSettings has stored another object during the read,
  // the state no longer equals `before` and the settings from the device are dropped.
  if (before === KEY_MEMBER_DETAILS_SETTINGS(getState())) dispatch(memberDetailsSettingsSet({settings}))
}
export const updateMemberDetailSettings =
  (settings: MemberDetailsSettings): Operation =>
  dispatch => {
    // The state is set first and the write is not awaited, so the table changes at once.
    dispatch(memberDetailsSettingsSet({settings}))
    void storedMemberDetails.set(settings)
  }
