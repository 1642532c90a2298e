import type {Operation} from '~/base/store'
import {PlayerNote} from '~/game/abilities/records'
import {abilitiesSelectors, autopsyResultsActiveSet, playerNoteSet, playerNotesSet} from '~/game/abilities/state'
import {PlayerNoteStorage} from '~/game/abilities/storage'
import {isWideLayout} from '~/game/screen/layouts/shape'
import {send} from '~/game/send'
import {publicChatFilterSet} from '~/game/state/chats'
import {fullScreenChatTypeSet, chatShownSet} from '~/game/state/chatView'
import {gameId, isDay} from '~/game/state/queries/status'
import type {ImageSource} from '~/platform/services'
import {featureFlag} from '~/settings/featureFlags/state'
import {chatTypes} from '~/ui/chat/ids'

const {playerNotes, cardPerkUsed, autopsyResultsActive} = abilitiesSelectors

/** Notes and the autopsy need no command, so the server is told that the card was of use. */
export const setCardPerkUsed = (): Operation => (_, getState) => {
  if (!cardPerkUsed(getState())) send('card-perk-used')
}

export const toggleAutopsyResults = (): Operation => (dispatch, getState) => {
  dispatch(setCardPerkUsed())
  dispatch(autopsyResultsActiveSet({active: !autopsyResultsActive(getState())}))
}

const storePlayerNotes = (): Operation => (_, getState) => {
  const id = gameId(getState())
  if (id) void PlayerNoteStorage.storePlayerNotes(id, playerNotes(getState()))
}

/** Restores this game's notes from the device. A note that is taken meanwhile wins over the stored one. */
export const initPlayerNotes = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const id = gameId(getState())
  const hasNotes = () => Object.keys(playerNotes(getState())).length > 0
  if (!id || hasNotes() || !featureFlag('stormWolfCombinedAbilityBuffActive')(getState())) return
  const restored = await PlayerNoteStorage.loadPlayerNotes(id)
  if (!restored || gameId(getState()) !== id) return
  const wasOverwritten = hasNotes()
  dispatch(playerNotesSet({playerNotes: {...restored, ...playerNotes(getState())}}))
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
    dispatch(playerNoteSet({playerId, playerNote}))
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
    dispatch(publicChatFilterSet({...filter, keyword: keyword?.trim().toLowerCase()}))
    if (!isDay(getState())) dispatch(fullScreenChatTypeSet({type: chatTypes.PUBLIC, disabled: true}))
    else if (!isWideLayout()) dispatch(chatShownSet({show: true}))
  }
