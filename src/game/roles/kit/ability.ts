/**
 * An ability in one declaration: when it can be used, on whom, what is asked first and what is sent.
 * `<AbilityButton>`, `<SeatTargets>` and `<SeatChoice>` render the result.
 */
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import type {Action, Operation, Query, RootState} from '~/base/store'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {decide} from '~/game/operations/decide'
import {ask, asWarning, knownVillager, type Question} from '~/game/roles/kit/ask'
import type {Choice} from '~/game/roles/kit/choice'
import {allOf, type Gate} from '~/game/roles/kit/gates'
import {choicesAreSpoken} from '~/game/roles/kit/spokenChoices'
import type {Switch} from '~/game/roles/kit/switches'
import type {PlayerTest} from '~/game/roles/kit/targets'
import {playerById} from '~/game/state/queries/people'
import {isNight} from '~/game/state/queries/status'
import {device} from '~/platform/current'
import {SOUNDS, type Sound} from '~assets/out/sounds'

/** What `<AbilityButton>` needs. A role with an unusual button writes this by hand. */
export interface BarAbility {
  readonly isEnabled: Gate
  readonly isActive?: Query<boolean> | undefined
  readonly uses?: Query<number | undefined> | undefined
  /** Used up for the rest of the game; by default when `uses` is 0. */
  readonly isSpent?: Query<boolean> | undefined
  readonly press?: (() => Operation) | undefined
}

/** What `<SeatTargets>` and `<SeatChoice>` need. */
export interface SeatAbility {
  readonly playerIsSelectable: PlayerTest
  readonly playerIsSelected: PlayerTest
  readonly tap: (playerId: string) => Operation
  /** `tap` plays its sound itself. Without it the seat makes the usual one. */
  readonly playsSound?: boolean
}

interface Availability {
  readonly when: Gate
  /** Shown on the button; at 0 the ability is unavailable. */
  readonly uses?: Query<number | undefined>
  /** For what can be done once and has no count to show. */
  readonly isSpent?: Query<boolean>
}

function isAvailable({when, uses, isSpent}: Availability): Gate {
  const hasUse: Query<boolean> = state => (!uses || (uses(state) ?? 0) > 0) && !isSpent?.(state)
  return uses || isSpent ? allOf(when, hasUse) : when
}

const confirmed =
  (question: Question | undefined, can: Query<boolean>, act: Operation): Operation =>
  dispatch =>
    dispatch(question ? ask({...question, can, act}) : act)

/** A question names its target: the seats are out of sight behind it. */
export function aboutPlayer(question: Question, playerName: string): Question {
  if (!playerName || `${question.title} ${question.msg}`.includes(playerName)) return question
  return {...question, title: question.title ? labelled(playerName, question.title) : playerName}
}

function playSound(sound: Sound | undefined) {
  if (sound) void SoundEffectsManager.playEffect(sound)
}

interface Command extends Availability {
  readonly question?: (state: RootState) => Question | undefined
  /** Returns the result of `send`: without a connection nothing is spent. */
  readonly send: () => boolean
  /** The optimistic update, until the server's state arrives. */
  readonly onSent?: (state: RootState) => Action
  readonly sound?: Sound
}

interface ButtonOptions extends Command {
  /** While `isActive` holds, the button is highlighted and runs this command instead. */
  readonly undo?: Command & {readonly isActive: Query<boolean>}
}

/** A button that asks, then sends: the mayor's reveal, the berserk's frenzy. */
export function buttonAbility({undo, ...main}: ButtonOptions) {
  const commandOf = (state: RootState): Command => (undo?.isActive(state) ? undo : main)
  const isEnabled: Gate = Object.assign((state: RootState) => isAvailable(commandOf(state))(state), {
    conditions: [main.when],
  })

  const howItStands: Query<unknown> = state => [isEnabled(state), main.uses?.(state), undo?.isActive(state)]

  const press = (): Operation => (dispatch, getState) => {
    const command = commandOf(getState())
    const can: Query<boolean> = state => commandOf(state) === command && isEnabled(state)
    const show = () => {
      if (command.onSent) dispatch(command.onSent(getState()))
    }
    const run = () => {
      if (dispatch(decide({subject: howItStands, send: command.send, show}))) playSound(command.sound)
    }
    if (can(getState())) dispatch(confirmed(command.question?.(getState()), can, run))
  }

  return {isEnabled, isActive: undo?.isActive, uses: main.uses, isSpent: main.isSpent, press} satisfies BarAbility
}

export interface Tap {
  readonly playerId: string
  /** With the seat number: "5 Robin". */
  readonly playerName: string
  /** The player was chosen already, so this tap takes the choice back. */
  readonly isDeselect: boolean
  /** The choice after this tap. */
  readonly selectedIds: readonly string[]
}

interface SeatOptions extends Availability {
  readonly targets: PlayerTest
  /** For an ability that takes effect later: stores and marks the targets. A tap on a chosen player takes it back. */
  readonly choice?: Choice
  readonly question?: (tap: Tap, state: RootState) => Question | undefined
  /** Replaces the question when the target is a known villager. */
  readonly villagerWarning?: () => string
  /** Returns the result of `send`, or `true` when this tap has nothing to send yet. */
  readonly send: (tap: Tap, state: RootState) => boolean
  /** The optimistic update beside the choice, such as spending a use. */
  readonly onSent?: (state: RootState, tap: Tap) => Action
  /** In place of the usual sound of a tap. */
  readonly sound?: Sound
  readonly deselectSound?: Sound
}

const nobody: PlayerTest = () => () => false

function describeTap(state: RootState, playerId: string, choice: Choice | undefined): Tap {
  const isDeselect = !!choice?.playerIsSelected(playerId)(state)
  const selectedIds = isDeselect
    ? choice?.selectedIds(state).filter(id => id !== playerId)
    : choice?.withPlayer(playerId)(state)
  const playerName = playerById(playerId)(state)?.getUsernameWithGridIndex() ?? ''
  return {playerId, playerName, isDeselect, selectedIds: selectedIds ?? [playerId]}
}

function onSeats(
  options: SeatOptions,
  isOpen: Query<boolean>,
  afterUse?: Operation,
  canDeselect = isOpen,
): SeatAbility {
  const {targets, choice, question, villagerWarning} = options
  const playerIsSelected = choice?.playerIsSelected ?? nobody
  const subject = choice?.selectedIds ?? options.uses ?? (() => undefined)

  const playerIsSelectable: PlayerTest = playerId => state => {
    if (playerIsSelected(playerId)(state)) return canDeselect(state)
    if (!isOpen(state)) return false
    return targets(playerId)(state) && (!choice || choice.withPlayer(playerId)(state) !== undefined)
  }

  const use =
    (playerId: string, usualSound?: Sound): Operation =>
    (dispatch, getState) => {
      const tap = describeTap(getState(), playerId, choice)
      const show = () => {
        if (choice) dispatch(choice.select(tap.selectedIds))
        if (options.onSent) dispatch(options.onSent(getState(), tap))
      }
      if (!dispatch(decide({subject, send: () => options.send(tap, getState()), show}))) return
      if (afterUse) dispatch(afterUse)
      playSound((tap.isDeselect ? options.deselectSound : options.sound) ?? usualSound)
      // By day the whole village hears what happens, but not who has been chosen.
      const isHeard = choice ? tap.isDeselect || choicesAreSpoken() : !isNight(getState())
      if (!isHeard) device.announce?.(strings.formatString(strings.role_seat_done, tap.playerName), {isUrgent: true})
    }

  function questionFor(state: RootState, playerId: string) {
    const tap = describeTap(state, playerId, choice)
    const usual = question?.(tap, state)
    const needsWarning = villagerWarning && !tap.isDeselect && knownVillager(playerId)(state)
    const shown = needsWarning ? asWarning(usual, villagerWarning()) : usual
    return shown && aboutPlayer(shown, tap.playerName)
  }

  return {
    playerIsSelectable,
    playerIsSelected,
    tap: playerId => (dispatch, getState) => {
      const can = playerIsSelectable(playerId)
      if (!can(getState())) return
      const playerQuestion = questionFor(getState(), playerId)
      // The question's own buttons are heard as well.
      if (playerQuestion) playSound(SOUNDS.TAP)
      dispatch(confirmed(playerQuestion, can, use(playerId, playerQuestion ? undefined : SOUNDS.TAP)))
    },
    playsSound: true,
  }
}

/** Used by tapping a seat, without a button first: the doctor's protection. */
export function seatAbility(options: SeatOptions) {
  const isEnabled = isAvailable(options)
  return {...onSeats(options, isEnabled), isEnabled, uses: options.uses}
}

interface ArmedOptions extends SeatOptions {
  readonly armed: Switch
  /** Asked before arming, usually as a hint. */
  readonly armQuestion?: (state: RootState) => Question | undefined
  /** While this holds, arming takes the current choice back, on the server too. */
  readonly armingDeselects?: Query<boolean>
  /** For choosing several players. By default the first tap disarms. */
  readonly staysArmed?: boolean
  /** A tap on the chosen seat takes the choice back without arming. Only where that seat takes no vote. */
  readonly deselectsUnarmed?: boolean
}

const armedQueries: Query<boolean>[] = []
/** While this holds, a tap on a seat uses an ability and does not vote. */
export const anAbilityIsArmed: Query<boolean> = state => armedQueries.some(isArmed => isArmed(state))

/** Armed with a button, then used by tapping a seat: the gunner's shot. By day an unarmed seat belongs to the vote. */
export function armedAbility(options: ArmedOptions) {
  const {armed, choice} = options
  const isEnabled = isAvailable(options)
  const isActive = allOf(armed.isOn, isEnabled)
  armedQueries.push(isActive)

  const arm: Operation = (dispatch, getState) => {
    if (choice && options.armingDeselects?.(getState())) {
      for (const playerId of choice.selectedIds(getState())) {
        const tap = describeTap(getState(), playerId, choice)
        const send = () => options.send(tap, getState())
        dispatch(decide({subject: choice.selectedIds, send, show: choice.select(tap.selectedIds)}))
      }
    }
    dispatch(armed.set(true))
  }

  const press = (): Operation => (dispatch, getState) => {
    const state = getState()
    if (isActive(state)) dispatch(armed.set(false))
    else if (isEnabled(state)) dispatch(confirmed(options.armQuestion?.(state), isEnabled, arm))
  }

  const disarm = options.staysArmed ? undefined : armed.set(false)
  const canDeselect = options.deselectsUnarmed ? isEnabled : isActive
  const onSeat = onSeats(options, isActive, disarm, canDeselect)
  return {...onSeat, isEnabled, isActive, uses: options.uses, isSpent: options.isSpent, press}
}
