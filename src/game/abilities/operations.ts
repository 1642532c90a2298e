import type {Operation} from '~/base/store'
import {PlayerNote} from '~/game/abilities/records'
import {abilitiesSelectors, SET_AUTOPSY_RESULTS_ACTIVE, SET_PLAYER_NOTE, SET_PLAYER_NOTES} from '~/game/abilities/state'
import {PlayerNoteStorage} from '~/game/abilities/storage'
import {isWideLayout} from '~/game/screen/layouts/shape'
import {send} from '~/game/send'
import {SET_PUBLIC_CHAT_FILTER} from '~/game/state/chats'
import {SET_FULL_SCREEN_CHAT_TYPE, SET_SHOW_CHAT} from '~/game/state/chatView'
import {gameId, isDay} from '~/game/state/queries/status'
import type {ImageSource} from '~/platform/services'
import {featureFlagSelectors} from '~/settings/featureFlags/state'
import {chatTypes} from '~/ui/chat/ids'

const {playerNotes, cardPerkUsed, autopsyResultsActive} = abilitiesSelectors

/** Notes and the autopsy need no command, so the server is told that the card was of use. */
export const setCardPerkUsed = (): Operation => (_, getState) => {
  if (!cardPerkUsed(getState())) send('card-perk-used')
}

export const toggleAutopsyResults = (): Operation => (dispatch, getState) => {
  dispatch(setCardPerkUsed())
  dispatch(SET_AUTOPSY_RESULTS_ACTIVE({active: !autopsyResultsActive(getState())}))
}

const storePlayerNotes = (): Operation => (_, getState) => {
  const id = gameId(getState())
  if (id) void PlayerNoteStorage.storePlayerNotes(id, playerNotes(getState()))
}

/** Restores this game's notes from the device. A note that is taken meanwhile wins over the stored one. */
export const initPlayerNotes = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const id = gameId(getState())
  const hasNotes = () => Object.keys(playerNotes(getState())).length > 0
  if (!id || hasNotes() || !featureFlagSelectors.stormWolfCombinedAbilityBuffActive(getState())) return
  const restored = await PlayerNoteStorage.loadPlayerNotes(id)
  if (!restored || gameId(getState()) !== id) return
  const wasOverwritten = hasNotes()
  dispatch(SET_PLAYER_NOTES({playerNotes: {...restored, ...playerNotes(getState())}}))
  if (wasOverwritten) dispatch(storePlayerNotes())
}

export interface NoteContent {
  readonly imageSource?: ImageSource | undefined
  readonly roleId?: string | undefined
  readonly note?: string | undefined
}
export const setPlayerNotes =
  ({playerId, imageSource, roleId, note}: NoteContent & {readonly playerId: string}): Operation =>
  dispatch => {
    const playerNote = new PlayerNote({imageUri: imageSource?.uri, roleId, note, timestamp: Date.now()})
    dispatch(SET_PLAYER_NOTE({playerId, playerNote}))
    dispatch(storePlayerNotes())
  }

export interface ChatFilter {
  readonly playerId?: string
  readonly mentionedGridIdx?: number
  readonly keyword?: string
}
/** Filters the public chat and brings it into view; at night it can only be read. */
export const filterPublicChat =
  ({keyword, ...filter}: ChatFilter): Operation =>
  (dispatch, getState) => {
    dispatch(SET_PUBLIC_CHAT_FILTER({...filter, keyword: keyword?.trim().toLowerCase()}))
    if (!isDay(getState())) dispatch(SET_FULL_SCREEN_CHAT_TYPE({type: chatTypes.PUBLIC, disabled: true}))
    else if (!isWideLayout()) dispatch(SET_SHOW_CHAT({show: true}))
  }
