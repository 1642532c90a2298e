/** The pictures of an event over the seats and around the chat. */
import type {Query} from '~/base/store'
import type {ChatOverlay, EventGridOverlay} from '~/game/records/overlays'
import {KEY_DAY, KEY_PHASE} from '~/game/state/phase'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {gameIsRunning} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'

export const KEY_GRID_OVERLAY = game.key<EventGridOverlay>('event-grid-overlay')
export const gridOverlaySet = game.sets('SET_EVENT_GRID_OVERLAY', {overlay: KEY_GRID_OVERLAY})
export const KEY_CHAT_OVERLAY = game.key<ChatOverlay>('event-chat-overlay')
export const chatOverlaySet = game.sets('GAME_SET_CHAT_OVERLAY', {overlay: KEY_CHAT_OVERLAY})

/** Whether the picture over the seats is shown now. */
export const showOverlay: Query<boolean> = state => {
  const overlay = KEY_GRID_OVERLAY(state)
  const phase = KEY_PHASE(state)
  return (
    !!overlay &&
    gameIsRunning(state) &&
    overlay.day === KEY_DAY(state) &&
    !!phase &&
    overlay.activePhases.includes(phase) &&
    (!!overlay.activeForDeadPlayers || selfIsAlive(state))
  )
}
