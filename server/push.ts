/** The push service. A device asks for a token, names it when it loads its player, and waits here for messages. */
import {randomUUID} from 'node:crypto'
import {any, or, text} from '~/base/record'
import type {PushMessage} from '~/platform/services'
import {READY_PLAYER} from './auth/accounts.ts'
import {checked} from './body.ts'
import {refuse} from './http.ts'
import {perWorld, type World, type WorldRoute} from './world.ts'

/** A request that nothing arrives for is answered empty after this long, before a proxy would cut it. */
const HOLD_MS = 25_000
const MAX_QUEUED = 100

class Inbox {
  playerId: string | undefined
  private queued: (PushMessage & {readonly id: number})[] = []
  private lastId = 0
  private wake: (() => void) | undefined

  add(message: PushMessage) {
    this.queued = [...this.queued, {...message, id: ++this.lastId}].slice(-MAX_QUEUED)
    this.wake?.()
  }

  /** Messages stay queued until a later request confirms them, so a lost response loses none. */
  async after(confirmedId: number) {
    this.queued = this.queued.filter(({id}) => id > confirmedId)
    if (!this.queued.length)
      await new Promise<void>(resolve => {
        this.wake = resolve
        setTimeout(resolve, HOLD_MS).unref()
      })
    return this.queued
  }
}
const inboxes = perWorld(() => new Map<string, Inbox>())

/** From now on the device with this token receives the player's messages. Unknown tokens are ignored. */
export function registerDevice(world: World, playerId: string, token: unknown) {
  const inbox = typeof token === 'string' && inboxes(world).get(token)
  if (inbox) inbox.playerId = playerId
}

/**
 * Sends a message to every device of a player, and returns how many there are.
 * Without a `notification` the app only reloads what `data` names.
 */
export function push(
  world: World,
  playerId: string,
  data: PushMessage['data'],
  notification?: PushMessage['notification'],
): number {
  const devices = [...inboxes(world).values()].filter(inbox => inbox.playerId === playerId)
  for (const inbox of devices) inbox.add({data, notification})
  return devices.length
}

export const pushRoutes: readonly WorldRoute[] = [
  {
    method: 'POST',
    path: '/push/tokens',
    handle({world, body}) {
      const {token: known} = checked(body, {token: text})
      if (known && inboxes(world).has(known)) return {body: {token: known}}
      const token = randomUUID()
      inboxes(world).set(token, new Inbox())
      return {body: {token}}
    },
  },
  {
    method: 'GET',
    path: '/push/{token}',
    async handle({world, params, query}) {
      const inbox = inboxes(world).get(params.token!)
      if (!inbox) return refuse(404, 'Unknown token')
      return {body: await inbox.after(Number(query.get('after')) || 0)}
    },
  },
]

export const pushControlRoutes: readonly WorldRoute[] = [
  {
    method: 'POST',
    path: '/world/push',
    handle({world, body}) {
      // The message itself is passed on unchecked, so that tests can send malformed ones.
      const message = checked(body, {playerId: or(text, READY_PLAYER.id), data: any(), notification: any()})
      const {data, notification} = message as unknown as PushMessage
      const devices = push(world, message.playerId, data, notification)
      return devices ? {body: {devices}} : refuse(409, 'No device of this player receives messages')
    },
  },
]
