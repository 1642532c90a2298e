/**
 * The private chats on this device. The keys name only the partner, so they hold the chats of one account at a time:
 * when another account comes, those of the earlier one are put aside under its id, and its own are brought back.
 */
import {Logger} from '~/base/logger'
import {isPlain} from '~/base/record'
import {AsyncStorageHelper, stored} from '~/base/storage'
import type {Emoji} from '~/core/records/emoji'
import {PrivateChatMessage} from '~/friends/records/privateChatMessage'
import type {ById} from '~/core/records/byId'

const CHATS = 'private-chats'
const UNREAD = `${CHATS}-unread-count`
const OWNER = `${CHATS}-owner`
const ASIDE = '-of-'
type EmojisById = ById<Emoji> | undefined
export type UnreadCounts = Readonly<Record<string, number>>

const chatWith = (friendId: string) =>
  stored<readonly unknown[]>(`${CHATS}${friendId}`, value => (Array.isArray(value) ? value : undefined))
const unread = stored<UnreadCounts>(UNREAD, value => (isPlain(value) ? (value as UnreadCounts) : undefined))

async function move(from: string, to: string) {
  const value = await AsyncStorageHelper.getItem(from)
  if (value !== undefined && !(await AsyncStorageHelper.setItem(to, value)))
    throw new Error('There is no room to put the chats aside')
  await AsyncStorageHelper.removeItem(from)
}

/** Every step can be broken off and done again. Without an owner the chats belong to whoever is here. */
async function handOver(ownId: string) {
  const owner = await AsyncStorageHelper.getItem(OWNER)
  if (owner === ownId && broughtBack === ownId) return
  const keys = (await AsyncStorageHelper.getAllKeys()).filter(key => key.startsWith(CHATS) && key !== OWNER)
  if (owner && owner !== ownId)
    for (const key of keys) if (!key.includes(ASIDE)) await move(key, `${key}${ASIDE}${owner}`)
  if (owner !== ownId) await AsyncStorageHelper.setItem(OWNER, ownId)
  const ownSuffix = `${ASIDE}${ownId}`
  for (const key of keys) if (key.endsWith(ownSuffix)) await move(key, key.slice(0, -ownSuffix.length))
  broughtBack = ownId
}
let broughtBack: string | undefined

let last: Promise<unknown> = Promise.resolve()
/** One after the other, so that no chat is written while the account changes. Failures give `otherwise`. */
function inTurnFor<R>(ownId: string, run: () => Promise<R>, otherwise: R): Promise<R> {
  const turn = last.then(async () => {
    try {
      await handOver(ownId)
      return await run()
    } catch (error) {
      Logger.logErrorDev('The private chats could not be read or stored', error)
      return otherwise
    }
  })
  last = turn
  return turn
}

const held = (lines: readonly unknown[] | undefined, emojisById: EmojisById) =>
  PrivateChatMessage.messagesFromArray([...(lines ?? [])].reverse(), emojisById)
/** Every new line writes the whole chat. */
const MOST_LINES = 5000
/** Android writes larger values, but cannot read them again. */
const MOST_BYTES = 2_000_000
/** Without the text, of which a character takes up to three bytes. */
const BYTES_OF_LINE = 200

function written(messages: readonly PrivateChatMessage[]) {
  let bytes = 0
  const isTooMuch = ({msg = ''}: PrivateChatMessage) => (bytes += BYTES_OF_LINE + 3 * msg.length) > MOST_BYTES
  const newest = messages.slice(0, MOST_LINES)
  const end = newest.findIndex(isTooMuch)
  return newest
    .slice(0, end < 0 ? MOST_LINES : end)
    .map(message => message.toObject())
    .reverse()
}

/** Chats are given and taken newest first. */
export const loadStoredChat = (ownId: string, friendId: string, emojisById: EmojisById) =>
  inTurnFor(ownId, async () => held(await chatWith(friendId).get(), emojisById), [])
/** Changes the chat as it stands when its turn comes, and gives the new one: nothing that arrives meanwhile is lost. */
export const updateStoredChat = (
  ownId: string,
  friendId: string,
  emojisById: EmojisById,
  change: (messages: readonly PrivateChatMessage[]) => readonly PrivateChatMessage[],
) =>
  inTurnFor(ownId, async () => {
    let messages: readonly PrivateChatMessage[] | undefined
    await chatWith(friendId).update(lines => written((messages = change(held(lines, emojisById)))))
    return messages ?? change([])
  }, [])

export const removeStoredChats = (ownId: string) =>
  inTurnFor(
    ownId,
    async () => {
      const keys = await AsyncStorageHelper.getAllKeys()
      await AsyncStorageHelper.multiRemove(keys.filter(key => key.startsWith(CHATS) && !key.includes(ASIDE)))
    },
    undefined,
  )

export const updateStoredUnreadCounts = (ownId: string, change: (counts: UnreadCounts) => UnreadCounts) =>
  inTurnFor<UnreadCounts>(
    ownId,
    async () => {
      let counts: UnreadCounts | undefined
      await unread.update(old => (counts = change(old ?? {})))
      return counts ?? change({})
    },
    {},
  )
