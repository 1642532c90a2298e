/** Marks a player at night, and can shoot them from the next night on. */
import {update, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility, buttonAbility} from '~/game/roles/kit/ability'
import {asWarning, knownVillager} from '~/game/roles/kit/ask'
import {lastingPlayer} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {killablePlayer, matchingAll} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {KEY_DAY} from '~/game/state/phase'
import {canPerformAction, canPerformNightAction} from '~/game/state/queries/effects'
import {playerById} from '~/game/state/queries/people'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {game} from '~/game/state/slice'
import {SOUNDS} from '~assets/out/sounds'

/**
 * Starts at 2 and is replaced by the count in the 'marksman-state' event.
 */
export const KEY_BULLETS = game.key('marksman-bullets', 2)
const KEY_SELECT_TARGET_DAY = game.key<number>('marksman-target-day')
const target = lastingPlayer('marksman-target-player-id', 'MARKSMAN_MARK', {
  among: matchingAll(killablePlayer, () => selfIsAlive),
})

const setBullets = game.sets('MARKSMAN_SET_STATE', {bullets: KEY_BULLETS})
/**
 * Despite SERVER in the action name, this is also dispatched locally, by `mark` once its message
 * is sent.
 */
const setMarkDay = game.sets('MARKSMAN_MARK_STATUS_SERVER', {day: KEY_SELECT_TARGET_DAY})
/**
 * Takes the bullet and the mark away in one action, so no state exists in which the bullet is gone
 * but `isMarked` still holds. A second shot therefore needs a new mark.
 */
const removeBullet = game.on('MARKSMAN_REMOVE_BULLET', state =>
  update(
    update(state, KEY_BULLETS, count => count - 1),
    target.KEY_PLAYER_ID,
    () => undefined,
  ),
)

/**
 * With nothing selected the list is empty and index 0 gives undefined, which `isMarked` reads as
 * no mark.
 */
export const markedPlayerId: Query<string | undefined> = state => target.selectedIds(state)[0]
/** The mark is from an earlier night, so the shot is possible. */
export const isMarked: Query<boolean> = state =>
  markedPlayerId(state) !== undefined && (KEY_SELECT_TARGET_DAY(state) ?? Infinity) < KEY_DAY(state)

export const mark = armedAbility({
  armed: switchOfDay('marksman-target-select-active', 'MARKSMAN_SELECT_ACTIVE'),
  when: allOf(canPerformNightAction, state => KEY_BULLETS(state) > 0),
  targets: killablePlayer,
  choice: target,
  armingDeselects: () => true,
  // Asks only when a mark that could already be shot would be given up. A mark placed on the
  // current day number can be moved without this question.
  armQuestion: state =>
    isMarked(state)
      ? {
          title: strings.marksman_change_mark_title,
          msg: strings.marksman_change_mark_msg,
          positiveBtnText: strings.marksman_change_mark_title,
          image: 'marksman_mark',
        }
      : undefined,
  // Taking the mark back is sent as the same message with an undefined player.
  send: ({playerId, isDeselect}) => send('marksman-mark', {playerId: isDeselect ? undefined : playerId}),
  // Moving the mark restarts the wait: marked on day 3, `isMarked` tests 3 < 3 and fails, and on
  // day 4 it tests 3 < 4 and holds.
  onSent: state => setMarkDay({day: KEY_DAY(state)}),
  sound: SOUNDS.MARKSMAN_SELECT,
})

export const shoot = buttonAbility({
  when: allOf(canPerformAction, isMarked),
  uses: KEY_BULLETS,
  question: state => {
    // The assertion holds because `when` includes `isMarked`, which requires a marked player.
    const playerId = markedPlayerId(state)!
    const name = playerById(playerId)(state)?.getUsernameWithGridIndex() ?? ''
    const question = {
      title: strings.common_shoot,
      msg: strings.formatString(strings.marksman_shoot_msg, name),
      positiveBtnText: strings.common_shoot,
      image: 'marksman_shoot',
    } as const
    // A target already known as a villager gets the same question turned into a warning, with the
    // name filled in again.
    if (!knownVillager(playerId)(state)) return question
    return asWarning(question, strings.formatString(strings.marksman_role_known_hint, name))
  },
  send: () => send('marksman-shoot'),
  onSent: () => removeBullet(),
  sound: SOUNDS.MARKSMAN_SHOOT,
})

/**
 * Without a `day` in the event the current one is used. On day 3 an active mark is stored as day
 * 2, so 2 < 3 allows the shot at once; an inactive one is stored as day 3 and has to wait.
 */
export const events = {
  'marksman-state': ({bullets, targetPlayerId, active, day}, state) => [
    setBullets({bullets}),
    target.setState({targetPlayerId}),
    // An active mark counts as placed on the day before.
    setMarkDay({day: (day ?? KEY_DAY(state)) - (active ? 1 : 0)}),
  ],
} satisfies RoleState['events']
