/** Observes a group, and after a suspicious result two of its players closely. All state comes from the server. */
import {not, sameItems, type Query} from '~/base/store'
import {seatAbility, type SeatAbility} from '~/game/roles/kit/ability'
import {allOf} from '~/game/roles/kit/gates'
import {openRequests} from '~/game/roles/kit/requests'
import type {RoleState} from '~/game/roles/kit/role'
import {except, listedIn, livingPlayer, matchingAll, type PlayerTest} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {isDay, isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'

const CLOSE_LOOKS = 2

/**
 * The group is the wide selection, and the close ids are picked from within it. Both lists come
 * from the server; the abilities below only record open requests.
 */
const KEY_SUPERFICIAL_IDS = game.key('spy-superficial-ids', NO_IDS, sameItems)
export const KEY_SUPERFICIAL_RESULT = game.key('spy-superficial-result', false)
const KEY_CLOSE_IDS = game.key('spy-close-ids', NO_IDS, sameItems)
/** By the position of the player in `KEY_CLOSE_IDS`: true for a member of the village. */
const KEY_CLOSE_RESULTS = game.key<readonly boolean[]>('spy-close-results', [], sameItems)
export const KEY_CLOSE_OBSERVATION_ACTIVE = game.key('spy-close-observation-active', false)
export const KEY_SUPERFICIAL_SELECTION_NUMBER = game.key('spy-superficial-selection-number', 0)

const setState = game.sets('SPY_SET_STATE', {
  selectionSuperficial: KEY_SUPERFICIAL_IDS,
  resultSuperficial: KEY_SUPERFICIAL_RESULT,
  selectionClose: KEY_CLOSE_IDS,
  resultClose: KEY_CLOSE_RESULTS,
  closeObservationActive: KEY_CLOSE_OBSERVATION_ACTIVE,
  superficialSelectionNumber: KEY_SUPERFICIAL_SELECTION_NUMBER,
})
/**
 * Both abilities share this one set of open requests. They require opposite values of
 * `KEY_CLOSE_OBSERVATION_ACTIVE`, so only one of them can be used at a time.
 */
const {requested, isRequested, isAwaited, openCount} = openRequests('spy', setState)

/**
 * Nobody counts as observed once the own player is dead, which also ends the group result by day.
 */
const isObserved: PlayerTest = playerId => state => selfIsAlive(state) && KEY_SUPERFICIAL_IDS(state).includes(playerId)
/**
 * Dead members free their place. With a group size of 4 and four ids of which one is dead, 4 - 3 =
 * 1 place is open.
 */
const roomInGroup: Query<number> = state =>
  KEY_SUPERFICIAL_SELECTION_NUMBER(state) - KEY_SUPERFICIAL_IDS(state).filter(id => livingPlayer(id)(state)).length
export const groupHasRoom: Query<boolean> = state => roomInGroup(state) > 0
/**
 * Unlike the group, close looks are not given back when a player dies: one id leaves 2 - 1 = 1,
 * two leave 0.
 */
const closeLooksLeft: Query<number> = state => CLOSE_LOOKS - KEY_CLOSE_IDS(state).length
export const hasCloseLookLeft: Query<boolean> = state => closeLooksLeft(state) > 0

/**
 * Open requests already take up room: with 1 place and 1 request under way, no further player can
 * be added. Observed players stay available even then, so that they can be taken out of a full
 * group. The selection shown is the server's, flipped by an open request: an unobserved player who
 * was requested looks selected, and an observed one who was requested looks deselected.
 */
export const observe: SeatAbility = {
  ...seatAbility({
    when: allOf(canPerformNightAction, not(KEY_CLOSE_OBSERVATION_ACTIVE)),
    targets: matchingAll(
      livingPlayer,
      except(isRequested),
      playerId => state => roomInGroup(state) > openCount(state) || isObserved(playerId)(state),
    ),
    // Adding and removing use the same message; which is meant follows from whether the player is
    // in the group.
    send: ({playerId}) => send('spy-observe', {playerId}),
    onSent: (_, {playerId}) => requested({id: playerId}),
  }),
  // Shown at once: the server may be slow.
  playerIsSelected: playerId =>
    allOf(
      isNight,
      not(KEY_CLOSE_OBSERVATION_ACTIVE),
      state => isObserved(playerId)(state) !== isRequested(playerId)(state),
    ),
}

/**
 * A close look cannot be taken back, because players already in `KEY_CLOSE_IDS` are excluded. With
 * one look used and one requested, 1 > 1 fails and no further request is possible.
 */
export const observeClosely: SeatAbility = {
  ...seatAbility({
    when: allOf(canPerformNightAction, KEY_CLOSE_OBSERVATION_ACTIVE, state => closeLooksLeft(state) > openCount(state)),
    targets: matchingAll(livingPlayer, isObserved, except(listedIn(KEY_CLOSE_IDS)), except(isRequested)),
    send: ({playerId}) => send('spy-observe-closely', {playerId}),
    onSent: (_, {playerId}) => requested({id: playerId}),
  }),
  playerIsSelected: playerId => allOf(KEY_CLOSE_OBSERVATION_ACTIVE, isAwaited(playerId)),
}

export const showsGroupResult: PlayerTest = playerId => allOf(isDay, isObserved(playerId))

/** `undefined` for a player who is not under close observation. */
export const spyPlayerIsVillage =
  (playerId: string): Query<boolean | undefined> =>
  state => {
    // The position links the two lists: for ids [p3, p7] and results [true, false], p7 is at
    // position 1 and is not of the village. The server must therefore send both in the same order.
    const position = KEY_CLOSE_IDS(state).indexOf(playerId)
    // `indexOf` gives -1 for a player who is not listed. Outside the night or the close phase the
    // answer is withheld even if it is known.
    if (position < 0 || !isNight(state) || !KEY_CLOSE_OBSERVATION_ACTIVE(state)) return undefined
    return !!KEY_CLOSE_RESULTS(state)[position]
  }

export const events = {'spy-state': setState} satisfies RoleState['events']
