/** Finding out where the player belongs, joining and leaving. */
import {inOrder, succeeds, forAccount} from '~/base/answers'
import type {ServerError} from '~/base/http/requests'
import {behindSpinner, hideAllModals, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_HOME} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {clanApi} from '~/clans/api'
import {MODAL_INVITE_OR_JOIN_CLAN} from '~/clans/dialogIds'
import {getClanAnnouncements, restoreLastViewedAnnouncementTime} from '~/clans/operations/announcements'
import {attempt, forClan, getOwnClan, storeOwnClan, type Attempt} from '~/clans/operations/ownClan'
import {getActiveQuest, getAvailableQuests} from '~/clans/operations/quests'
import type {ClanWithDetails} from '~/clans/records/clan'
import {openRequestsSet, ownClanId, isInClan} from '~/clans/state/clan'
import {clanForDetailsSet} from '~/clans/state/search'
import {checkAndRequestNotificationPermission} from '~/core/operations/notificationPermission'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {muteClanQuests} from '~/settings/operations'

const openRequests = inOrder()

export const getOpenRequests = (): Attempt => dispatch =>
  succeeds(() =>
    openRequests(clanApi.getOpenRequests(), clans => {
      if (clans) dispatch(openRequestsSet({clans}))
      if (clans?.length) void dispatch(checkAndRequestNotificationPermission())
    }),
  )

/** What home shows of a clan besides the clan itself. */
export const loadClanNews = (): Operation<Promise<void>> => async dispatch => {
  await dispatch(restoreLastViewedAnnouncementTime())
  await Promise.all([dispatch(getAvailableQuests()), dispatch(getActiveQuest()), dispatch(getClanAnnouncements(true))])
}

export const getOwnClanOrOpenRequests = (): Attempt => async (dispatch, getState) => {
  if (!(await dispatch(getOwnClan()))) return false
  if (isInClan(getState())) await dispatch(loadClanNews())
  else await dispatch(getOpenRequests())
  return true
}

const explainBlacklist = ({code}: ServerError) =>
  code === 403 ? {title: strings.common_blacklist, msg: strings.clan_blacklisted_you} : undefined

/** Whatever came of it, the open requests may have changed. */
const joining =
  (change: Operation<Promise<unknown>>): Attempt =>
  async (dispatch, getState) => {
    const worked = await dispatch(attempt(change, explainBlacklist))
    if (worked && isInClan(getState())) void dispatch(loadClanNews())
    await dispatch(getOpenRequests())
    return worked
  }

export const acceptClanInvitation = (clanId: string) =>
  joining(dispatch => dispatch(storeOwnClan(clanApi.acceptClanInvitation({clanId}), {isChange: true})))

/** The server decides whether this makes a member or a request: the clan's rule may have changed since it was loaded. */
export const requestToJoinClan = (clanId: string, message: string) =>
  joining(async (dispatch, getState) => {
    const clan = await forAccount(clanApi.joinClan({clanId, message}))
    dispatch(clanForDetailsSet({clan}))
    if (clan.rankOf(ownPlayerId(getState())) !== 'visitor') await dispatch(storeOwnClan(Promise.resolve(clan)))
  })

export const joinPublicClan = (clanId: string) => requestToJoinClan(clanId, '')

/** Joins an open or an inviting clan; for one that takes requests, asks for the message first. Resolves to whether the player has joined. */
export const joinOrAsk =
  (clanWithDetails: ClanWithDetails): Attempt =>
  async (dispatch, getState) => {
    const {id = ''} = clanWithDetails.clan
    const playerId = ownPlayerId(getState()) ?? ''
    if (clanWithDetails.hasInvited(playerId)) await dispatch(acceptClanInvitation(id))
    else if (clanWithDetails.needsRequestFrom(playerId)) {
      dispatch(showModal(MODAL_INVITE_OR_JOIN_CLAN, {playerId, clanWithDetails, requestToJoin: true}))
    } else await dispatch(joinPublicClan(id))
    return ownClanId(getState()) === id
  }

/** Also withdraws an own request to join. */
export const declineInvitation =
  (clanId: string): Attempt =>
  async dispatch => {
    const hasDeclined = await dispatch(attempt(() => forAccount(clanApi.declineInvitationOrLeave({clanId}))))
    await dispatch(getOpenRequests())
    return hasDeclined
  }

/** Home first, so that no clan screen is rendered without its clan. */
const endMembership = (request: () => Promise<unknown>) =>
  attempt(async dispatch => {
    await dispatch(forClan(request(), () => NavigationService.reset(SCREEN_HOME)))
    dispatch(hideAllModals())
    await dispatch(storeOwnClan(Promise.resolve(undefined), {isLeaving: true}))
    await dispatch(muteClanQuests())
  })

export const leaveClan = (clanId: string) =>
  behindSpinner(endMembership(() => clanApi.declineInvitationOrLeave({clanId})))

export const deleteClan = () => behindSpinner(endMembership(clanApi.deleteClan))
