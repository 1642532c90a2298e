/** Changes of the own profile. Each resolves to whether it was saved, and has told the player if not. */
import {ownPlayerId} from '~/core/state/ownPlayer'
import {AccountLeftError} from '~/base/errors'
import {ServerError} from '~/base/http/requests'
import {Logger} from '~/base/logger'
import {showError, showLateAlert, showOnFailure} from '~/base/modals'
import {inTurn, sendWhileAwaited} from '~/base/resend'
import type {Operation, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {saveOnOwnPlayer} from '~/core/operations/player'
import {getAvatarSlots, updateAvatarSlots, updateBadgeVisibility} from '~/inventory/operations/slots'
import type {AvatarSlot} from '~/inventory/records/avatarSlot'
import type {BadgeVisibility} from '~/inventory/records/ownedItems'
import {profileApi, type EntryUpdate} from '~/profile/api'
import {getAvatarsAndBadgesForPlayer, getNoteForPlayer, getProfileFavoritesForPlayer} from '~/profile/operations/load'
import {getNextVisibility, PROFILE_ENTRIES, type EntryId} from '~/profile/records/entries'
import {lineCount, MAX_MESSAGE_LINES, type Gradient} from '~/profile/records/profile'
import {avatarSlotsOfPlayerSet, favoritesOfPlayerSet, noteOnPlayerSet} from '~/profile/state/profile'

export type Save = Operation<Promise<boolean>>

/**
 * Turns a rejected change into false, so that callers can await it without a catch. `explain` may
 * give a more exact text; where it is absent or gives undefined, the general one is shown.
 */
const save =
  (change: Operation<Promise<unknown>>, explain?: (error: unknown) => string | undefined): Save =>
  async dispatch => {
    try {
      await dispatch(change)
      return true
    } catch (error) {
      Logger.logFailure(error)
      const msg = explain?.(error) ?? strings.profile_not_saved
      // Leaving the account is still logged and still gives false, but no alert is raised for it.
      if (!(error instanceof AccountLeftError)) dispatch(showLateAlert({title: strings.common_error, msg}))
      return false
    }
  }

/**
 * Serves both the client's own limit and one that the server names: five lines against a limit of
 * 4 are reported with the numbers 4 and 5.
 */
const tooManyLines = (limit: number, msg: string) =>
  strings.formatString(strings.profile_personal_msg_new_line_not_allowed, limit, lineCount(msg))

/** The server refuses a message with its limit of lines, or with the words that it objects to. */
function explainRefusal(error: unknown, msg: string) {
  if (!(error instanceof ServerError)) return undefined
  const {message} = error
  // Comes before the test for a refusal, so a frozen message is explained whatever `isRefusal`
  // says.
  if (message.includes('personal-msg-frozen')) return strings.error_personal_msg_frozen
  // An answer without a message has its status in that place.
  if (!error.isRefusal || !message || message === String(error.code)) return undefined
  if (Number(message) > 0) return tooManyLines(Number(message), msg)
  return strings.formatString(strings.profile_personal_msg_not_allowed, message)
}

const saveMessage =
  (msg: string, change: Operation<Promise<unknown>>): Save =>
  async dispatch => {
    // Up to and including the limit the change is sent, and a refusal is explained with the
    // message that was checked here. Above it nothing is sent, and the result is false.
    if (lineCount(msg) <= MAX_MESSAGE_LINES) return dispatch(save(change, error => explainRefusal(error, msg)))
    dispatch(showError(tooManyLines(MAX_MESSAGE_LINES, msg)))
    return false
  }

export const updatePersonalMsg = (msg: string) =>
  saveMessage(
    msg,
    saveOnOwnPlayer(() => profileApi.savePersonalMsg({msg})),
  )

/** `profile` is read again once earlier saves are answered: what was not edited stays as they leave it. */
export const updateProfile =
  (profile: Query<{readonly message: string; readonly gradient: Gradient}>): Save =>
  async (dispatch, getState) => {
    const change = saveOnOwnPlayer(() => {
      const {message, gradient} = profile(getState())
      return profileApi.updateProfile({
        msg: message,
        backgroundGradientPrimary: gradient.primary,
        backgroundGradientAccent: gradient.accent,
      })
    })
    // Lines are counted in the message as it is at the call, while the request reads the profile
    // afresh when it is built.
    return dispatch(saveMessage(profile(getState()).message, change))
  }

export const updateProfileEntries = (entries: readonly EntryUpdate[]) =>
  save(saveOnOwnPlayer(() => profileApi.updateProfileEntries({entries})))

/** Moves an entry on to its next visibility. */
export const visibilityChanged = (entry: EntryId, current: string | undefined) =>
  save(
    saveOnOwnPlayer(() =>
      profileApi.updateVisibility({type: PROFILE_ENTRIES[entry].type, visibility: getNextVisibility(current)}),
    ),
  )

type ProfileSwitch =
  | 'roleCardsArePublic'
  | 'hideBadges'
  | 'challengeTalismanEquipEnabled'
  | 'avatarSlotBackgroundEnabled'
export const updateProfileSwitch = (name: ProfileSwitch, value: boolean) =>
  save(saveOnOwnPlayer(() => profileApi.updateProfileSwitch({name, value})))

export const updateAvatarSlotBackgrounds =
  (enabled: boolean): Save =>
  async (dispatch, getState) => {
    if (!(await dispatch(updateProfileSwitch('avatarSlotBackgroundEnabled', enabled)))) return false
    // Both loads have to follow the saved switch, because they fetch what the server gives under
    // the new setting. Their results are not looked at: true means that the switch was saved.
    await Promise.all([
      dispatch(getAvatarSlots()),
      dispatch(getAvatarsAndBadgesForPlayer(ownPlayerId(getState()) ?? '')),
    ])
    return true
  }

/**
 * One queue for all saves of favourites, which loadOwnFavorites joins as well.
 */
const favoriteChanges = inTurn()
/** To be edited: without what is still being saved, the next save would undo that. */
export const loadOwnFavorites = (): Operation<Promise<boolean>> => async (dispatch, getState) => {
  // An empty task at the end of the queue: once it has run, the saves that were begun before it
  // are over, and the load asks for their outcome.
  await favoriteChanges(async () => {})
  return dispatch(getProfileFavoritesForPlayer(ownPlayerId(getState()) ?? ''))
}
export const updateProfileFavorites = (emojiIds: readonly string[], roleIds: readonly string[]) =>
  save(async (dispatch, getState) => {
    // Each favourite has one id and null for the other. Emojis come before roles, in whatever
    // order they were mixed when chosen.
    const chosen = [
      ...emojiIds.map(emojiId => ({emojiId, roleId: null})),
      ...roleIds.map(roleId => ({emojiId: null, roleId})),
    ]
    // Read before the request, so the answer is stored for the player who made the choice.
    const playerId = ownPlayerId(getState()) ?? ''
    const request = () => profileApi.updateProfileFavorites({favorites: chosen})
    const reload = getProfileFavoritesForPlayer(playerId)
    const favorites = await dispatch(sendWhileAwaited(request, {inTurn: favoriteChanges, reload}))
    dispatch(favoritesOfPlayerSet({playerId, favorites}))
  })

export const updateOwnAvatarSlotsForProfile = (avatarSlots: readonly AvatarSlot[]) =>
  save(async (dispatch, getState) => {
    await dispatch(updateAvatarSlots(avatarSlots))
    // Reached only when the update went through; a rejection skips it and `save` reports it, with
    // the shown slots left as they were.
    dispatch(avatarSlotsOfPlayerSet({playerId: ownPlayerId(getState()) ?? '', avatarSlots}))
  })

export const updateOwnBadges = (badges: readonly BadgeVisibility[]) =>
  showOnFailure(updateBadgeVisibility(badges), showError(strings.profile_not_saved))

/**
 * Shared by the notes on all players, and separate from the favourites, so neither kind waits for
 * the other.
 */
const noteChanges = inTurn()
export const updateNoteForPlayer = (playerId: string, text: string) =>
  save(async dispatch => {
    const request = () => profileApi.saveNoteForPlayer({playerId, note: text})
    const saved = await dispatch(sendWhileAwaited(request, {inTurn: noteChanges, reload: getNoteForPlayer(playerId)}))
    // Without a note in the answer, the text that was sent is stored. A load of this note that
    // began earlier then finds another value than at its start and drops its own answer.
    dispatch(noteOnPlayerSet({playerId, note: saved?.note ?? text}))
  })
