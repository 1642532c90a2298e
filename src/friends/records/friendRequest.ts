/** One player asks another to be friends. */
import {any, one, record, text} from '~/base/record'
import {Friend} from '~/friends/records/friend'

export class FriendRequest extends record({
  id: text,
  status: text,
  originator: one(Friend),
  target: one(Friend),
  creationTime: any<string | number>(),
}) {
  /**
   * A request not aimed at `ownId` gives its target, so one the player sent shows whom they asked
   * and one they received shows who asked. When both `ownId` and the target's id are undefined
   * they match, and the originator is returned.
   */
  otherSide(ownId: string | undefined) {
    return this.target?.id === ownId ? this.originator : this.target
  }

  /** The request that this player has sent. */
  static sentBy(playerId: string, requests: readonly FriendRequest[]) {
    return requests.find(request => request.originator?.id === playerId)
  }
  /** Also true for somebody who has asked: adding then means accepting. */
  static canAddFriend(playerId: string, friends: readonly Friend[], requests: readonly FriendRequest[]) {
    return (
      !FriendRequest.canDeleteFriend(playerId, friends) && !requests.some(request => request.target?.id === playerId)
    )
  }
  /**
   * Needs a friendship in the list; a pending request is not enough. `canAddFriend` builds on the
   * opposite of this answer.
   */
  static canDeleteFriend(playerId: string, friends: readonly Friend[]) {
    return friends.some(friend => friend.id === playerId)
  }
  /**
   * Keeps the order of `requests`; one without an originator matches no id.
   */
  static getOwnRequests(ownId: string, requests: readonly FriendRequest[]) {
    return requests.filter(request => request.originator?.id === ownId)
  }
  static getTargetRequests(ownId: string, requests: readonly FriendRequest[]) {
    return requests.filter(request => request.target?.id === ownId)
  }
}
