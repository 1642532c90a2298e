import type {Operation} from '~/base/store'
import {PlayerNote} from '~/game/abilities/records'
import {
  autopsyResultsActiveSet,
  KEY_AUTOPSY_RESULTS_ACTIVE,
  KEY_PLAYER_NOTES,
  KEY_ROLE_PERK_USED,
  playerNoteSet,
  playerNotesSet,
} from '~/game/abilities/state'
import {writePlayerNotes, loadStoredPlayerNotes} from '~/game/abilities/storage'
import {send} from '~/game/send'
import {publicChatFilterSet} from '~/game/state/chats'
import {dockedChatTypeSet, fullScreenChatTypeSet} from '~/game/state/chatView'
import {KEY_STORM_WOLF_CLEARED_TIMESTAMP} from '~/game/state/effects'
import {gameId} from '~/game/state/queries/status'
import type {ImageSource} from '~/platform/services'
import {isWideLayout} from '~/game/screen/layouts/shape'
import {featureFlag} from '~/settings/featureFlags/state'
import {chatTypes} from '~/ui/chat/ids'

/** Notes and the autopsy need no command, so the server is told that the card was of use. */
export const setCardPerkUsed = (): Operation => (_, getState) => {
  if (!KEY_ROLE_PERK_USED(getState())) send('card-perk-used')
}

export const toggleAutopsyResults = (): Operation => (dispatch, getState) => {
  dispatch(setCardPerkUsed())
  dispatch(autopsyResultsActiveSet({active: !KEY_AUTOPSY_RESULTS_ACTIVE(getState())}))
}

const storePlayerNotes = (): Operation => (_, getState) => {
  const id = gameId(getState())
  if (id) void writePlayerNotes(id, KEY_PLAYER_NOTES(getState()))
}

/** Restores this game's notes from the device. A note that is taken meanwhile wins over the stored one. */
export const initPlayerNotes = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const id = gameId(getState())
  const hasNotes = () => Object.keys(KEY_PLAYER_NOTES(getState())).length > 0
  if (!id || hasNotes() || !featureFlag('stormWolfCombinedAbilityBuffActive')(getState())) return
  const restored = await loadStoredPlayerNotes(id)
  if (!restored || gameId(getState()) !== id) return
  const wasOverwritten = hasNotes()
  dispatch(playerNotesSet({playerNotes: {...restored, ...KEY_PLAYER_NOTES(getState())}}))
  if (wasOverwritten) dispatch(storePlayerNotes())
}

export interface NoteContent {
  readonly imageSource?: ImageSource | undefined
  readonly roleId?: string | undefined
  readonly note?: string | undefined
}
export const setPlayerNotes =
  ({playerId, imageSource, roleId, note}: NoteContent & {readonly playerId: string}): Operation =>
  (dispatch, getState) => {
    // The time of the latest storm, not of the note: a device's clock may be wrong, and only the next storm wipes it out.
    const timestamp = KEY_STORM_WOLF_CLEARED_TIMESTAMP(getState()) ?? 0
    const playerNote = new PlayerNote({imageUri: imageSource?.uri, roleId, note, timestamp})
    dispatch(playerNoteSet({playerId, playerNote}))
    dispatch(storePlayerNotes())
  }

export interface ChatFilter {
  readonly playerId?: string
  readonly mentionedGridIdx?: number
  readonly keyword?: string
}
/** Filters the public chat and brings it into view. */
export const filterPublicChat =
  ({keyword, ...filter}: ChatFilter): Operation =>
  dispatch => {
    dispatch(publicChatFilterSet({...filter, keyword: keyword?.trim().toLowerCase()}))
    const show = isWideLayout() ? dockedChatTypeSet : fullScreenChatTypeSet
    dispatch(show({type: chatTypes.PUBLIC}))
  }
