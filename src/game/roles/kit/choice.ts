/**
 * What a player chooses for one night or day. It is stored with the day's number: when the day moves on, the choice ends
 * by itself. A night and the day after it have the same number.
 */
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import type {Operation, Query} from '~/base/store'
import {ownId} from '~/core/state/ownPlayer'
import {isToday, KEY_DAY} from '~/game/state/phase'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {playerIsAlive} from '~/game/state/queries/people'
import {game} from '~/game/state/slice'
import type {Sound} from '~assets/out/sounds'

/** One player, chosen until the next night: `playerOfDay('doctor-target-player-id', 'doctor-target-day', 'DOCTOR_TARGET_SELECTED')`. */
export function playerOfDay(idName: string, dayName: string, action: string) {
  const KEY_PLAYER_ID = game.key<string>(idName)
  const KEY_CHOSEN_DAY = game.key<number>(dayName)
  const chosen = game.sets(action, {playerId: KEY_PLAYER_ID, day: KEY_CHOSEN_DAY})
  const isOfToday = isToday(KEY_CHOSEN_DAY)
  const targetId: Query<string | undefined> = state => (isOfToday(state) ? KEY_PLAYER_ID(state) : undefined)
  return {
    KEY_PLAYER_ID,
    KEY_CHOSEN_DAY,
    targetId,
    /** Without a player the choice is taken back. */
    targetSelected:
      (playerId?: string): Operation =>
      (dispatch, getState) => {
        dispatch(chosen({playerId, day: KEY_DAY(getState())}))
      },
    /** As the server knows it, after a rejoin. */
    setState: ({
      targetPlayerId,
      day,
    }: {
      readonly targetPlayerId?: string | undefined
      readonly day?: number | undefined
    }) => chosen({playerId: targetPlayerId, day: targetPlayerId === undefined ? undefined : day}),
    playerIsSelected:
      (playerId: string): Query<boolean> =>
      state =>
        targetId(state) === playerId && playerIsAlive(playerId)(state),
  }
}

/** A control that is switched on for today: arming a shot, opening a choice. `may` says whether it can be used now; otherwise it counts as off. */
export function switchOfDay(name: string, action: string, may: Query<boolean>) {
  const KEY_ON_DAY = game.key<number>(name)
  const switched = game.sets(action, {day: KEY_ON_DAY})
  const isOfToday = isToday(KEY_ON_DAY)
  return {
    KEY_ON_DAY,
    /** For what changes with it: `game.also(switched, state => set(state, KEY_TARGET_ID, undefined))`. */
    switched,
    isOn: (state => isOfToday(state) && may(state)) satisfies Query<boolean>,
    set:
      (on: boolean): Operation =>
      (dispatch, getState) => {
        dispatch(switched({day: on ? KEY_DAY(getState()) : undefined}))
      },
  }
}

/** Any other living player, at night. */
export const otherPlayerAtNight =
  (playerId: string): Query<boolean> =>
  state =>
    canPerformNightAction(state) && playerId !== ownId(state) && playerIsAlive(playerId)(state)

interface Tap {
  readonly isSelected: (playerId: string) => Query<boolean>
  /** Stores the choice, or with nothing takes it back. */
  readonly select: (playerId?: string) => Operation
  /** Tells the server, which gets the tapped player both times and knows what is meant. */
  readonly tell: (playerId: string) => unknown
  readonly sound?: Sound
  readonly soundOfTakingBack?: Sound | undefined
}
/** A tap on a seat chooses its player; a tap on the chosen one takes the choice back. */
export const tapToChoose =
  ({isSelected, select, tell, sound, soundOfTakingBack}: Tap) =>
  (playerId: string): Operation =>
  (dispatch, getState) => {
    const takesBack = isSelected(playerId)(getState())
    const heard = takesBack ? soundOfTakingBack : sound
    dispatch(select(takesBack ? undefined : playerId))
    tell(playerId)
    if (heard) void SoundEffectsManager.playEffect(heard)
  }

/** Several seats: a tap adds a player or takes them out, and once there are `count` they are told together. */
export const tapToChooseSeveral =
  ({
    count,
    chosen,
    select,
    tell,
  }: {
    readonly count: number
    readonly chosen: Query<readonly string[]>
    readonly select: (playerIds: readonly string[]) => Operation
    readonly tell: (playerIds: readonly string[]) => unknown
  }) =>
  (playerId: string): Operation =>
  (dispatch, getState) => {
    const before = chosen(getState())
    const takesBack = before.includes(playerId)
    if (!takesBack && before.length >= count) return
    const now = takesBack ? before.filter(id => id !== playerId) : [...before, playerId]
    dispatch(select(now))
    if (now.length === count) tell(now)
  }
