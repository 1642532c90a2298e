/** Finding out where the player belongs, joining and leaving. */
import {inOrder, succeeds} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import type {ServerError} from '~/base/http/requests'
import {behindSpinner, hideAllModals, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_HOME} from '~/base/screenIds'
import type {Operation, Query} from '~/base/store'
import {paragraphs} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {clanApi} from '~/clans/api'
import {MODAL_INVITE_OR_JOIN_CLAN} from '~/clans/dialogIds'
import {getClanAnnouncements, restoreLastViewedAnnouncementTime} from '~/clans/operations/announcements'
import {attempt, closeClanViews, forClan, getOwnClan, storeOwnClan, type Attempt} from '~/clans/operations/ownClan'
import {getActiveQuest, getAvailableQuests} from '~/clans/operations/quests'
import {ClanWithDetails} from '~/clans/records/clan'
import {KEY_OPEN_CLAN_REQUESTS, KEY_OWN_CLAN, openRequestsSet, ownClanId, isInClan} from '~/clans/state/clan'
import {clanForDetailsSet, detailsClanId, KEY_CLAN_FOR_DETAILS} from '~/clans/state/search'
import {checkAndRequestNotificationPermission} from '~/core/operations/notificationPermission'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {device} from '~/platform/current'
import {muteClanQuests} from '~/settings/operations'

/**
 * These loads can overlap, for instance after joining one clan and declining another, so their
 * answers need an order.
 */
const openRequests = inOrder()

/**
 * Does not use forClan: open requests belong to the player, not to a clan, and stay valid when the
 * clan changes.
 */
export const getOpenRequests = (): Attempt => dispatch =>
  succeeds(() =>
    openRequests(clanApi.getOpenRequests(), clans => {
      if (clans) dispatch(openRequestsSet({clans}))
      // An empty list is stored but asks for no permission; one open request is enough to ask. Not
      // awaited, so the prompt does not hold up the load.
      if (clans?.length) void dispatch(checkAndRequestNotificationPermission())
    }),
  )

/** What home shows of a clan besides the clan itself. */
export const loadClanNews = (): Operation<Promise<void>> => async dispatch => {
  // Awaited by itself, so that restoring the time has finished before the announcements are
  // requested.
  await dispatch(restoreLastViewedAnnouncementTime())
  await Promise.all([dispatch(getAvailableQuests()), dispatch(getActiveQuest()), dispatch(getClanAnnouncements(true))])
}

export const getOwnClanOrOpenRequests = (): Attempt => async (dispatch, getState) => {
  // Without a fresh answer isInClan would judge by old state and might pick the wrong branch, so a
  // failure ends it here.
  if (!(await dispatch(getOwnClan()))) return false
  if (isInClan(getState())) await dispatch(loadClanNews())
  else await dispatch(getOpenRequests())
  // Speaks for the own clan alone: a failed load of the open requests still gives true.
  return true
}

const knownName =
  (clanId: string): Query<string | undefined> =>
  state => {
    // The clan on the details screen comes first, then the open requests, which may not be loaded
    // yet. If neither holds the id, the name is undefined.
    const known = [KEY_CLAN_FOR_DETAILS(state), ...(KEY_OPEN_CLAN_REQUESTS(state) ?? [])]
    return known.find(details => details?.clan.id === clanId)?.clan.name
  }

/** With the clan's name, where it is known: by now another one may be looked at. */
const explainBlacklist =
  (clanName: string | undefined) =>
  ({code}: ServerError) =>
    code === 403
      ? {title: strings.common_blacklist, msg: paragraphs(clanName, strings.clan_blacklisted_you)}
      : undefined

type Request = Operation<Promise<unknown>>

/**
 * The common course of accepting an invitation and asking to join. What `reload` resolves to is
 * handed to hasHappened, so it matters what that operation returns.
 */
const joining =
  (clanId: string, request: Request, reload: Request, onDone?: () => unknown): Attempt =>
  async (dispatch, getState) => {
    const change = carryOut({
      id: `join clan ${clanId}`,
      request,
      reload,
      // Either outcome counts: the player is a member, or the clan lists a request from them.
      // getOwnClan resolves to a boolean, so after accepting an invitation only the first test can
      // succeed.
      hasHappened: (_, now, clan) =>
        ownClanId(now) === clanId || (clan instanceof ClanWithDetails && clan.isAskedBy(ownPlayerId(now))),
      onDone() {
        onDone?.()
        const joined = KEY_OWN_CLAN(getState())
        // When the server made only a request of it, there is no own clan to announce or to load
        // news for.
        if (joined) {
          device.announce?.(strings.formatString(strings.clan_you_joined, joined.clan.name))
          void dispatch(loadClanNews())
        }
        return dispatch(getOpenRequests())
      },
    })
    // The name is looked up before the request goes out, as an argument of attempt.
    const worked = await dispatch(attempt(change, explainBlacklist(knownName(clanId)(getState()))))
    // After a refusal, an invitation may have gone.
    if (!worked) void dispatch(getOpenRequests())
    return worked
  }

export const acceptClanInvitation = (clanId: string, onDone?: () => unknown) => {
  const request = () => clanApi.acceptClanInvitation({clanId})
  // With isChange, an answer that was overtaken by another one leads to a fresh load of the own
  // clan.
  return joining(clanId, dispatch => dispatch(storeOwnClan(request(), {isChange: true})), getOwnClan(), onDone)
}

/** The server decides whether this makes a member or a request: the clan's rule may have changed since it was loaded. */
export const requestToJoinClan = (clanId: string, message: string, onDone?: () => unknown) => {
  const store =
    (request: () => Promise<ClanWithDetails>): Request =>
    async (dispatch, getState) => {
      const clan = await request()
      // The player may look at another one by now.
      if (detailsClanId(getState()) === clanId) dispatch(clanForDetailsSet({clan}))
      // A clan that merely received a request still ranks the player as a visitor. Storing it
      // would make it the own clan of somebody who is not a member.
      if (clan.rankOf(ownPlayerId(getState())) !== 'visitor') await dispatch(storeOwnClan(Promise.resolve(clan)))
      // joining needs the clan itself after a reload, to see whether it has been asked.
      return clan
    }
  // The reload fetches this clan, not the own one, because a pending request can be seen only
  // there.
  return joining(
    clanId,
    store(() => clanApi.joinClan({clanId, message})),
    store(() => clanApi.getClanById({clanId})),
    onDone,
  )
}

/**
 * Nothing here checks that the clan is open: if it takes requests by now, this becomes a request
 * with an empty message.
 */
export const joinPublicClan = (clanId: string, onDone?: () => unknown) => requestToJoinClan(clanId, '', onDone)

/** Joins an open or an inviting clan; for one that takes requests, asks for the message first. */
export const joinOrAsk =
  (clanWithDetails: ClanWithDetails, onJoined?: () => unknown): Operation<unknown> =>
  (dispatch, getState) => {
    const {id = ''} = clanWithDetails.clan
    const playerId = ownPlayerId(getState()) ?? ''
    // By now the clan may take requests only.
    const onDone = () => ownClanId(getState()) === id && onJoined?.()
    // The invitation is tested first, so an invited player accepts it even where others would have
    // to ask.
    if (clanWithDetails.hasInvited(playerId)) return dispatch(acceptClanInvitation(id, onDone))
    if (!clanWithDetails.needsRequestFrom(playerId)) return dispatch(joinPublicClan(id, onDone))
    return dispatch(showModal(MODAL_INVITE_OR_JOIN_CLAN, {playerId, clanWithDetails, requestToJoin: true}))
  }

/** Also withdraws an own request to join. */
export const declineInvitation = (clanId: string) =>
  attempt((dispatch, getState) =>
    dispatch(
      carryOut({
        id: `decline clan ${clanId}`,
        request: () => clanApi.declineInvitationOrLeave({clanId}),
        reload: getOpenRequests(),
        hasHappened: (_, now) => !KEY_OPEN_CLAN_REQUESTS(now)?.some(({clan}) => clan.id === clanId),
        onDone() {
          // Takes the clan off the list at once, then loads the truth: with a and b open,
          // declining a leaves b until the answer arrives.
          const clans = KEY_OPEN_CLAN_REQUESTS(getState())?.filter(({clan}) => clan.id !== clanId)
          dispatch(openRequestsSet({clans}))
          return dispatch(getOpenRequests())
        },
      }),
    ),
  )

const endMembership = (request: () => Promise<unknown>) =>
  attempt(dispatch => {
    // Taken before the request, so that onDone can tell whether the player has moved on in the
    // meantime.
    const isStillHere = NavigationService.rememberPlace()
    return dispatch(
      carryOut({
        id: 'leave clan',
        // The empty store leaves the clan in the state; forClan is used here for its check of
        // membership after a 403.
        request: () => dispatch(forClan(request(), () => undefined)),
        // It is stored only below: no clan screen must be rendered without its clan.
        reload: () => clanApi.getOwnClan(),
        hasHappened: (_before, _now, clan) => !clan,
        async onDone() {
          // Only a player who stayed in place and is not playing is sent home. Otherwise just the
          // views of the clan are closed, and a game goes on.
          if (isStillHere() && !NavigationService.isPlaying()) {
            await NavigationService.reset(SCREEN_HOME)
            dispatch(hideAllModals())
          } else dispatch(closeClanViews())
          // isLeaving keeps storeOwnClan from telling the player that they are no longer a member.
          // Going through it also gives this a place in the order, so an older answer cannot bring
          // the clan back.
          await dispatch(storeOwnClan(Promise.resolve(undefined), {isLeaving: true}))
          await dispatch(muteClanQuests())
        },
      }),
    )
  })

export const leaveClan = (clanId: string) =>
  behindSpinner(endMembership(() => clanApi.declineInvitationOrLeave({clanId})))

export const deleteClan = () => behindSpinner(endMembership(clanApi.deleteClan))
