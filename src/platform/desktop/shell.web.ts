import type {Device} from '~/platform/services'

/** The desktop edition shows the browser build and puts this object into its page. */
interface Bridge {
  readonly steamId?: string
  send(command: string): void
}
const bridge = (globalThis as {brindlemoorShell?: Bridge}).brindlemoorShell

export const shell: Device['shell'] = bridge && {steamId: bridge.steamId, send: command => bridge.send(command)}
