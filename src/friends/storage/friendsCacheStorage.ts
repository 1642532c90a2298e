/** The friends of an account, kept on the device: long lists are asked for in full once a week only. */
import {DAY} from '~/base/durations'
import {Logger} from '~/base/logger'
import {isPlain, type PlainObject} from '~/base/record'
import {AsyncStorageHelper, stored} from '~/base/storage'
import {Friend} from '~/friends/records/friend'

const WEEK = 7 * DAY
/** Without the account's id: from before the device knew several accounts. */
const OLD_FRIENDS = 'friends-cache-storage'
const OLD_FETCHED = 'friends-last-fetched'
const _getKeyFriends = (ownId: string) => `${OLD_FRIENDS}-${ownId}`
const _getKeyFriendsLastFetched = (ownId: string) => `${OLD_FETCHED}-${ownId}`

/** Plain friends by id; a list is the form of an old version, which counts as nothing. */
const cacheOf = (ownId: string) =>
  stored<PlainObject>(_getKeyFriends(ownId), value => (isPlain(value) ? value : Array.isArray(value) ? {} : undefined))
const quietly = async <R>(what: string, run: () => Promise<R>) => {
  try {
    return await run()
  } catch (error) {
    Logger.logErrorDev(`${what} failed`, error)
    return undefined
  }
}
const forget = (key: string) => void quietly(`Removing ${key}`, () => AsyncStorageHelper.removeItem(key))

export async function loadStoredFriends(ownId: string): Promise<Friend[] | undefined> {
  const friends = Friend.fromObjectArray(Object.values((await cacheOf(ownId).get()) ?? {})).filter(
    friend => friend.id && friend.username,
  )
  return friends.length ? friends : undefined
}
export async function storeFriends(ownId: string, friends: readonly Friend[]) {
  await cacheOf(ownId).set(Object.fromEntries(friends.map(friend => [friend.id, friend.toObject()])))
  forget(OLD_FRIENDS)
}
export async function storeFriend(ownId: string, friend: Friend) {
  await cacheOf(ownId).update(cache => ({...cache, [friend.id]: friend.toObject()}))
}
export async function storeFriendsFetched(ownId: string) {
  await quietly('Marking the friends as fetched', () =>
    AsyncStorageHelper.setItem(_getKeyFriendsLastFetched(ownId), new Date().toISOString()),
  )
  forget(OLD_FETCHED)
}
export async function loadFriendsFetched(ownId: string): Promise<Date | undefined> {
  const mark = await quietly('Reading when the friends were fetched', () =>
    AsyncStorageHelper.getItem(_getKeyFriendsLastFetched(ownId)),
  )
  return mark ? new Date(mark) : undefined
}
/** Without a mark, or a week after it, the list is asked for in full. */
export const isStale = (lastFetched: Date | undefined) => !lastFetched || !(Date.now() - lastFetched.getTime() <= WEEK)
