/** Chooses two players by day. In the night each of them, whatever the role, gives the gift to the other or keeps it. */
import {showModal} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import {sameItems, type Operation, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {MODAL_PHASE_TRANSITION_REMOVED} from '~/game/dialogIds'
import type {BarAbility} from '~/game/roles/kit/ability'
import {severalPlayers} from '~/game/roles/kit/choice'
import {explain} from '~/game/roles/kit/explain'
import {fullSetAbility} from '~/game/roles/kit/fullSet'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {listedIn, livingPlayer, livingPlayerWhile, matchingAll, type PlayerTest} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {isToday} from '~/game/state/phase'
import {canPerformAction, canPerformDayAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {isDay, isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'

/**
 * Two sides of the game meet in these keys. This one and `targets` hold what the evil santa chose;
 * the next three hold what a chosen player is told about the own gift.
 */
const KEY_SELECTED_PLAYERS = game.key('evil-santa-selected-players', NO_IDS, sameItems)
/**
 * Stored as a day, not a flag, so a gift lapses by itself when the day changes and nothing needs
 * to clear it.
 */
const KEY_SELF_SELECTED_DAY = game.key<number>('evil-santa-self-selected-day')
const KEY_OTHER_PLAYER_IDS = game.key('evil-santa-other-selected-player-ids', NO_IDS, sameItems)
const KEY_KILL_ACTIVE = game.key('evil-santa-kill-active', false)
const targets = severalPlayers('evil-santa-target-players', 'EVIL_SANTA_SET_TARGET_PLAYER_IDS', {
  max: 2,
  dayKey: 'evil-santa-selection-day',
})

/**
 * `count` must agree with `max` of `targets`: with a smaller `max` the set could not be filled.
 * The message carries both ids at once.
 */
export const handOut = fullSetAbility({
  count: 2,
  armed: switchOfDay('evil-santa-selection-active-day', 'EVIL_SANTA_SET_SELECTION_ACTIVE_DAY'),
  when: canPerformDayAction,
  targets: livingPlayer,
  choice: targets,
  armQuestion: () => ({
    title: strings.role_evil_santa_selection_hint_title,
    msg: strings.role_evil_santa_selection_hint_msg,
    positiveBtnText: strings.common_ok,
    image: 'evil_santa_grid_cell',
    hintId: roleHintIds.EVIL_SANTA_SELECTION_HINT,
  }),
  send: playerIds => send('evil-santa-select', {playerIds}),
})

/**
 * The night's mark needs a living evil santa, a living target and a choice made today. A list left
 * over from an earlier day marks nobody.
 */
const evilSantaIsSelectedPlayer = matchingAll(
  listedIn(KEY_SELECTED_PLAYERS),
  livingPlayerWhile(allOf(selfIsAlive, isToday(targets.KEY_CHOSEN_DAY))),
)
/**
 * No seat is marked while the pair is being picked, as `ArmedTargets` draws the seats then. After
 * that the source depends on the phase: by day the local choice, otherwise the list confirmed by
 * the server.
 */
export const isMarked: PlayerTest = playerId => state =>
  !handOut.isActive(state) && (isDay(state) ? targets.playerIsSelected : evilSantaIsSelectedPlayer)(playerId)(state)
export const hasGiftsOut: Query<boolean> = state => KEY_SELECTED_PLAYERS(state).length > 0

/**
 * One living other player is enough. An empty list gives false, so a gift with nobody left to
 * receive it is no longer held.
 */
export const holdsGift = allOf(isToday(KEY_SELF_SELECTED_DAY), state =>
  KEY_OTHER_PLAYER_IDS(state).some(id => livingPlayer(id)(state)),
)
/**
 * Marks the own seat as well as the others', but only at night, although `holdsGift` itself does
 * not ask for the night.
 */
export const evilSantaIsPlayerSelectedByOther: PlayerTest = playerId =>
  allOf(isNight, state => playerId === ownPlayerId(state) || KEY_OTHER_PLAYER_IDS(state).includes(playerId))
/**
 * True for an evil santa who is also one of the two chosen. The button then explains the gift and
 * offers no decision.
 */
const selfSelectedAsEvilSanta = allOf(holdsGift, state =>
  KEY_SELECTED_PLAYERS(state).includes(ownPlayerId(state) ?? ''),
)

const canDecide = allOf(canPerformAction, holdsGift)
const askGiveOrKeep: Operation = (dispatch, getState) => {
  // The server's message is a toggle, so it goes out only if the wish differs from the present
  // state. With the kill inactive, "give" sends it and "keep" does nothing; sending on "keep"
  // would turn the kill on.
  const decide = (gives: boolean) => () => {
    // Reads the state at the moment of the answer, because the phase may have ended or the gift
    // lapsed while the dialog was open.
    if (canDecide(getState()) && KEY_KILL_ACTIVE(getState()) !== gives) send('evil-santa-toggle-kill')
  }
  dispatch(
    showModal(MODAL_PHASE_TRANSITION_REMOVED, {
      title: strings.role_evil_santa_kill_hint_title,
      msg: strings.role_evil_santa_kill_hint_msg,
      hintImage: pictureSource('evil_santa_active_overlay'),
      positiveBtnText: strings.role_evil_santa_give_gift,
      negativeBtnText: strings.role_evil_santa_keep,
      staysOpenOnTouchBeside: true,
      handlePositive: decide(true),
      handleNegative: decide(false),
    }),
  )
}
const explainOwnGift = () =>
  explain({
    title: strings.role_evil_santa_self_selected_hint_title,
    msg: strings.role_evil_santa_self_selected_hint_msg,
    image: 'evil_santa_active_overlay',
  })

export const giftButton = {
  isEnabled: canDecide,
  // An evil santa who holds an own gift is shown as giving, whatever the kill state says.
  isActive: state => KEY_KILL_ACTIVE(state) || selfSelectedAsEvilSanta(state),
  // The choice between the two dialogs is made on the press, from the state of that moment.
  press: () => (dispatch, getState) => dispatch(selfSelectedAsEvilSanta(getState()) ? explainOwnGift() : askGiveOrKeep),
} satisfies BarAbility

/**
 * The first message fills the chooser's side and the second the receiver's. Each `day` goes to its
 * own key; mixing them up would make a gift look current because of the other side's day.
 */
export const events = {
  'evil-santa-state': game.sets('EVIL_SANTA_SET_STATE', {
    targetPlayerIds: targets.KEY_PLAYER_IDS,
    selectedPlayerIds: KEY_SELECTED_PLAYERS,
    day: targets.KEY_CHOSEN_DAY,
  }),
  'evil-santa-target-state': game.sets('EVIL_SANTA_SET_TARGET_STATE', {
    otherTargetPlayerIds: KEY_OTHER_PLAYER_IDS,
    killActive: KEY_KILL_ACTIVE,
    day: KEY_SELF_SELECTED_DAY,
  }),
} satisfies RoleState['events']
