/** A player who presses whatever the screen offers. */
import {fireEvent} from '@testing-library/react'
import type {Store} from '~/base/createStore'
import {type Buttons, KEY_ALERT, frontDialog, hideAlert, hideModal} from '~/base/modals'
import {onlyListens, panelChatType, silence, teamChat} from '~/game/chat/state'
import {pressSeat} from '~/game/board/pressSeat'
import {boardIsClosed} from '~/game/screen/state'
import {seats} from '~/game/board/seats'
import {buttonsOf} from '~/ui/dialog/DialogButtons'
import type {Random} from '../../../server/games/engine/random.ts'
import {hasRoleDialog} from './screen'

const ENABLED_BUTTON = '[role=button]:not([aria-disabled=true])'
/**
 * A missing element counts as one without buttons, so callers need not check what their query
 * found.
 */
const buttonsIn = (element: Element | null) => [...(element?.querySelectorAll(ENABLED_BUTTON) ?? [])]

/**
 * Takes the positive answer in about four of five cases, otherwise one of the other buttons that
 * do something. Without such a button nothing is called, and the dialog has merely been closed.
 */
function answer(buttons: Buttons, random: Random) {
  const others = buttonsOf(buttons).filter(({kind, onPress}) => kind !== 'main' && onPress)
  const handler = random.happens(0.8) ? buttons.handlePositive : random.pick(others)?.onPress
  void handler?.()
}

/** True when a dialog was open. */
function answerDialog(store: Store, random: Random) {
  // An alert goes first, then a role's dialog, then the front question; one call answers only one
  // of them.
  const state = store.getState()
  const alert = KEY_ALERT(state)
  const question = frontDialog(state)
  if (alert) {
    // Hidden before the answer runs, so that an alert opened by the handler stays open.
    store.dispatch(hideAlert())
    answer(alert, random)
  } else if (hasRoleDialog(state)) {
    const dialog = document.querySelector('[role=dialog]')
    for (const input of dialog?.querySelectorAll('input, textarea') ?? [])
      fireEvent.change(input, {target: {value: 'Meet me at the well'}})
    // A role's dialog without an enabled button still counts as a move, though nothing is pressed.
    const button = random.pick(buttonsIn(dialog))
    if (button) fireEvent.click(button)
  } else if (question) {
    store.dispatch(hideModal(question))
    answer(question, random)
  } else return false
  return true
}

/** Mostly the topmost overlay, which covers the seat; now and then an icon or a mark inside it. */
function seatButtons(screen: Element, random: Random) {
  return [...screen.querySelectorAll('[data-place^=seat]')].flatMap(seat => {
    const buttons = buttonsIn(seat)
    // The last enabled button directly under the seat. A seat with only nested buttons has none,
    // so it mostly adds nothing to the list.
    const topmost = buttons.findLast(button => button.parentElement === seat)
    return (random.happens(0.9) ? topmost : random.pick(buttons)) ?? []
  })
}

/**
 * Gives the move without making it; the text is drawn only if the move is chosen. Undefined when
 * the panel's chat cannot be written to.
 */
function chatMove(store: Store, random: Random) {
  const state = store.getState()
  const say = teamChat(panelChatType(state))?.say
  if (!say || silence(state) || onlyListens(state)) return undefined
  return () => store.dispatch(say(`line ${random.below(1e6)}`))
}

/** Makes one move. False when the screen offers nothing. */
export function makeMove(store: Store, screen: Element, random: Random) {
  // An open dialog takes the whole move, so nothing behind it is pressed.
  if (answerDialog(store, random)) return true
  const state = store.getState()
  const isOpen = !boardIsClosed(state)
  const barButton = random.pick(buttonsIn(screen.querySelector('[data-place=bar]')))
  // A closed board rules out overlays and votes, while the bar and the chat remain.
  const seatButton = isOpen ? random.pick(seatButtons(screen, random)) : undefined
  const votable = random.pick(seats.filter(seat => isOpen && seat.isPlayerSelectable(state)))

  const pressBar = barButton && (() => fireEvent.click(barButton))
  const pressOverlay = seatButton && (() => fireEvent.click(seatButton))
  const vote = votable && random.happens(0.3) && (() => store.dispatch(pressSeat(votable.index)))
  // The overlay is listed twice to double its weight: with a bar button, an overlay and nothing
  // else, it has two of three entries. A vote enters in only about 30% of the calls that have a
  // votable seat.
  const moves = [pressBar, pressOverlay, pressOverlay, chatMove(store, random), vote]
  const move = random.pick(moves.filter(candidate => typeof candidate === 'function'))
  move?.()
  return !!move
}
