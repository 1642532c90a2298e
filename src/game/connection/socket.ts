/** The one connection to a game server. Who joins, and with what, is decided by `operations/join.ts`. */
import {io, type Socket} from 'socket.io-client'
import {config} from '~/base/config'
import {requestAccount} from '~/base/http/account'
import {isGameServer} from '~/base/http/serverUrls'
import {dataChanged} from '~/base/loads'
import {PROTOCOL_VERSION, socketAddress, type JoinQuery} from '~/game/protocol/join'
import {device} from '~/platform/current'

export interface Listener {
  message(name: string, payload: unknown): void
  connected(): void
  /** `isClosed` by the server, on purpose: nothing tries to come back. */
  disconnected(isClosed: boolean): void
  /** Before each automatic attempt to come back. */
  reconnecting(): void
  /** An attempt to connect has failed; the next one follows by itself. */
  failed?(): void
  /** The server does not let this connection in; it will not be tried again by itself. */
  refused?(): void
}

const present = (query: object) => Object.fromEntries(Object.entries(query).filter(([, value]) => value !== undefined))
const common = () =>
  present({
    [config.shortPurchasableIdsHeaderKey]: 1,
    [config.cloudflareJwtHeaderKey]: requestAccount.botCheck.getJwt(),
    apiV: PROTOCOL_VERSION,
  })

let socket: Socket | undefined
let stopWatching: (() => void) | undefined

export const connection = {
  isOpen: () => socket !== undefined,
  isConnected: () => !!socket?.connected,
  isTrying: () => !!socket?.active,
  /** The connection is being restored, or will be as soon as its silence is noticed. */
  isInterrupted: () => !!socket?.active && (!socket.connected || socket.io.engine._hasPingExpired()),

  /** Closes an older connection first. The query holds the account's token: it goes to the game servers we know and to nobody else. */
  open(baseUrl: string, query: JoinQuery, ownId: string | undefined, listener: Listener) {
    connection.close()
    if (!isGameServer(baseUrl)) throw new Error('This is no game server')
    const {origin, path} = socketAddress(baseUrl)
    const opened = io(origin, {
      path,
      forceNew: true,
      transports: ['websocket'],
      query: {...present(query), ...common()},
      ...(ownId && {transportOptions: {polling: {extraHeaders: {'Zaq-Client-Id': ownId}}}}),
      ...(device.os === 'ios' && {extraHeaders: {'user-agent': 'Brindlemoor'}}),
    })
    socket = opened
    // Nothing of a connection that was given up is heard any more.
    const ifOpen = (tell: () => void) => () => {
      if (socket === opened) tell()
    }
    opened.on('connect', ifOpen(listener.connected))
    opened.on('disconnect', reason => {
      if (socket === opened) listener.disconnected(reason === 'io server disconnect')
    })
    opened.on(
      'connect_error',
      ifOpen(() => {
        if (opened.active) listener.failed?.()
        else listener.refused?.()
      }),
    )
    opened.onAny((name: string, payload: unknown) => {
      dataChanged()
      if (socket === opened) listener.message(name, payload)
    })
    opened.io.on('reconnect_attempt', ifOpen(listener.reconnecting))
    // While the device slept, the heartbeat's timer stood still: its time limit is checked on waking.
    stopWatching = device.onVisible(isVisible => {
      if (isVisible) opened.io.engine._hasPingExpired()
    })
  },

  /** For the next attempt to connect. */
  changeQuery(changes: Partial<JoinQuery>) {
    if (socket) socket.io.opts.query = {...socket.io.opts.query, ...present(changes)}
  },
  connectAgain() {
    socket?.disconnect()
    socket?.connect()
  },

  /**
   * What is sent while the connection is being restored goes out afterwards. False when there is none, or when the
   * server has closed it, as after a game.
   */
  emit(name: string, ...args: unknown[]) {
    if (!socket?.active) return false
    socket.emit(name, ...args)
    return true
  },

  close() {
    const old = socket
    socket = undefined
    stopWatching?.()
    old?.io.removeAllListeners()
    old?.removeAllListeners()
    old?.offAny()
    old?.disconnect()
  },
}
