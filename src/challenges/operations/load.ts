/*
 * Loads the player's challenges and puts each answer in the store. A load first asks whether the
 * stored progress is recent enough, then sends the request through one shared queue, and the store
 * step decides whether the inventory must be loaded too. Shuffling in claim.ts uses the same queue
 * for its own request.
 */
import {inOrder, succeeds} from '~/base/answers'
import {isFresh} from '~/base/loads'
import type {Operation} from '~/base/store'
import {challengeApi} from '~/challenges/api'
import type {Challenges} from '~/challenges/records'
import {challengesLoaded, KEY_CHALLENGES, KEY_CHALLENGES_LAST_LOADED} from '~/challenges/state'
import {loadInventory} from '~/inventory/operations/inventory'
import {forgetFinishedGame} from '~/play/operations/lastGame'

const FRESH_MS = 10_000
/**
 * One instance for the module: separate ones could not order a shuffle's answer against a load's.
 */
const storeInOrder = inOrder()

/** The server may equip the talismans of a daily challenge that is new, by a shuffle or by the day's change. */
const store =
  (progressResponse: Challenges): Operation =>
  (dispatch, getState) => {
    // Must be read before the dispatch below replaces the stored challenges, or no id would ever
    // look new.
    const knownIds = KEY_CHALLENGES(getState())?.dailyChallengeProgresses.map(({id}) => id)
    dispatch(challengesLoaded({progressResponse, loadedAt: Date.now()}))
    // On the first load knownIds is undefined, so the inventory is left alone.
    if (
      knownIds &&
      progressResponse.dailyChallengeProgresses.some(({id, talismanIds}) => talismanIds && !knownIds.includes(id))
    )
      void dispatch(loadInventory())
  }

export const storeChallenges =
  (request: Promise<Challenges>, onOvertaken?: () => unknown): Operation<Promise<Challenges>> =>
  dispatch =>
    storeInOrder(request, challenges => dispatch(store(challenges)), onOvertaken)

export const getChallengesProgress =
  (force = false): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    // Only unforced calls may skip the request; claim.ts passes true because it needs the state
    // after its change.
    if (!force && isFresh(KEY_CHALLENGES_LAST_LOADED(getState()), FRESH_MS)) return true
    if (!(await succeeds(() => dispatch(storeChallenges(challengeApi.getChallenges()))))) return false
    // A game server that hangs must hold nothing up.
    void succeeds(() => dispatch(forgetFinishedGame()))
    return true
  }
