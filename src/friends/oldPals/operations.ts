/*
 * Brings the event and its invitations from the server into the store, and sends the player's
 * invitations and answers. The reads set the store only once an answer has come. The changes go
 * through carryOut, which gets the request, a way to reload and a test of whether the change has
 * happened.
 */
import {inOrder, succeeds} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import type {Operation} from '~/base/store'
import {oldPalsApi} from '~/friends/oldPals/api'
import {
  KEY_PENDING_INVITATIONS,
  oldPalsNewHowlsEventInfo,
  pendingInvitationsSet,
  oldPalsNewHowlsEventInfoSet,
} from '~/friends/oldPals/state'
import {featureHooks} from '~/game/operations/featureHooks'

type Attempt = Operation<Promise<boolean>>

/** A failure keeps the event that is known. */
export const getOldPalsNewHowlsGlobalEventInfo = (): Attempt => dispatch =>
  succeeds(async () => {
    // The request is awaited before dispatch is called, so a failed one sets nothing.
    dispatch(oldPalsNewHowlsEventInfoSet({eventInfo: await oldPalsApi.getOldPalsNewHowlsGlobalEventInfo()}))
  })

/**
 * One for the whole module, because the timer, the dialog and an answer may be asking for the list
 * at the same time.
 */
const lists = inOrder()
export const getPendingOldPalsNewHowlsInvitations = (): Attempt => dispatch =>
  succeeds(() =>
    lists(oldPalsApi.getPendingOldPalsNewHowlsInvitations(), invitations =>
      dispatch(pendingInvitationsSet({invitations})),
    ),
  )

export const loadEventAndInvitations = (): Operation<Promise<void>> => async (dispatch, getState) => {
  await dispatch(getOldPalsNewHowlsGlobalEventInfo())
  // The store is read after the wait, so it holds the event just loaded, or the earlier one if
  // loading failed.
  if (oldPalsNewHowlsEventInfo(getState())) await dispatch(getPendingOldPalsNewHowlsInvitations())
}

export const sendOldPalsNewHowlsInvitation =
  (friendId: string, onDone: () => unknown): Attempt =>
  dispatch => {
    const change = carryOut({
      id: `invite old pal ${friendId}`,
      request: () => oldPalsApi.sendOldPalsNewHowlsInvitation({friendId}),
      reload: () => oldPalsApi.getOldPalsNewHowlsFriendState({friendId}),
      // The friend state is not kept in the store, so the reloaded answer is what gets tested.
      hasHappened: (_before, _now, friend) => !!friend.hasInvited,
      onDone,
    })
    return succeeds(() => dispatch(change))
  }

export const answerOldPalsNewHowlsInvitation =
  (invitationId: string, accepts: boolean, onDone?: () => unknown): Attempt =>
  dispatch =>
    succeeds(async () => {
      const request = accepts ? oldPalsApi.acceptOldPalsNewHowlsInvitation : oldPalsApi.declineOldPalsNewHowlsInvitation
      const reload = getPendingOldPalsNewHowlsInvitations()
      await dispatch(
        carryOut({
          id: `answer old pal ${invitationId} ${accepts}`,
          request: () => request({invitationId}),
          reload,
          // Accepting and declining both take the invitation off the pending list, so its absence
          // is the sign for either.
          hasHappened: (_, now) => !KEY_PENDING_INVITATIONS(now).some(({id}) => id === invitationId),
          onDone() {
            onDone?.()
            // Taking part brings challenges.
            if (accepts) void dispatch(featureHooks().refreshChallenges(true))
            // Unlike the refresh of the challenges, this reload is returned to carryOut.
            return dispatch(reload)
          },
        }),
      )
    })
