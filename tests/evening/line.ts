/** The network between the devices and their servers, without a socket of the system, and a record of what went over it. */
import {createServer} from 'node:http'
import {duplexPair, type Duplex} from 'node:stream'
import {openDoors} from '../../server/games/sockets.ts'
import {ask} from '../../server/server.ts'
import type {World} from '../../server/world.ts'
import {PROMPT, type Fate, type Weather} from './weather.ts'

export interface Sent {
  /** How many presses there had been when it was sent. */
  readonly press: number
  readonly method: string
  readonly path: string
  readonly body: string
  readonly sentAt: number
  readonly fate: Fate
  status?: number
  endedAt?: number
  /** What the player had to spend before and after the servers acted. */
  purse?: readonly [before: string, after: string]
}

const failed = () => new TypeError('Network request failed')
/** The wait for push messages and the bot check's page have no part in an evening. */
const isCounted = (path: string) => /^\/(core|auth|games|games-asia|store)\//.test(path)

/** What is said at one end is heard at the other after that time. */
function pairWith(ms: number): readonly [Duplex, Duplex] {
  if (!ms) return duplexPair()
  const [device, near] = duplexPair()
  const [far, server] = duplexPair()
  const lead = (from: Duplex, to: Duplex) =>
    from
      .on('data', data => setTimeout(() => to.write(data), ms))
      .on('end', () => setTimeout(() => to.end(), ms))
      .on('close', () => setTimeout(() => to.destroy(), ms))
      .on('error', () => {})
  lead(near, far)
  lead(far, near)
  return [device, server]
}

const LONGEST_TRANSFER_MS = 200

export class Line {
  press = 0
  readonly sent: Sent[] = []
  private isCut = false
  private knownPurse?: string
  /** A game that goes on without the player pays when it ends, which the next inventory tells. */
  private hasPaidByItself = false
  private readonly connections = new Set<Duplex>()
  private readonly http = createServer()
  private readonly closeDoors: () => void

  constructor(
    private readonly world: World,
    private readonly weather: Weather,
    private readonly purse: () => string,
  ) {
    this.closeDoors = openDoors(world, this.http)
  }

  /** A connection for a WebSocket. */
  connect = () => {
    const [device, server] = pairWith(this.weather.msToGames)
    this.connections.add(device)
    device.on('error', () => server.destroy()).on('close', () => this.connections.delete(device))
    server.on('error', () => device.destroy())
    // Not at once: whoever has asked for it listens only once they have it.
    if (this.isCut) setTimeout(() => device.destroy(failed()))
    else this.http.emit('connection', server)
    return device
  }

  get hasUnaskedPayment() {
    return this.hasPaidByItself || this.purse() !== this.knownPurse
  }

  cut() {
    this.isCut = true
    for (const connection of this.connections) connection.destroy(failed())
  }
  mend() {
    this.isCut = false
  }
  close() {
    this.closeDoors()
    this.http.close()
    this.cut()
  }

  fetch = async (address: string | URL, {method = 'GET', headers, body, signal}: RequestInit = {}) => {
    const {pathname: path, searchParams: query} = new URL(address)
    const text = body ? Buffer.from(body as Uint8Array).toString() : ''
    const fate = isCounted(path) ? this.weather.fateOf(`${method} ${path}`) : PROMPT
    const entry: Sent = {press: this.press, method, path, body: text, sentAt: Date.now(), fate}
    if (isCounted(path)) this.sent.push(entry)
    const wait = (ms: number) =>
      new Promise<void>((resolve, reject) => {
        if (signal?.aborted) return reject(failed())
        signal?.addEventListener('abort', () => reject(failed()))
        setTimeout(resolve, ms)
      })
    try {
      await wait(fate.msThere)
      if (fate.ends === 'before' || this.isCut) throw failed()
      const purse = this.purse()
      if (purse !== this.knownPurse) this.hasPaidByItself = true
      const reply = await ask(this.world, {
        method,
        path,
        query,
        headers: Object.fromEntries(new Headers(headers)),
        read: async () => (text ? JSON.parse(text) : undefined),
      })
      if (reply === 'cut') throw failed()
      this.knownPurse = this.purse()
      if (this.purse() !== purse) {
        entry.purse = [purse, this.purse()]
        // Somebody asks for a game that has ended meanwhile.
        if (method === 'GET') this.hasPaidByItself = true
      }
      const {status = 200, body: answer, html, bytes} = reply ?? {status: 404, body: {}}
      const content = bytes ?? html ?? (answer === undefined ? '' : JSON.stringify(answer))
      entry.status = status
      await wait(fate.msBack + Math.min(content.length * (fate.msPerByte ?? 0), LONGEST_TRANSFER_MS))
      if (fate.ends === 'after' || this.isCut) throw failed()
      if (path.endsWith('/inventory')) this.hasPaidByItself = false
      return new Response(status === 204 ? null : (content as BodyInit), {
        status,
        headers: {'Content-Type': html === undefined ? 'application/json' : 'text/html'},
      })
    } finally {
      entry.endedAt = Date.now()
    }
  }
}
