import {ownPlayerId} from '~/core/state/ownPlayer'
import {forAccount, succeeds} from '~/base/answers'
import {ExpectedError} from '~/base/errors'
import type {Dispatch, Operation} from '~/base/store'
import type {SantaLetterAndGiftResponse} from '~/core/records/rewards'
import {eventApi} from '~/playerevents/api'
import {activeEventsLoaded, historyLoaded, playerEventSummary, summaryLoaded, santaSet} from '~/playerevents/state'

/** Another player's summary is requested once, the own one every time. */
export const loadPlayerEventSummary =
  (playerId?: string): Operation<Promise<boolean>> =>
  (dispatch, getState) =>
    succeeds(async () => {
      const ownId = ownPlayerId(getState()) ?? ''
      const targetId = playerId ?? ownId
      if (targetId !== ownId && playerEventSummary(targetId)(getState())) return
      const eventSummary = (await forAccount(eventApi.getEventSummary({playerId}))) ?? []
      dispatch(summaryLoaded({playerId: targetId, eventSummary}))
    })

export const loadPlayerEventHistory =
  (eventId: string): Operation<Promise<boolean>> =>
  dispatch =>
    succeeds(async () => {
      const eventWithProgress = await forAccount(eventApi.getEventHistory({eventId}))
      if (!eventWithProgress?.event) throw new ExpectedError('The server has no such event')
      dispatch(historyLoaded({eventId, eventWithProgress}))
    })

export const loadActiveEventsWithRoleIcons = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => {
    dispatch(activeEventsLoaded({activeEvents: (await forAccount(eventApi.getActiveEventsWithRoleIcons())) ?? []}))
  })

const storeSantaAnswer = (dispatch: Dispatch, answer: Promise<SantaLetterAndGiftResponse>) =>
  succeeds(async () => {
    dispatch(santaSet({santa: await forAccount(answer)}))
  })
export const getSantaInfo = (): Operation<Promise<boolean>> => dispatch =>
  storeSantaAnswer(dispatch, eventApi.getSantaInfo())
export const claimSantaGift = (): Operation<Promise<boolean>> => dispatch =>
  storeSantaAnswer(dispatch, eventApi.claimSantaGift())
