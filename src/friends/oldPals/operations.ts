import {forAccount, inOrder, succeeds} from '~/base/answers'
import type {Operation} from '~/base/store'
import {ApiClient} from '~/friends/oldPals/api'
import {oldPalsNewHowlsEventInfo, pendingInvitationsSet, oldPalsNewHowlsEventInfoSet} from '~/friends/oldPals/state'
import {featureHooks} from '~/game/operations/featureHooks'

type Attempt = Operation<Promise<boolean>>

/** A failure keeps the event that is known. */
export const getOldPalsNewHowlsGlobalEventInfo = (): Attempt => dispatch =>
  succeeds(async () => {
    dispatch(oldPalsNewHowlsEventInfoSet({eventInfo: await forAccount(ApiClient.getOldPalsNewHowlsGlobalEventInfo())}))
  })

const lists = inOrder()
export const getPendingOldPalsNewHowlsInvitations = (): Attempt => dispatch =>
  succeeds(() =>
    lists(ApiClient.getPendingOldPalsNewHowlsInvitations(), invitations =>
      dispatch(pendingInvitationsSet({invitations})),
    ),
  )

export const loadEventAndInvitations = (): Operation<Promise<void>> => async (dispatch, getState) => {
  await dispatch(getOldPalsNewHowlsGlobalEventInfo())
  if (oldPalsNewHowlsEventInfo(getState())) await dispatch(getPendingOldPalsNewHowlsInvitations())
}

export const sendOldPalsNewHowlsInvitation =
  (friendId: string): Attempt =>
  () =>
    succeeds(() => ApiClient.sendOldPalsNewHowlsInvitation({friendId}))

export const answerOldPalsNewHowlsInvitation =
  (invitationId: string, accepts: boolean): Attempt =>
  dispatch =>
    succeeds(async () => {
      const request = accepts ? ApiClient.acceptOldPalsNewHowlsInvitation : ApiClient.declineOldPalsNewHowlsInvitation
      await forAccount(request({invitationId}))
      // Taking part brings challenges.
      if (accepts) void dispatch(featureHooks().refreshChallenges(true))
      await dispatch(getPendingOldPalsNewHowlsInvitations())
    })
