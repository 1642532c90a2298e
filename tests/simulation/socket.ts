/** A real WebSocket that a test can put to sleep: what arrives meanwhile waits, as on a phone in a pocket. */
import {createRequire} from 'node:module'

// As Node.js sees it: the tests resolve packages as a browser does.
interface Socket {
  pause(): void
  resume(): void
}
const require = createRequire(import.meta.url)
const WebSocket = createRequire(require.resolve('engine.io-client'))('ws') as new (address: string) => Socket
let latest: Socket | undefined
export const sleep = () => latest?.pause()
export const wake = () => latest?.resume()

// The socket library takes hold of it when it loads: import this file before the app.
Object.assign(globalThis, {
  WebSocket: function (address: string) {
    return (latest = new WebSocket(address))
  },
})
