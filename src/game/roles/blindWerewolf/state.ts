/** Learns the kind of role of two players outside the pack each night, until resigning. */
import {sameItems, set, type Query} from '~/base/store'
import {currentGame} from '~/game/connection/currentGame'
import {seatAbility, type SeatAbility} from '~/game/roles/kit/ability'
import {CHECK_DELAY_MS, wastedCheckQuestion} from '~/game/roles/kit/check'
import {playEffect} from '~/game/roles/kit/events'
import {allOf} from '~/game/roles/kit/gates'
import {openRequests} from '~/game/roles/kit/requests'
import type {RoleState} from '~/game/roles/kit/role'
import {except, listedIn, matchingAll, nonWerewolf} from '~/game/roles/kit/targets'
import {resigning} from '~/game/roles/wolfSeer/resigning'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {playerIsAlive} from '~/game/state/queries/people'
import {isDay} from '~/game/state/queries/status'
import {KEY_GAME_RESULT} from '~/game/state/results'
import {game} from '~/game/state/slice'
import {Roles} from '~/roles/records/roles'
import {SOUNDS} from '~assets/out/sounds'

const VIEWS_PER_NIGHT = 2

const KEY_TARGET_IDS = game.key('blind-werewolf-target-id', NO_IDS, sameItems)
/** By the position of the player in `KEY_TARGET_IDS`: the id of the random role that stands for the kind. */
const KEY_TARGET_ROLE_IDS = game.key('blind-werewolf-target-role-id', NO_IDS, sameItems)
const KEY_RESIGNED = game.key('blind-werewolf-resigned', false)
/**
 * Not cleared by newPhaseStarted, so sniff can still ask about a player who was viewed on an
 * earlier night.
 */
const KEY_CHECKED_TARGET_IDS = game.key('blind-werewolf-checked-target-ids', NO_IDS, sameItems)

const setResigned = game.sets('BLIND_WEREWOLF_RESIGN', {resigned: KEY_RESIGNED})
const setState = game.sets('BLIND_WEREWOLF_SET_STATE', {
  resigned: KEY_RESIGNED,
  viewedPlayerIds: KEY_TARGET_IDS,
  results: KEY_TARGET_ROLE_IDS,
  allViewedPlayers: KEY_CHECKED_TARGET_IDS,
})
const {requested, isRequested, isAwaited, openCount} = openRequests('blind-werewolf', setState)
/**
 * Clears both lists in one step, because their positions belong together and kindOf would
 * otherwise pair a player with the wrong role or none. It also gives back the views, which are
 * counted by the length of KEY_TARGET_IDS.
 */
export const newPhaseStarted = game.on('BLIND_WEREWOLF_NEW_DAY_STARTED', state =>
  set(set(state, KEY_TARGET_IDS, NO_IDS), KEY_TARGET_ROLE_IDS, NO_IDS),
)

export const {stillSees, resign} = resigning({
  role: Roles.BLIND_WEREWOLF,
  resigned: KEY_RESIGNED,
  setResigned,
  send: () => send('blind-werewolf-resign'),
})

export const hasViewLeft: Query<boolean> = state => KEY_TARGET_IDS(state).length < VIEWS_PER_NIGHT

/**
 * Open requests count as spent. With one player viewed and one request open, 1 + 1 < 2 is false
 * and no third view is asked for, while hasViewLeft still gives 1 < 2.
 */
const hasUnusedView: Query<boolean> = state => KEY_TARGET_IDS(state).length + openCount(state) < VIEWS_PER_NIGHT

export const sniff: SeatAbility = {
  ...seatAbility({
    when: allOf(canPerformNightAction, stillSees, hasUnusedView),
    targets: matchingAll(nonWerewolf, except(listedIn(KEY_TARGET_IDS)), except(isRequested)),
    question: ({playerId}, state) => wastedCheckQuestion(state, playerId, KEY_CHECKED_TARGET_IDS(state)),
    // Reports success at once, though the message leaves after CHECK_DELAY_MS; the result of the
    // later send is not looked at.
    send({playerId}) {
      currentGame().after(CHECK_DELAY_MS, () => send('blind-werewolf-view', {playerId}))
      return true
    },
    // Books the view during the delay, so neither the same player nor a view beyond the limit is
    // requested meanwhile.
    onSent: (_, {playerId}) => requested({id: playerId}),
  }),
  playerIsSelected: isAwaited,
}

export const kindOf =
  (playerId: string): Query<string | undefined> =>
  state => {
    // The lists may still hold an answer in these cases, so it has to be hidden here.
    if (isDay(state) || KEY_GAME_RESULT(state) || !stillSees(state) || !playerIsAlive(playerId)(state)) return undefined
    // With players [a, b] and roles [x, y], b is at position 1 and gets y. A player who was not
    // viewed gives -1, which reads undefined from the array.
    return KEY_TARGET_ROLE_IDS(state)[KEY_TARGET_IDS(state).lastIndexOf(playerId)]
  }

export const events = {
  'blind-werewolf-state': (snapshot, state) => {
    // Compares with the state before the snapshot is stored: going from 1 result to 2 plays the
    // sound, a repeated snapshot with 2 does not. Missing results count as 0.
    const hasNewResult = (snapshot.results?.length ?? 0) > KEY_TARGET_ROLE_IDS(state).length
    return hasNewResult ? [setState(snapshot), playEffect(SOUNDS.WOLF_SEER_SELECT)] : setState(snapshot)
  },
} satisfies RoleState['events']
