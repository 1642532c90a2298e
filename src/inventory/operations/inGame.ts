/** Changing the outfit while the player waits for a game to start. */
import type {Operation} from '~/base/store'
import {send} from '~/game/send'
import {gameStatusIsLobbyOrIntro} from '~/game/state/queries/status'
import {equipRandomAvatarSlot} from '~/inventory/operations/slots'

/** Has the game server fetch the saved outfit again and show it to the others. */
export const updateAvatar = () => void send('update-avatar')

/** The game is joined meanwhile, and may have seen the old outfit. */
export const equipRandomAvatar = (): Operation<Promise<void>> => async (dispatch, getState) => {
  if ((await dispatch(equipRandomAvatarSlot())) && gameStatusIsLobbyOrIntro(getState())) updateAvatar()
}
