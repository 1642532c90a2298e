/** What the account operations need of the signed-in player's own feature, which needs the sign-in itself: it is handed over at start. */
import type {Player} from '~/core/records/player'
import type {Operation, Query} from '~/base/store'

export interface PlayerHub {
  /** Sends what the player has changed and the server does not have yet. */
  saveChanges(): Operation<Promise<unknown>>
  /** Fetches and stores the own player. */
  getAndSetPlayer(force: boolean): Operation<Promise<Player | undefined>>
  getAndCheckLatestAppVersion(): Operation<Promise<unknown>>
  setPlayer(player: Player | undefined): Operation<unknown>
  setNoResponse(detail: string): Operation<unknown>
  readonly isAppUpdateRequired: Query<boolean>
  readonly appLanguage: Query<string | undefined>
  getInvitedByFriendId(): Operation<Promise<string | undefined>>
  clearInvitedByFriendId(): Operation<unknown>
  /** Stores the new player. */
  registerUser(
    profile: {token: string; username: string; gender?: string; friendId?: string; locale: string},
    onDone?: () => unknown,
  ): Operation<Promise<unknown>>
  /** Stores the changed player, and the inventory that has paid for a new name. */
  changeUserProfile(profile: {username: string; gender?: string}, onDone?: () => unknown): Operation<Promise<unknown>>
}

let connected: PlayerHub | undefined
export const givePlayerHub = (hub: PlayerHub) => {
  connected = hub
}
export function playerHub(): PlayerHub {
  if (!connected) throw new Error('connectAccount() has not been called')
  return connected
}
