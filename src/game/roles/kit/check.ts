/** Roles that look at one player each night and learn something: the seer, the aura seer, the sorcerer, the wolf seer. */
import {sameItems, set, update, type Operation, type Query, type RootState} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {currentGame} from '~/game/connection/currentGame'
import {decide} from '~/game/operations/decide'
import {ask} from '~/game/roles/kit/ask'
import {playEffect} from '~/game/roles/kit/events'
import {otherLivingPlayer, type PlayerTest} from '~/game/roles/kit/targets'
import {NO_IDS} from '~/game/state/lists'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {playerIfRoleKnown} from '~/game/state/queries/people'
import {isDay} from '~/game/state/queries/status'
import {KEY_GAME_RESULT} from '~/game/state/results'
import {game} from '~/game/state/slice'
import {KEY_IS_TUTORIAL} from '~/game/state/status'
import type {Sound} from '~assets/out/sounds'

interface Names {
  /** The prefix of the keys: 'seer'. */
  readonly role: string
  /** The suffix of the answer's key and action. */
  readonly answer?: string
  /**
   * The suffix of the key for the list of players already checked; 'checked-target-ids' by
   * default.
   */
  readonly checked?: string
  /**
   * The full name of the snapshot action, not a suffix. It replaces the default made from the
   * role.
   */
  readonly setState?: string
}
interface Rules {
  readonly send: (playerId: string) => boolean
  readonly sound: Sound
  readonly targets?: PlayerTest
}
interface CheckState<Answer> {
  readonly playerId?: string | undefined
  readonly answer?: Answer | undefined
  readonly checkedTargetIds?: readonly string[] | undefined
}

/**
 * The pause between showing the selection and sending the command, outside the tutorial.
 */
export const CHECK_DELAY_MS = 300

/** For a player who is known already; otherwise nothing. */
export function wastedCheckQuestion(state: RootState, playerId: string, checkedIds: readonly string[]) {
  // A known role takes precedence over an earlier check, so when both apply the message names the
  // role and the player instead of the general text.
  const player = playerIfRoleKnown(playerId)(state)
  if (!player && !checkedIds.includes(playerId)) return undefined
  const msg = player
    ? strings.formatString(strings.seers_role_known_hint, player.role!.name, player.getUsernameWithGridIndex())
    : strings.seers_checked_before_hint
  return {title: strings.common_info, msg}
}

export function nightCheck<Answer extends string = string>(
  {role, answer = 'role-id', checked = 'checked-target-ids', setState}: Names,
  {send, sound, targets = otherLivingPlayer}: Rules,
) {
  // Turns the key prefix into an action prefix: 'test-watcher' gives 'TEST_WATCHER', and so
  // 'TEST_WATCHER_SET_TARGET_ID'.
  const type = role.toUpperCase().replaceAll('-', '_')
  const KEY_TARGET_ID = game.key<string>(`${role}-target-id`)
  const KEY_ANSWER = game.key<Answer>(`${role}-target-${answer}`)
  const KEY_CHECKED_TARGET_IDS = game.key(`${role}-${checked}`, NO_IDS, sameItems)

  // The old answer is cleared together with the change of target, or it would be shown as the
  // result for the new player. The id is appended without a test for duplicates, which does no
  // harm to the lookups with `includes`.
  const targetSelected = game.on<{playerId: string}>(`${type}_SET_TARGET_ID`, (state, {playerId}) =>
    update(set(set(state, KEY_TARGET_ID, playerId), KEY_ANSWER, undefined), KEY_CHECKED_TARGET_IDS, ids => [
      ...ids,
      playerId,
    ]),
  )
  const answered = game.sets(`${type}_SET_TARGET_${answer.toUpperCase().replaceAll('-', '_')}`, {answer: KEY_ANSWER})
  // Clearing the target is what makes players selectable again. The list of checked players is
  // kept, because the warning about a repeated check needs it on later nights.
  const newDayStarted = game.on(`${type}_NEW_DAY_STARTED`, state =>
    set(set(state, KEY_TARGET_ID, undefined), KEY_ANSWER, undefined),
  )
  const stateReceived = game.sets(setState ?? `${type}_SET_STATE`, {
    playerId: KEY_TARGET_ID,
    answer: KEY_ANSWER,
    checkedTargetIds: KEY_CHECKED_TARGET_IDS,
  })

  // A stored target closes the ability for everybody, which limits the role to one check until the
  // target is cleared.
  const playerIsSelectable =
    (playerId: string): Query<boolean> =>
    state =>
      KEY_TARGET_ID(state) === undefined && canPerformNightAction(state) && targets(playerId)(state)
  /** The command is delayed so that the selection is seen before the result; longer in the tutorial. */
  const look =
    (playerId: string): Operation =>
    (dispatch, getState) => {
      // Has to be read before `show` stores the target, so that `decide` is given the state as it
      // was without the selection.
      const before = getState()
      const show = () => dispatch(targetSelected({playerId}))
      show()
      const check = () => dispatch(decide({subject: KEY_TARGET_ID, send: () => send(playerId), show}, before))
      // The state from before the tap also decides on the pause: 1300 ms in the tutorial, 300 ms
      // otherwise. During this time the stored target already makes `playerIsSelectable` false, so
      // a second tap cannot start another check.
      currentGame().after(KEY_IS_TUTORIAL(before) ? 1300 : CHECK_DELAY_MS, check)
    }
  return {
    KEY_TARGET_ID,
    KEY_ANSWER,
    KEY_CHECKED_TARGET_IDS,
    targetSelected,
    newDayStarted,
    setState: (snapshot: CheckState<Answer>) => stateReceived(snapshot),
    /** The server's answer, with its sound. */
    answered: (result: Answer) => [answered({answer: result}), playEffect(sound)] as const,
    playerIsSelectable,
    /** Hidden by day and once the game is over. */
    result: (state => (KEY_GAME_RESULT(state) || isDay(state) ? undefined : KEY_ANSWER(state))) satisfies Query<
      Answer | undefined
    >,
    playerWasCheckedBefore:
      (playerId: string): Query<boolean> =>
      state =>
        KEY_CHECKED_TARGET_IDS(state).includes(playerId),
    /** Asks first when the night would be wasted on somebody who is known already. */
    check:
      (playerId: string): Operation =>
      (dispatch, getState) => {
        const state = getState()
        const can = playerIsSelectable(playerId)
        const act = look(playerId)
        if (!can(state)) return
        const question = wastedCheckQuestion(state, playerId, KEY_CHECKED_TARGET_IDS(state))
        // The question is given `can` as well as `act`, because the phase or the player may have
        // changed by the time it is answered. The tutorial skips the question and looks at once.
        dispatch(question && !KEY_IS_TUTORIAL(state) ? ask({...question, can, act}) : act)
      },
  }
}
