/*
 * Loads event summaries, event histories, running events and Santa's letter into the state, and
 * claims Santa's gift. Each exported operation runs its work inside `succeeds` and promises a
 * boolean. Loading the letter and claiming the gift share one order, and both fall back on
 * getSantaInfo to ask the server again.
 */
import {ownPlayerId} from '~/core/state/ownPlayer'
import {inOrder, succeeds} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import {ExpectedError} from '~/base/errors'
import type {Operation} from '~/base/store'
import type {SantaLetterAndGiftResponse} from '~/core/records/rewards'
import {loadInventory} from '~/inventory/operations/inventory'
import {eventApi} from '~/playerevents/api'
import {
  activeEventsLoaded,
  canClaimSantaGift,
  historyLoaded,
  playerEventSummary,
  summaryLoaded,
  santaSet,
} from '~/playerevents/state'

/** Another player's summary is requested once, the own one every time. */
export const loadPlayerEventSummary =
  (playerId?: string): Operation<Promise<boolean>> =>
  (dispatch, getState) =>
    succeeds(async () => {
      const ownId = ownPlayerId(getState()) ?? ''
      const targetId = playerId ?? ownId
      // An empty list is truthy, so another player without events counts as loaded too.
      if (targetId !== ownId && playerEventSummary(targetId)(getState())) return
      // The argument goes out as it came, so it may be undefined for the own player, while the
      // result is stored under `targetId`. A missing answer is kept as an empty list.
      const eventSummary = (await eventApi.getEventSummary({playerId})) ?? []
      dispatch(summaryLoaded({playerId: targetId, eventSummary}))
    })

export const loadPlayerEventHistory =
  (eventId: string): Operation<Promise<boolean>> =>
  dispatch =>
    succeeds(async () => {
      const eventWithProgress = await eventApi.getEventHistory({eventId})
      // Thrown before the dispatch, so a failed lookup leaves the stored history untouched.
      if (!eventWithProgress?.event) throw new ExpectedError('The server has no such event')
      dispatch(historyLoaded({eventId, eventWithProgress}))
    })

export const loadActiveEventsWithRoleIcons = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => {
    dispatch(activeEventsLoaded({activeEvents: (await eventApi.getActiveEventsWithRoleIcons()) ?? []}))
  })

/**
 * Shared by loading and claiming: with an instance for each, a load and a claim could not be
 * ordered against one another.
 */
const letters = inOrder()
const receiveLetter =
  (answer: Promise<SantaLetterAndGiftResponse>): Operation<Promise<unknown>> =>
  dispatch =>
    letters(
      answer,
      santa => dispatch(santaSet({santa})),
      () => dispatch(getSantaInfo()),
    )
export const getSantaInfo = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(() => dispatch(receiveLetter(eventApi.getSantaInfo())))
/** `onDone` finds the gift in the inventory. */
export const claimSantaGift =
  (onDone?: (isAwaited: boolean) => unknown): Operation<Promise<boolean>> =>
  dispatch =>
    succeeds(() =>
      dispatch(
        carryOut({
          id: "Santa's gift",
          // The empty callback stores nothing here, because `onDone` below sets the letter itself.
          request: () =>
            letters(
              eventApi.claimSantaGift(),
              () => {},
              () => dispatch(getSantaInfo()),
            ),
          reload: getSantaInfo(),
          // False from canClaimSantaGift counts as claimed, and it is also false when no letter is
          // stored.
          hasHappened: (_, now) => !canClaimSantaGift(now),
          // The order matters: inventory first, then the caller's callback, which looks for the
          // gift there, and the letter last.
          async onDone(santa, isAwaited) {
            await dispatch(loadInventory())
            await onDone?.(isAwaited)
            // The letter goes only now: without it, its dialog would close before there is anything else to see.
            if (santa) dispatch(santaSet({santa}))
          },
        }),
      ),
    )
