/**
 * A line to the game server that lies in memory. The app's own socket library speaks over it, so that it comes back, waits and
 * gives up as it does for players. A test delays, holds and cuts the line; what arrives keeps its order, as on a real one.
 */
import {pack} from '~/game/protocol/kit'
import {eventMessage, type ServerEvent} from '~/game/protocol/messages'
import type {Connection} from '../../server/games/types.ts'
import type {Random} from '../../server/games/engine/random.ts'
import type {GameServer, Visit} from '../../server/games/gameServer.ts'
import {packInOtherWords} from './otherWords'

/** Where the next connections lead, and how fast. */
interface Net {
  server: GameServer
  random: Random
  slowest: number
  doubles: number
  inOtherWords: boolean
}
let net: Net
export const leadTo = (network: Net) => {
  net = network
}

/** The newest connection that the app has opened. */
let latest: Wire | undefined
let hasMoved = false
export const line = {
  /** Since it was last asked for. */
  get hasMoved() {
    const moved = hasMoved
    hasMoved = false
    return moved
  },
  get isUp() {
    return latest?.isUp === true
  },
  /** Both sides learn of it in their own time. */
  cut: () => latest?.cut(),
  /** The app hears nothing until it wakes. */
  sleep: () => latest?.hold(),
  wake: () => latest?.goOn(),
  get isAsleep() {
    return latest?.isHeld === true
  },
  /** Brings what is on its way to where it goes, at once. Gives false when there was nothing. */
  hurry: () => latest?.hurry() === true,
}

/** One direction. */
class Way {
  private parcels: (() => void)[] = []
  private last = 0
  isHeld = false
  send(parcel: () => void) {
    hasMoved = true
    this.parcels.push(parcel)
    this.last = Math.max(this.last, Date.now() + net.random.between(5, net.slowest))
    setTimeout(() => {
      if (!this.isHeld) this.next()
    }, this.last - Date.now())
  }
  /** A parcel that was hurried leaves its time to the one after it. */
  private next() {
    hasMoved = true
    this.parcels.shift()?.()
  }
  hurry() {
    const waits = this.parcels.length > 0
    while (this.parcels.length) this.next()
    return waits
  }
  lose() {
    this.parcels = []
  }
}

class Wire {
  private readonly toApp = new Way()
  private readonly toServer = new Way()
  private visit: Visit | undefined
  isUp = false
  private isCut = false

  constructor(
    private readonly app: MemorySocket,
    private readonly query: Readonly<Record<string, string>>,
  ) {
    this.toApp.send(() => {
      app.onopen?.()
      this.say('0{"sid":"line","upgrades":[],"pingInterval":100000000,"pingTimeout":100000000,"maxPayload":1000000}')
    })
  }
  private say(data: string) {
    this.toApp.send(() => app(this.app, data))
  }

  /** The few words of the socket protocol that a game needs: `40` in, `41` out, `42` a message. */
  hears(data: string) {
    this.toServer.send(() => this.understand(data))
  }
  private understand(data: string) {
    if (data === '40') {
      this.say('40{"sid":"game"}')
      this.isUp = true
      this.visit = net.server.visit(this.query, this.serversEnd())
    } else if (data === '41') this.leave(true)
    else if (data.startsWith('42')) {
      const [name, payload] = JSON.parse(data.slice(2)) as [string, unknown]
      this.visit?.receive(name, payload)
    }
  }
  private serversEnd(): Connection {
    return {
      tell: (event: ServerEvent, payload: unknown) => {
        const message = eventMessage(event)
        const packed = net.inOtherWords ? packInOtherWords(event, payload) : pack(message, payload)
        const packet = `42${JSON.stringify([event, ...packed])}`
        this.say(packet)
        // How something stands may be told twice.
        if (message.isState && net.random.happens(net.doubles)) this.say(packet)
      },
      close: () => {
        this.say('41')
        this.toApp.send(() => this.end())
      },
    }
  }
  private leave(isOnPurpose: boolean) {
    this.visit?.cut(isOnPurpose)
    this.visit = undefined
  }
  private end() {
    if (this.isCut) return
    this.isCut = true
    this.isUp = false
    this.app.onclose?.({code: 1006})
  }
  cut() {
    if (this.isCut) return
    this.toApp.lose()
    this.toServer.lose()
    setTimeout(() => this.leave(false), net.random.between(0, 5000))
    this.end()
  }
  /** The app's side is done with it; what it has said still arrives. */
  close() {
    this.isUp = false
    this.toServer.send(() => this.leave(false))
    this.end()
  }

  get isHeld() {
    return this.toApp.isHeld
  }
  hold() {
    this.toApp.isHeld = true
  }
  goOn() {
    this.toApp.isHeld = false
    this.toApp.hurry()
  }
  hurry() {
    return [this.toServer.hurry(), this.toApp.hurry()].includes(true)
  }
}
const app = (socket: MemorySocket, data: string) => socket.onmessage?.({data})

class MemorySocket {
  onopen?: () => void
  onmessage?: (event: {data: string}) => void
  onclose?: (event: object) => void
  private readonly wire: Wire
  constructor(address: string) {
    latest = this.wire = new Wire(this, Object.fromEntries(new URL(address).searchParams))
  }
  send(data: string) {
    this.wire.hears(data)
  }
  close() {
    this.wire.close()
  }
}
// The socket library takes hold of it when it loads: import this file before the app.
Object.assign(globalThis, {WebSocket: MemorySocket})
